import {StackActions} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {ReportItemType} from '#/data/DataType';
import {SectionId} from '#/data/Enumerations';
import type {WebPageParams} from '#/data/types/navigation';
import type {StudyReportItem} from '#/data/types/reports';
import {courseReportPage, fullScreenPage, practiceReportPage, reportPage} from '#/data/webPages';
import {ApolloManager} from '#/managers/ApolloManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';

function report(eventName: string, detail: number | string) {
  AnalyticsModule.clickEvent({eventName, eventDetail: String(detail)});
  AnalyticsModule.click('enter report');
}

const showPage = (page: WebPageParams) => readyNavigator()?.navigate('CommonWeb', page);
/** Opens the page even if another web page is open, but only once for a double tap. */
function pushPage(page: WebPageParams) {
  const navigator = readyNavigator();
  const open = navigator?.getCurrentRoute();
  const isOpen = open?.name === 'CommonWeb' && open.params?.source === page.source;
  if (!isOpen) navigator?.dispatch(StackActions.push('CommonWeb', page));
}

// Each function does nothing if the id for its report is missing.

function jumpToLearningReport({stage_id}: StudyReportItem, isLandscape: boolean) {
  if (!stage_id) return;
  report('LearningReportItem', stage_id);
  const page = fullScreenPage(practiceReportPage(stage_id, 0), '#ffffff');
  showPage(isLandscape ? page : {...page, isLandscape, landscapeWidth: 550});
}

function jumpToMiniCourseReport({course_id, lesson_id}: StudyReportItem, isLandscape: boolean) {
  if (!course_id || !lesson_id) return;
  report('MiniCourseReportItem', `${course_id}_${lesson_id}`);
  const page = fullScreenPage(courseReportPage(course_id, lesson_id), '#ffffff');
  showPage({...page, presentation: 'fullScreenModal', isLandscape});
}

function jumToCourseReport({lesson_id}: StudyReportItem, isLandscape: boolean) {
  if (!lesson_id) return;
  GLOBAL.startMiniCourseFromWhichSection = SectionId.report;
  report('MiniCourseReportItem', lesson_id);
  if (MiniCourseManager.getInstance().isFreeCourse(lesson_id)) {
    void ApolloManager.getInstance().courseLessonTrialReport([lesson_id]);
    readyNavigator()?.navigate('course-trial-report', {lesson_id_list: [lesson_id]});
    return;
  }
  showPage({...fullScreenPage(reportPage('lesson-report', lesson_id), '#000000'), isLandscape});
}

function jumpToCourseUnitReport({report_id, type}: StudyReportItem, isLandscape: boolean) {
  if (!report_id) return;
  report('MiniCourseUnitReportItem', report_id);
  if (GLOBAL.shortLang === 'zh') {
    pushPage({...fullScreenPage(reportPage('course-unit-report', report_id), '#ffffff'), isLandscape});
    return;
  }
  const sensorsdataparams = {report_id, $element_type: type};
  readyNavigator()?.navigate('course-unit-report', {report_id, sensorsdataparams});
}

function jumpToOperationCourseReport({lesson_id}: StudyReportItem, isLandscape: boolean) {
  if (!lesson_id) return;
  report('OperationReportItem', lesson_id);
  pushPage({...fullScreenPage(reportPage('computing-topics-report', lesson_id), '#ffffff'), isLandscape});
}

function jumpToComputingTestReport({lesson_id}: StudyReportItem) {
  if (!lesson_id) return;
  report('ComputingTestReportItem', lesson_id);
  const page = fullScreenPage(reportPage('computing-power-test-report', lesson_id), '#ffffff');
  pushPage({...page, isLandscape: false});
}

const roads: Record<ReportItemType, (item: StudyReportItem, isLandscape: boolean) => void> = {
  [ReportItemType.FunPractice]: jumpToLearningReport,
  [ReportItemType.MiniCourse]: jumpToMiniCourseReport,
  [ReportItemType.NewCourse]: jumToCourseReport,
  [ReportItemType.CourseUnit]: jumpToCourseUnitReport,
  [ReportItemType.OperationCourse]: jumpToOperationCourseReport,
  [ReportItemType.ComputingTest]: jumpToComputingTestReport,
};

/** The server can send kinds that this version does not know; they open nothing. */
export const onPressReportItem = (item: StudyReportItem, isLandscape: boolean) => roads[item.type]?.(item, isLandscape);
