import React, {useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {compact, noop} from 'es-toolkit';
import {GRADE_MAP} from '#/common/Constants';
import {isPad, useDimensions, useHdMode} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {confirmUserData, followUpOf, getQuestions, gradeIndexOf, leaveQuestionnaire} from './answers';
import type {Grade, ToNextPage} from './answers';
import {KindergartenDetailGradeInfo} from './view/KindergartenDetailGradeInfo';
import {KnowledgePoints} from './view/KnowledgePoints';
import {GuideScene} from './view/GuideScene';
import {Pages} from './view/Pages';
import {SecondQuestion} from './view/SecondQuestion';
import {Sources} from './view/Sources';
import {TopBar} from './view/TopBar';

/** How long an answered page stays, in ms. */
const ADVANCE_DELAY = 300;

/** The questionnaire for new families before the first lesson. It sets the kid's grade and level. */
export function NoviceQuestionnaire() {
  const {width} = useDimensions();
  const isLandscape = useHdMode();
  const [pageList, setPageList] = useState(() => compact(getQuestions().slice(0, isPad ? 1 : 2)));
  const [curIndex, setCurIndex] = useState(0);
  const [followUp, setFollowUp] = useState<{kind: 'years' | 'knowledge'; grade: Grade}>();
  // A ref, because the grade page selects and finishes in one press, without a render in between.
  const chosenGrade = useRef<Grade>(undefined);
  const pendingAdvance = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    LocalStorageHelper.finishedV7UserGuide = true;
    return () => clearTimeout(pendingAdvance.current);
  }, []);

  function selectGrade(text: string, index: number) {
    const grade = {text, index};
    const next = followUpOf(grade);
    chosenGrade.current = grade;
    setFollowUp(next && {kind: next.kind, grade});
    setPageList(compact([...getQuestions().slice(0, 2), next?.question]));
    AnalyticsModule.set_super_properties({child_grade: GRADE_MAP[gradeIndexOf(grade)]});
  }

  const toNextPage: ToNextPage = (pageIndex = 0, hasNext = false) => {
    AnalyticsModule.appClick({$element_name: 'novice_questionnaire_next'});
    if (hasNext) {
      pendingAdvance.current ??= setTimeout(() => {
        pendingAdvance.current = undefined;
        setCurIndex(pageIndex + 1);
      }, ADVANCE_DELAY);
    } else if (chosenGrade.current) {
      confirmUserData(chosenGrade.current);
      leaveQuestionnaire();
    }
  };

  function toPreviousPage() {
    AnalyticsModule.clickEvent({eventName: 'to_previous_novice', eventDetail: pageList[curIndex]?.topic});
    setCurIndex(curIndex - 1);
  }

  const pages = compact([
    !isPad && <Sources key="source" toNextPage={toNextPage} />,
    <SecondQuestion key="grade" toNextPage={toNextPage} selectGrade={selectGrade} isLandscape={isLandscape} />,
    followUp?.kind === 'years' && (
      <KindergartenDetailGradeInfo
        key="years"
        toNextPage={() => toNextPage()}
        setItemAnswer={noop}
        curIndex={curIndex}
        isLandscape={isLandscape}
      />
    ),
    followUp?.kind === 'knowledge' && (
      // The key resets the answer when the grade changes.
      <KnowledgePoints
        key={`knowledge ${followUp.grade.index}`}
        gradeIndex={gradeIndexOf(followUp.grade)}
        toNextPage={toNextPage}
      />
    ),
  ]);

  return (
    <View style={styles.screen}>
      <FocusAwareStatusBar translucent barStyle="dark-content" backgroundColor="transparent" />
      <GuideScene />
      <Pages pages={pages} index={curIndex} width={width} />
      <TopBar count={pageList.length} index={curIndex} onBack={toPreviousPage} />
    </View>
  );
}

const styles = StyleSheet.create({screen: {flex: 1, backgroundColor: colors.white}});
