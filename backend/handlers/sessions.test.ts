/** @jest-environment node */
import type {TestPlay} from '../../content/questions/types';
import {type Context, Refusal} from '../Context';
import type {Kid} from '../store';
import {fields} from '.';

let kid: Partial<Kid> = {};
const context = {session: () => ({kid}), store: {world: {}, now: 1_750_000_000_000}, language: 'zh'} as Context;
beforeEach(() => {
  kid = {profile: {level: 7001}};
});

type Session = {config: TestPlay; resource_info: {dependencies: {game_key: string}[]}; is_skip: boolean};
const ask = (name: string, sent: object) => fields[name]!(sent as never, context) as Session;
const answer = (level_id: number, answers: Record<number, boolean>) =>
  ask('addProblemDetailLog', {
    level_id,
    problems: Object.entries(answers).map(([id, is_success]) => ({problem_id: Number(id), is_success})),
  });

test('each test comes with its game', () => {
  const sessions = [
    ask('startCourseSkipUnitTest', {to_course_node_id: 2102, is_parent: null}),
    ask('wrongProblemsRandom', {level_id: 7001, batch_size: 5}),
    ask('recommendProblems', {module_name: 'oral'}),
    ask('allProblems', {module_name: 'mini_course_problems_b', page_num: 1}),
  ];
  for (const {resource_info} of sessions) {
    expect(resource_info.dependencies).toEqual([expect.objectContaining({game_key: 'easy_link'})]);
  }
  expect(sessions.map(({config}) => config)).toEqual([
    expect.objectContaining({skills: [221, 222, 223], n: 12, to_course_node_id: 2102}),
    {problems: [], level_id: 7001},
    expect.objectContaining({skills: [211, 212, 213], by: 'keys'}),
    {problems: expect.any(Array)},
  ]);
  // The first unit of the level for the youngest has a test, their third has none.
  expect(() => ask('startCourseSkipUnitTest', {to_course_node_id: 2003})).toThrow(Refusal);
  expect(() => ask('recommendProblems', {module_name: 'constructor'})).toThrow(Refusal);
});

test("a parent's skip is recorded once, however often it is sent, and is no lesson of the week", () => {
  const client_timestamp = context.store.now / 1000;
  const skip = {from_course_node_id: 2101, to_course_node_id: 2103, is_parent: true, client_timestamp};
  expect([ask('startCourseSkipUnitTest', skip), ask('startCourseSkipUnitTest', skip)]).toEqual([
    {is_skip: true},
    {is_skip: true},
  ]);
  expect(kid.sections).toHaveLength(1);
  const {current_course_data} = fields.courseOverview!({} as never, context) as {
    current_course_data: (sent: object) => {max_course_node_id: number}[];
  };
  expect(current_course_data({level_ids: [7001]})).toEqual([expect.objectContaining({max_course_node_id: 2103})]);
  expect(ask('recentStudyData', {})).toMatchObject({mini_course_lesson: {count: 0}});
});

test('wrong problems are asked until they are solved, and weak skills are recommended', () => {
  answer(7001, {211001: false, 211002: true, 231003: false, 231004: false, 9: false});
  // The kid is now at a later level, and gets problems of an earlier one again.
  answer(7002, {211001: false, 231003: true, 321005: false});
  const problems = (level_id: number) => ask('wrongProblemsRandom', {level_id, batch_size: 5}).config.problems;
  expect(problems(7001)!.toSorted()).toEqual([211001, 231004]);
  expect(problems(7002)).toEqual([321005]);
  expect(ask('recommendProblems', {module_name: 'strengthen'}).config.skills).toEqual([211, 231, 321]);
  expect(ask('recommendProblems', {module_name: 'review'}).config.skills).toEqual([321, 231, 211]);
});

test('answers that a phone sends again after a lost reply count once', () => {
  const runs: Record<number, boolean>[] = [{211001: false, 211002: true}, {211003: false}];
  for (const run of [...runs, ...runs]) answer(7001, run);
  expect(kid.answers).toHaveLength(3);
  // But the same mistake counts again after the problem was solved.
  for (const is_success of [true, false]) answer(7001, {211003: is_success});
  expect(kid.answers).toHaveLength(5);
});
