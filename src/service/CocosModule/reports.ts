import {StackActions} from '@react-navigation/native';
import {isPlainObject} from 'es-toolkit';
import {isHdMode} from '#/common/ScreenUtils';
import {ExitGameType} from '#/data/Enumerations';
import type {ChapterTestReport, TestResult} from '#/data/types/reports';
import {courseReportPage, evaluationReportPage, fullScreenPage, quickSumsReportPage} from '#/data/webPages';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {ApolloManager} from '#/managers/ApolloManager';
import {DailiesManager, isCelebrationDue, openCelebration} from '#/managers/DailiesManager';
import {GameManager} from '#/managers/GameManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {evaluationGradeId} from '#/service/levels';
import {jump2UnitTestReport} from '#/utils/NavigationUtils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import type {CocosModule} from './index';

// The screens that a game opens after its results.

type Bridge = typeof CocosModule;
type OfLesson = {lesson_id: number};

export {jump2UnitTestReport};

export function jump2CourseProgress(this: Bridge, {lesson_id}: OfLesson) {
  AnalyticsModule.click('enter report');
  const courseId = GameManager.getInstance().getInitParams()?.old_course_id ?? '';
  readyNavigator()?.dispatch(
    StackActions.push('CommonWeb', {
      ...fullScreenPage(courseReportPage(courseId, lesson_id), '#ffffff'),
      presentation: 'fullScreenModal',
      overFullScreen: true,
    }),
  );
}

export function jump2SectionReport(this: Bridge, {lesson_id}: OfLesson) {
  AnalyticsModule.click('enter report');
  if (!MiniCourseManager.getInstance().isFreeCourse(lesson_id)) return void this.goFinishDailyOrBack();
  void ApolloManager.getInstance().courseLessonTrialReport([lesson_id]);
  readyNavigator()?.navigate('course-trial-report', {lesson_id_list: [lesson_id], isCloseFrontPage: true});
}

export function showComputingTopicsReport(this: Bridge, {lesson_id}: OfLesson) {
  AnalyticsModule.clickEvent({eventName: 'open_computing_topics_report', eventDetail: 'cocos'});
  const isLandscape = isHdMode();
  readyNavigator()?.navigate('CommonWeb', {
    ...fullScreenPage(quickSumsReportPage(lesson_id, isLandscape), '#ffffff'),
    presentation: 'fullScreenModal',
    isLandscape,
    landscapeWidth: 600,
  });
}

/** Replaces the game's page. */
export function showLevelEvaluationReport(this: Bridge) {
  AnalyticsModule.clickEvent({eventName: 'evaluation_report', eventDetail: 'cocos'});
  const isLandscape = isHdMode();
  readyNavigator()?.dispatch(
    StackActions.replace('CommonWeb', {
      ...fullScreenPage(evaluationReportPage(evaluationGradeId(), isLandscape), '#ffffff'),
      isLandscape,
      landscapeWidth: 600,
      gestureEnabled: false,
    }),
  );
}

type TestReport = Pick<TestResult, 'node_id' | 'ps_id'> & {reportData?: Partial<ChapterTestReport>};

/** Later visits read the report from the server. */
export function jump2ChapterTestReport(this: Bridge, {node_id, ps_id, reportData}: TestReport) {
  if (isPlainObject(reportData)) {
    ActionLogManager.getInstance().addTestResult({...reportData, node_id, ps_id} as TestResult);
  }
  readyNavigator()?.dispatch(
    StackActions.push('chapter-test-report', {
      knowledgeVersion: String(KnowledgeManager.getInstance().getKnowledgeVersion()),
      nodeId: node_id,
      psId: ps_id,
      reportData,
      needBackToChapterList: true,
    }),
  );
}

const celebratedMonth = () => (isCelebrationDue() ? DailiesManager.getInstance().getCurrentMonthSync() : undefined);

/** The way out of a finished lesson. The game ends with its page. */
export async function goFinishDailyOrBack(this: Bridge) {
  if (celebratedMonth()) openCelebration();
  else await this.exitGame({type: ExitGameType.normal});
}

/** Picture of the day's check-in, for the result of a lesson; "" for none. */
export async function getFinishDailyEntryIcon() {
  const month = celebratedMonth();
  return month ? ResourceManager.getInstance().getResourceFilePath(month.badge.active) : '';
}
