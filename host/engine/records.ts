import {coinsForStars, StarStrategy} from '../../src/common/rules/rewards';
import type {CoursePlay, SectionLog} from '../../src/data/types/course';
import type {RewardRequest} from '../../src/data/types/game';
import type {AppSide} from './AppSide';
import type {Answer, Result} from './kit/Host';

/** An answer as the server keeps it. */
export const problemRecord = ({question, given, right, seconds}: Answer) => ({
  problem_id: question.id,
  text: question.text,
  answer: given,
  is_success: right,
  duration: Math.round(seconds * 10) / 10,
});

/** The app passes the answers on to the server. */
export function trackEnd(app: AppSide, about: object, result: Result, answers: Answer[]) {
  const detail = JSON.stringify(answers.map(problemRecord));
  app.track(result.un_answer ? 'quit_level' : 'finish_level', {...about, ...result, detail});
}

/** The answers of a unit test, which its grade comes from. */
export const gradedAnswers = (answers: Answer[]) =>
  JSON.stringify(answers.map(problemRecord).map(({is_success, duration}) => ({is_success, duration})));

const addSectionLog = `mutation addCourseLessonSectionLog(
  $lesson_id: Int, $to_course_node_id: Int, $section_logs: [GenericScalar]!
) {
  addCourseLessonSectionLog(
    lesson_id: $lesson_id, to_course_node_id: $to_course_node_id, section_logs: $section_logs
  ) {status}
}`;

/** A skip test belongs to no lesson. */
export async function sendSectionLog(app: AppSide, log: Omit<SectionLog, 'client_timestamp'>, lesson_id?: number) {
  const time = await app.ask<number>('ZorService.getAppTime');
  const {to_course_node_id} = log;
  const section_logs = [{...log, client_timestamp: Math.floor(time / 1000)}];
  app.tell('ZorService.mutateGraphQL', {
    mutation: addSectionLog,
    variables: {lesson_id, to_course_node_id, section_logs},
  });
}

const addStudyReport = `mutation addCourseLessonStudyReport(
  $course_id: Int!, $lesson_id: Int!, $user_data: GenericScalar!
) {
  addCourseLessonStudyReport(course_id: $course_id, lesson_id: $lesson_id, user_data: $user_data) {status}
}`;

/** Of a course beside the units, whose lessons have no sections. */
export async function sendStudyReport(
  app: AppSide,
  {course_id, lesson_id}: Pick<CoursePlay, 'course_id' | 'lesson_id'>,
  {id: level_id, star: stars, right, wrong, duration}: Result,
) {
  const client_timestamp = await app.ask<number>('ZorService.getAppTime');
  const user_data = {level_id, stars, right, wrong, duration, client_timestamp};
  app.tell('ZorService.mutateGraphQL', {mutation: addStudyReport, variables: {course_id, lesson_id, user_data}});
}

type Won = {lessonId: number; level: number; star: number; before?: number};

/** Pays for the stars of a section or a stage. Returns the coins. */
export function payStars(app: AppSide, what: keyof typeof StarStrategy, {lessonId, level, star, before}: Won) {
  const strategies_id = StarStrategy[what];
  const count = coinsForStars(strategies_id, star, before);
  const request: RewardRequest = {
    rewards: [{id: 1, count}],
    is_show: false,
    data: {topic: 'mini_course', chapter: String(lessonId), level, strategies_id, star},
  };
  app.tell('getReward', request);
  return count;
}
