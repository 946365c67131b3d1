/** @jest-environment node */
import type {Context} from '../Context';
import type {Kid} from '../store';
import {fields} from './courseReport';

test('a course report tells how far each lesson has come, whatever kind of game it is', () => {
  const kid: Partial<Kid> = {
    sections: [1, 2, 3].map(section_id => ({lesson_id: 1, section_id, stars: 3, client_timestamp: 1})),
    records: {
      user_data_extend_course_7151_21511: {game: {levels: [1, 2, 3].map(id => ({id, star: id}))}},
      user_data_extend_course_7151_21512: {game: {levels: [{id: 1, star: 2}, null]}},
      user_data_extend_course_7151_21514: {course_final_test_2151: {is_finished: true}},
      user_data_extend_course_7151_21513: 'broken',
    },
  };
  const context = {session: () => ({kid}), store: {world: {}}, language: 'en'} as Context;
  const ask = (course_id: number, lesson_id: number) => {
    const reply = fields.courseLessonStudyReport!({course_id, lesson_id} as never, context);
    const {user_data} = reply as {user_data: {lessons: Record<string, unknown>[]} | null};
    return user_data?.lessons.map(({stars, most, rating, is_done}) => [stars, most, rating, is_done]);
  };
  expect(ask(7151, 21511)).toEqual([
    [6, 9, undefined, true],
    [2, 9, undefined, false],
    [0, 9, undefined, false],
    [0, 0, undefined, true],
  ]);
  for (const course of [7101, 0]) {
    expect(ask(course, 1)?.slice(0, 2)).toEqual([
      [9, 9, 'A+', true],
      [0, 9, undefined, false],
    ]);
  }
  expect([ask(7101, 21511), ask(0, 0)]).toEqual([undefined, undefined]);
});
