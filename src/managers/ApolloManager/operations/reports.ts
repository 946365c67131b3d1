import {pick} from 'es-toolkit';
import type {LessonGrade} from '#/data/types/course';
import type {
  ChapterTestReport,
  LessonsReport,
  RecentStudyData,
  StageReport,
  StudyTotals,
  TestResult,
  YearReport,
} from '#/data/types/reports';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {Log} from '#/utils/LogUtils';
import type {ApolloManager} from '../index';
import {data, field, inline, optionalField, orErrorCode, orErrors, result, send} from './request';

// The report hooks select the same fields.
export const stageReportFields =
  'grade question_right question_wrong duration accuracy comment good bad get_stars_cnt all_stars_cnt skill';
export const chapterTestReportFields =
  'report_list {report_id score stars question_right question_wrong question_skip combo comment duration}';
export const recentStudyDataFields = 'fun_practice mini_course_lesson game oral_calculation';

const lessonsReport =
  'rating lesson_info problem_count_sum game_count_sum question_right_sum core_knowledge_num duration';

const chapterTestResult = [
  'combo',
  'comment',
  'node_id',
  'ps_id',
  'duration',
  'question_right',
  'question_wrong',
  'question_skip',
  'score',
  'stars',
] as const;

export const reports = {
  courseLessonStudyReport2: (lesson_id: number) =>
    field<{rating: LessonGrade | null}>(
      `query courseLessonStudyReport2($lesson_id: Int) {
        courseLessonStudyReport2(lesson_id: $lesson_id) {rating}
      }`,
      {lesson_id},
    ),

  markReportRead: (lesson_id_list: number[]) =>
    orErrors(
      result<{markReportRead: {update_count: number}}>(
        'mutation markReportRead($lesson_id_list: [Int]) {markReportRead(lesson_id_list: $lesson_id_list) {update_count}}',
        {lesson_id_list},
      ),
    ),

  /** `stage_id`: a section of the practice tree. */
  getStageStudyReport: (stage_id: number, tree_version: string) =>
    orErrors(
      data<{stageStudyReport: StageReport}>(`{
        stageStudyReport(${inline({stage_id, tree_version})}) {${stageReportFields}}
      }`),
    ),

  getChapterTestReport: (tree_version: string | null = null, chapter_ps_id: number | null = null) =>
    orErrorCode(
      data<{chapterTestStudyReportList: {report_list: ChapterTestReport[]}}>(`{
        chapterTestStudyReportList(${inline({tree_version: String(tree_version), chapter_ps_id})}) {${chapterTestReportFields}}
      }`),
    ),

  setChapterTestStudyReport: (report: TestResult) =>
    data<{setChapterTestStudyReport: {report_id: number}}>(
      `mutation {setChapterTestStudyReport(${inline(pick(report, chapterTestResult))}) {report_id}}`,
    ),

  addCourseLessonStudyReport: (courseId: number, lessonId: number, userData: unknown) =>
    orErrorCode(
      data<{addCourseLessonStudyReport: {status: boolean}}>(
        `mutation addCourseLessonStudyReport($courseId: Int!, $lessonId: Int!, $userData: GenericScalar!) {
          addCourseLessonStudyReport(course_id: $courseId, lesson_id: $lessonId, user_data: $userData) {status}
        }`,
        {courseId, lessonId, userData},
      ),
    ),

  courseLessonTrialReport: (lesson_id_list: number[]) =>
    data<{courseLessonTrialReport: LessonsReport}>(
      `query courseLessonTrialReport($lesson_id_list: [Int]!) {
        courseLessonTrialReport(lesson_id_list: $lesson_id_list) {${lessonsReport}}
      }`,
      {lesson_id_list},
    ),

  /** The report on a unit. */
  courseMulLessonStudyReport: (report_id: number) =>
    optionalField<LessonsReport>(
      `query courseMulLessonStudyReport($report_id: Int!) {
        courseMulLessonStudyReport(report_id: $report_id) {${lessonsReport}}
      }`,
      {report_id},
    ),

  /** Over the last `d` days. */
  getRecentStudyData: (d?: number) =>
    data<{recentStudyData: RecentStudyData}>(
      `query recentStudyDataFunc($d: Int) {
        recentStudyData(days: $d) {${recentStudyDataFields}}
      }`,
      {d},
    ),

  getRecentStudyData2: () =>
    data<{recentStudyData2: StudyTotals}>('{recentStudyData2 {finished_lesson_num train_num learning_time}}'),

  getYearReportList: () =>
    orErrorCode(
      data<{yearReportList: {report_list: YearReport[]}}>(
        '{yearReportList {report_list {label url cover create_time}}}',
      ),
    ),

  levelAssessmentRemainTimes: () => field<{count: number | null}>('{levelAssessmentRemainTimes {count}}'),

  /** Any non-empty value means that a report exists. */
  levelAssessmentReport: () => field<{data: unknown}>('{levelAssessmentReport {data}}'),
};

/** Saves the report in the store. If the request fails, resolves to the user state when that has an earlier report. */
export async function courseLessonTrialReport(this: ApolloManager, lesson_id_list: number[]) {
  const isSameUser = DataDB.userStamp();
  const current = () => {
    const {user} = store.getState();
    return user.courseTrialReport ? user : undefined;
  };
  try {
    const reply = await send(this, reports.courseLessonTrialReport(lesson_id_list));
    if (!reply) return current();
    const {courseLessonTrialReport: courseTrialReport} = reply;
    if (courseTrialReport && isSameUser())
      store.dispatch(updateUser({courseTrialReport, courseTrialReportLessons: lesson_id_list}));
    return reply;
  } catch (error) {
    const user = current();
    if (!user) Log.w('get courseLessonTrialReport fail', JSON.stringify(error, ['name', 'message']));
    return user;
  }
}
