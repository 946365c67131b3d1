/** @jest-environment node */
import {Refusal, type Context} from '../Context';
import type {Kid} from '../store';
import {fields} from './lessonReports';

const sections: NonNullable<Kid['sections']> = [];
const records: Kid['records'] = {};
const context = {session: () => ({kid: {sections, records}}), store: {world: {}}, language: 'en'} as Context;
const log = (lesson_id: number, stars: Record<number, number>, detail?: string) => {
  for (const [id, count] of Object.entries(stars)) {
    sections.push({lesson_id, section_id: Number(id), stars: count, detail, client_timestamp: 1});
  }
};
const lesson = (id: number) => fields.courseLessonTrialReport!({lesson_id_list: [id]} as never, context);
const unit = (report_id: number) => fields.courseMulLessonStudyReport!({report_id} as never, context);

test('reports show the best stars so far, and a grade only when all sections have stars', () => {
  log(1, {1: 3});
  expect(lesson(1)).toMatchObject({
    rating: undefined,
    game_count_sum: 3,
    lesson_info: [{title: 'Six and seven', sections: [{games: [3, 3, 3]}, {games: [0]}, {games: [0]}]}],
  });
  log(1, {1: 1, 2: 3, 3: 3});
  expect(lesson(1)).toMatchObject({rating: 'A+', game_count_sum: 5});
  expect(unit(219)).toMatchObject({title: 'Count to ten', rating: undefined});

  for (const id of [1283, 213, 214, 215]) log(id, {1: 3, 2: 2, 3: 2, 5: 1, 6: 1});
  log(961, {7: 3}, JSON.stringify([{is_success: true, duration: 60}]));
  const grades = ['A+', 'A', 'A', 'A', 'B-', 'A'];
  expect(unit(219)).toMatchObject({rating: 'A', lesson_info: grades.map(rating => ({rating}))});

  expect(() => lesson(999_999)).toThrow(Refusal);
});

test('each game counts with its own stars, also in a section that is not finished', () => {
  const games = () => {
    const {lesson_info} = lesson(10021) as {lesson_info: {sections: {games: number[]}[]}[]};
    return lesson_info[0]?.sections[0]?.games;
  };
  records.user_data_section_10021_1 = {user_data: {1: {star: 0, levels: [{id: 1001, star: 2}]}}};
  expect(games()).toEqual([2, 0, 0]);
  // Their average rounds up to the section's stars.
  const levels = [3, 3, 2].map((star, i) => ({id: 1001 + i, star}));
  sections.push({lesson_id: 10021, section_id: 1, stars: 3, levels, client_timestamp: 1});
  expect(games()).toEqual([3, 3, 2]);
});

test('stages that were won on two phones count together', () => {
  const stages = (...stars: number[]) => stars.map((star, i) => ({id: 1001 + i, star}));
  const seen = () => lesson(222) as {rating: string; lesson_info: {sections: {games: number[]}[]}[]};
  log(222, {2: 3, 3: 3});
  records.user_data_section_222_1 = {user_data: {1: {star: 2, levels: stages(3, 3, 3)}}};
  expect(seen().rating).toBe('A+');
  for (const levels of [stages(3, 1, 1), stages(1, 3, 3)]) {
    sections.push({lesson_id: 222, section_id: 1, stars: 2, levels, client_timestamp: 1});
  }
  expect([seen().rating, seen().lesson_info[0]!.sections[0]!.games]).toEqual(['A+', [3, 3, 3]]);
});

test('answers and time come from the run that counts in each section; older engines send neither', () => {
  const figures = {question_right_sum: undefined, problem_count_sum: undefined, duration: undefined};
  log(10022, {1: 3});
  expect(lesson(10022)).toMatchObject(figures);
  for (const [section_id, stars, right] of [
    [2, 1, 4],
    [2, 3, 7],
    [2, 3, 9],
    [3, 2, 6],
  ] as const) {
    sections.push({lesson_id: 10022, section_id, stars, right, wrong: 1, duration: 50.5, client_timestamp: right});
  }
  expect(lesson(10022)).toMatchObject({question_right_sum: 15, problem_count_sum: 17, duration: 101});
});
