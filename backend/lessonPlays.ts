// Plays lessons as a phone does, so that the results are real data.
import {mapValues} from 'es-toolkit';
import {isGame} from '../content/data/sections';
import {rightFor} from '../content/questions/stars';
import {unitsOf} from '../src/common/rules/home';
import {StarStrategy, worthOf} from '../src/common/rules/rewards';
import {extendCourseGameKey, SERVER_PRIVATE_DATA_PREFIX} from '../src/data/Enumerations/games';
import {SectionId} from '../src/data/Enumerations/learning';
import type {CourseNode, LessonNode, LessonRef} from '../src/data/types/course';
import type {RewardRequest} from '../src/data/types/game';
import type {Context} from './Context';
import {Progress} from './handlers/courses';
import {call, playAt} from './plays';

const DAY = 86_400_000;
/** Questions of a game in a lesson, as many as a unit test has, and in a course beside the units. */
const [COUNT, COURSE_COUNT] = [12, 8];
/** Seconds that a game takes. */
const DURATION = 60;

function countsFor(star: number, count: number) {
  const right = rightFor(star, count);
  return {right, wrong: count - right, duration: DURATION};
}

/** Those of the level that are games, in their order. */
export function lessonsOf({tree}: Progress, level: number) {
  return unitsOf(tree, level)
    .flatMap(({node_id}) => tree.courses[node_id]?.children ?? [])
    .flatMap(({lesson_id}) => tree.lessons[lesson_id] ?? [])
    .filter(({sections}) => sections.some(({id}) => isGame(id)));
}

/** Sends what the app sends for each section: its record, a game's log, and its coins. `at` is in ms. */
export function playLesson(context: Context, {lesson_id, sections}: LessonNode, star: number, at: number) {
  const counts = countsFor(star, COUNT);
  const answers = Array.from({length: COUNT}, (_, i) => ({is_success: i < counts.right, duration: DURATION / COUNT}));
  for (const {id, children} of sections.filter(section => section.id !== SectionId.report)) {
    const detail = id === SectionId.unitTest ? JSON.stringify(answers) : undefined;
    // The engine adds these up when a stage is played again.
    const levels = isGame(id) ? children.map(({level_id}) => ({id: level_id, star, ...counts, detail})) : [{star}];
    call(context, 'set_user_data', {
      key: `user_data_section_${lesson_id}_${id}`,
      data: {user_data: {[id]: {star, levels}}, __id__: 1},
    });
    const sums = mapValues(counts, count => count * levels.length);
    const stars = children.map(({level_id}) => ({id: level_id, star}));
    const log = {section_id: id, stars: star, levels: stars, ...sums, detail, client_timestamp: Math.floor(at / 1000)};
    if (isGame(id)) call(context, 'addCourseLessonSectionLog', {lesson_id, section_logs: [log]});
    const strategies_id = StarStrategy.section;
    const reward: RewardRequest = {
      rewards: [{id: 1, count: worthOf(strategies_id, star)}],
      is_show: false,
      data: {topic: 'mini_course', chapter: String(lesson_id), level: id, strategies_id, star},
      client_timestamp: at + id,
    };
    call(context, 'sync_learning_journey', {logs: [reward]});
  }
}

/** All stages of a lesson beside the units, as the app sends them. `at` is in ms. */
export function playCourseLesson(
  context: Context,
  {course_id}: CourseNode,
  lesson: LessonRef,
  star: number,
  at: number,
) {
  const {lesson_id, children = []} = lesson;
  const stages = children.flatMap(({levels}) => levels);
  for (const [i, level_id] of stages.entries()) {
    const client_timestamp = at - (stages.length - i) * 60_000;
    const user_data = {level_id, stars: star, ...countsFor(star, COURSE_COUNT), client_timestamp};
    call(context, 'addCourseLessonStudyReport', {course_id, lesson_id, user_data});
  }
  const levels = stages.map(id => ({id, star, levelType: 1, isTobuLevel: false}));
  call(context, 'set_user_data', {
    key: SERVER_PRIVATE_DATA_PREFIX + extendCourseGameKey(course_id, lesson_id),
    data: {game: {levels, complete_lesson: true}, __id__: 1},
  });
}

/**
 * Plays a lesson for each of the numbers, finished this many days ago. After the level's remaining lessons, it starts
 * again with the first.
 */
export function playDaysAgo(context: Context, level: number, days: readonly number[]) {
  const progress = new Progress(context);
  const lessons = lessonsOf(progress, level);
  const open = lessons.filter(({lesson_id}) => !progress.gradeOf(lesson_id));
  const {now} = context.store;
  for (const [i, ago] of days.toSorted((a, b) => b - a).entries()) {
    const lesson = open[i] ?? lessons[i % lessons.length];
    const time = now - ago * DAY;
    if (lesson) playAt(context, time, () => playLesson(context, lesson, 3, time));
  }
}
