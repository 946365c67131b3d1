import {gradeLesson, unitTestOf} from '#/common/rules/home';
import {SKIP_TEST_PASSED, SectionId} from '#/data/Enumerations';
import {EventName, lessonReportEvent} from '#/data/EventNames';
import type {SectionLog} from '#/data/types/course';
import {EventManager} from '#/managers/EventManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {updateUser} from '#/state/actions/UserActions';
import {storeLessonStatuses} from '#/state/courses';
import {store} from '#/state/DataStore';
import {Log} from '#/utils/LogUtils';

// Applies the results that games send to the server to the app's own state.

/** The members that the app reads; games send more. */
interface GameVariables {
  section_logs?: Partial<SectionLog>[];
  to_course_node_id?: number;
  course_id?: number;
  lesson_id?: number;
}

export function reportSkipTest({section_logs: [log] = [], to_course_node_id}: GameVariables) {
  if (log?.section_id !== SectionId.unitSkipTest) return;
  AnalyticsModule.appClick({
    $element_name: 'skipUnitResult',
    course_id: to_course_node_id,
    section_id: log.section_id,
    is_success: log.stars === SKIP_TEST_PASSED,
  });
}

/** The unit that a passed skip test leads to counts as tested. */
function markSkipped(courseId = 0) {
  const {user, miniCourse} = store.getState();
  const tree = miniCourse?.miniCourseTree;
  const test = tree && unitTestOf(tree, courseId);
  // A result that is sent again may be older than a grade.
  if (test && !user.miniCourse?.lessonsFinishedStatus?.[test]) storeLessonStatuses({[test]: 'skipped'});
}

/** A unit test's newest grade replaces an older one, and "skipped". */
function gradeUnitTest(lessonId = 0, {stars, detail}: Partial<SectionLog>) {
  const lesson = store.getState().miniCourse?.miniCourseTree?.lessons[lessonId];
  const grade = lesson && gradeLesson(lesson, [{star: stars}], detail);
  if (grade) storeLessonStatuses({[lessonId]: grade});
}

/** Shows the result before the server has it. */
export function applyResult(mutation: string, {section_logs: [log] = [], lesson_id}: GameVariables) {
  if (!log) return;
  if (log.section_id === SectionId.unitSkipTest && log.stars === SKIP_TEST_PASSED) markSkipped(log.to_course_node_id);
  if (!mutation.includes('addCourseLessonSectionLog')) return;
  // An older result may be sent again after a newer one.
  const {lastLocalSectionLogUpdateTimestamp: last = 0} = store.getState().user;
  const {client_timestamp: time = 0} = log;
  if (log.section_id === SectionId.unitTest && time >= last) gradeUnitTest(lesson_id, log);
  store.dispatch(updateUser({lastLocalSectionLogUpdateTimestamp: Math.max(last, time)}));
}

/** Refetches the reports that the accepted result affects. */
export function announceResult(mutation: string, {course_id, lesson_id}: GameVariables) {
  if (!/addCourseLesson(StudyReport|SectionLog)/.test(mutation)) return;
  const names = [
    lessonReportEvent(String(course_id), String(lesson_id)),
    EventName.updateRecentStudyData,
    EventName.updateRecentStudyReport,
  ];
  for (const name of names) {
    try {
      EventManager.getInstance().sendEvent(name);
    } catch (error) {
      // The game must not treat its result as refused.
      Log.e(`A listener of "${name}" has failed : `, error);
    }
  }
}
