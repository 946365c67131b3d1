import {StackActions} from '@react-navigation/native';
import {isHdMode} from '#/common/ScreenUtils';
import {fullScreenPage, reportPage} from '#/data/webPages';
import type {LessonNode} from '#/data/types/course';
import type {WebPageParams} from '#/data/types/navigation';
import {ApolloManager} from '#/managers/ApolloManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {readyNavigator} from '#/utils/NavigationUtils';
import {reportOf} from './rules';

async function markRead(lessonId: number, setNewReportReady: (isReady: boolean) => void) {
  const {error} = await ApolloManager.getInstance().markReportRead([lessonId]);
  if (!error) setNewReportReady(false);
  // Without server errors the server was not reached, and the state stays as it is.
  else if (error.message.length > 0) setNewReportReady(true);
}

/** Opens the lesson's report without waiting for the server to mark it as read. */
export function openReport(lesson: LessonNode, setNewReportReady: (isReady: boolean) => void) {
  const {lesson_id} = lesson;
  void markRead(lesson_id, setNewReportReady);
  AnalyticsModule.click('enter report');

  const report = reportOf(lesson);
  if (report === 'course-trial-report') {
    readyNavigator()?.navigate(report, {lesson_id_list: [lesson_id]});
    return;
  }
  const page: WebPageParams = {
    ...fullScreenPage(reportPage(report, lesson_id), '#000000'),
    ...(report === 'computing-topics-report' && {tintColor: '#ffffff', isLandscape: isHdMode(), landscapeWidth: 600}),
  };
  readyNavigator()?.dispatch(StackActions.push('CommonWeb', page));
}
