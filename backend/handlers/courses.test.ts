/** @jest-environment node */
import type {Context} from '../Context';
import type {Kid} from '../store';
import {fields} from './courses';

const kid: Partial<Kid> = {};
const context = {session: () => ({kid}), store: {world: {}}, language: 'zh'} as Context;
const ask = (name: string, sent: object = {}) => fields[name]!(sent as never, context);

let time = 0;
const log = (lesson_id: number, ...logs: object[]) =>
  ask('addCourseLessonSectionLog', {
    lesson_id,
    section_logs: logs.map(entry => ({...entry, client_timestamp: ++time})),
  });
const stars = (section_id: number, count: number) => ({section_id, stars: count});

type Overview = Record<'lesson_overview' | 'current_course_data', (sent: object) => Record<string, unknown>[]>;
const overview = () => ask('courseOverview') as Overview;
const status = (id: number) => overview().lesson_overview({lesson_id_list: [id]})[0]!.info;
const places = () =>
  overview()
    .current_course_data({level_ids: [7001, 7002]})
    .map(place => [place.level_id, place.max_course_node_id, place.update_ts]);
const rating = (lesson_id: number) => (ask('courseLessonStudyReport2', {lesson_id}) as {rating?: string}).rating;

test("a kid's grades and place come from the logs", () => {
  expect(places()).toEqual([]);
  // The first lesson also has a video, which sends no log.
  log(1, stars(1, 1), stars(2, 1));
  expect(rating(1)).toBeUndefined();
  log(1, stars(3, 1), stars(1, 3), stars(1, 2));
  expect([rating(1), places()]).toEqual(['B', [[7001, 2101, 5]]]);
  kid.records = {user_data_section_1_0: {user_data: {0: {star: 3}}}};
  expect(rating(1)).toBe('A');

  log(961, {...stars(7, 3), detail: JSON.stringify([{is_success: true, duration: 60}])});
  expect([status(961), places()]).toEqual(['A', [[7001, 2102, 6]]]);

  log(961, {...stars(7, 1), detail: JSON.stringify([{is_success: false, duration: 60}])});
  expect([status(961), places()]).toEqual(['C', [[7001, 2102, 7]]]);

  log(248, {...stars(8, 2), to_course_node_id: 2104}, {...stars(8, 999), to_course_node_id: 2103});
  expect([status(238), rating(238), status(248), places()]).toEqual(['skipped', undefined, '', [[7001, 2103, 9]]]);
});
