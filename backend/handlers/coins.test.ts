/** @jest-environment node */
import {RewardActionType} from '../../src/data/DataType';
import type {Context} from '../Context';
import type {Kid} from '../store';
import {fields, paths} from '.';

let kid: Partial<Kid> = {};
let now = 0;
/**
 * `session` reads `kid` at each call, so handlers see the new kid that is set before each test.
 */
const context = {session: () => ({kid}), store: {now: 0}, language: 'zh', timeZone: 8} as unknown as Context;
beforeEach(() => void (kid = {}));

const balance = () => (fields.userCash!({} as never, context) as {coin: number}).coin;
/** Sends the logs twice, as after a lost reply. Returns the coins that were paid. */
function send(path: string, logs: unknown[]) {
  // Taken before the first of the two sendings, so a log that is paid twice shows in the
  // difference.
  const before = balance();
  for (let tries = 0; tries < 2; tries++) paths[path]!({logs} as never, context);
  return balance() - before;
}

const lesson = {topic: 'mini_course', chapter: '1', level: 2, strategies_id: 1};
/**
 * Each win gets a new timestamp, but both sendings of it share one, as a real repetition would.
 */
const win = (star: number, count: number, data?: object) =>
  send('sync_learning_journey', [
    {rewards: [{id: 1, count}], data: {...lesson, star, ...data}, is_show: false, client_timestamp: ++now},
  ]);

// A late result is paid what is still open for its stars. If three stars have paid 100, two stars
// add nothing and bring the 1 coin of a repetition; if they have paid only 50, the later 50 is
// still paid.
test.each<[string, first: [number, number], second: [number, number], paid: number[]]>([
  ['both phones begin without stars', [2, 50], [3, 100], [50, 50]],
  ['the better result arrives first', [3, 100], [2, 50], [100, 1]],
  ['the later result arrives first', [3, 50], [2, 50], [50, 50]],
  ['a repetition arrives first', [2, 1], [2, 50], [1, 50]],
])('the stars of a section pay once: %s', (_, first, second, paid) => {
  expect([win(...first), win(...second)]).toEqual(paid);
  // The same section again brings 1 coin, while another level or strategy has stars of its own.
  expect([win(3, 1), win(3, 100, {level: 3}), win(3, 20, {strategies_id: 23})]).toEqual([1, 100, 20]);
});

test('rewards that are not for stars pay what the phone asks for', () => {
  // Three rewards of 60 make 180. They differ by timestamp, so they are not taken for repetitions
  // of each other.
  const reward = () => ({rewards: [{id: 1, count: 60}], is_show: true, client_timestamp: ++now});
  expect(send('sync_learning_journey', [reward(), reward(), {...reward(), data: {strategies_id: 2}}])).toBe(180);
});

function earn(module_name: string, ...items: object[]) {
  // The items of one call share this timestamp and differ only in `reward_item`.
  const log = {module_name, action_type: RewardActionType.Achievement, client_timestamp: ++now};
  return send(
    'sync_user_action_log',
    items.map(reward_item => ({...log, reward_item})),
  );
}
const grades = (...reached: number[]) => reached.map(grade => ({node_id: 5, grades: grade}));
const stage = (best?: number) => [{game_stage: 1, chapter: '1', grades: 1, best}];

// In the first row, grades 1 and 2 pay 3 and 5 coins. The second run pays 7 for the new grade 3
// alone, and the third, with nothing new, brings 1.
test.each([
  ['fun_practice', [grades(1, 2), grades(1, 2, 3), grades(1, 2)], [3 + 5, 7, 1]],
  ['kousuan', [grades(1), grades(1, 2), grades(1)], [10, 20, 0]],
  ['chapter_test', [[{node_id: 5}], [{node_id: 5}], [{node_id: 6}]], [20, 2, 20]],
  ['nim', [stage(3), stage(1), stage(3)], [5, 5, 0]],
  ['nim', [stage(), stage()], [5, 5]],
])('each grade in %s pays once: %j', (module_name, runs, paid) => {
  expect(runs.map(items => earn(module_name, ...items))).toEqual(paid);
});

test('an invalid log does not keep the others from being paid', () => {
  const log = {module_name: 'fun_practice', action_type: 'Replay', reward_item: {node_id: 5}};
  // Null and the log with a text as its item are passed over. The last log pays its 1 coin, and
  // only once in both sendings.
  expect(send('sync_user_action_log', [null, {...log, reward_item: 'x'}, log])).toBe(1);
});
