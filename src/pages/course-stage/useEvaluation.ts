import {useCallback, useEffect, useRef, useState} from 'react';
import {isHdMode} from '#/common/ScreenUtils';
import {evaluationReportPage, fullScreenPage} from '#/data/webPages';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {ApolloManager} from '#/managers/ApolloManager';
import {useIsMounted} from '#/hooks/useIsMounted';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {newest} from '#/utils';
import {evaluationGradeId} from '#/service/levels';
import {Log} from '#/utils/LogUtils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';

/** Seconds for which the test can't be started yet. */
const PAUSE = 3;

function openReport() {
  AnalyticsModule.clickEvent({eventName: 'evaluation_report', eventDetail: 'app'});
  const isLandscape = isHdMode();
  const source = evaluationReportPage(evaluationGradeId(), isLandscape);
  readyNavigator()?.navigate('CommonWeb', {...fullScreenPage(source, '#ffffff'), isLandscape, landscapeWidth: 600});
}

/** Loads the state of the test that finds a kid's level, on each focus. */
export function useEvaluation() {
  const [hasReport, setHasReport] = useState(false);
  const [testsLeft, setTestsLeft] = useState(0);
  /** Absent until both answers are there. */
  const [countDown, setCountDown] = useState<number>();
  const calls = useRef(0);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const isMounted = useIsMounted();

  const startCountDown = useCallback(() => {
    clearInterval(timer.current);
    let left = PAUSE;
    setCountDown(left);
    timer.current = setInterval(() => {
      if (left > 0) setCountDown(--left);
      else clearInterval(timer.current);
    }, 1000);
  }, []);
  useEffect(() => () => clearInterval(timer.current), []);

  const load = useCallback(async () => {
    const isLatest = newest(calls);
    const isWanted = () => isMounted.current && isLatest();
    const server = ApolloManager.getInstance();

    async function askForReport() {
      const reply = await server.levelAssessmentReport();
      if (!reply?.data || !isWanted()) return false;
      clearInterval(timer.current);
      setHasReport(true);
      setCountDown(0);
      return true;
    }
    async function askForTests() {
      const count = (await server.levelAssessmentRemainTimes())?.count;
      if (typeof count !== 'number' || !isWanted()) return 0;
      setTestsLeft(count);
      AnalyticsModule.clickEvent({eventName: 'left_test_times', eventDetail: String(count)});
      return count;
    }
    try {
      const [isTested, count] = await Promise.all([askForReport(), askForTests()]);
      if (isWanted() && !isTested && count > 0) startCountDown();
    } catch (error) {
      // The page works without the test.
      Log.i('The level evaluation is unknown : ', error);
    }
  }, [isMounted, startCountDown]);
  useWhileFocused(() => void load(), [load]);

  return {hasReport, testsLeft: countDown === undefined ? 0 : testsLeft, countDown: countDown ?? 0, openReport};
}

export type Evaluation = ReturnType<typeof useEvaluation>;
