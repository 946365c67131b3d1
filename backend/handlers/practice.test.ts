/** @jest-environment node */
import {type Context, Refusal} from '../Context';
import {practiceTree, semestersOf} from '../practice';
import type {Kid} from '../store';
import {fields, paths} from '.';

const HOUR = 3_600_000;
/** Half past one in the night in China, still the day before in London. */
const now = Date.UTC(2026, 2, 2, 17, 30);
let kid: Partial<Kid> = {};
const context = {session: () => ({kid}), store: {world: {}, now}, language: 'zh', timeZone: 8} as Context;
beforeEach(() => void (kid = {}));

const ask = (name: string, sent: object = {}, from = context) => (fields[name] ?? paths[name])!(sent as never, from);
const exchange = (last_sync_time: number, ...ps_logs: unknown[]) => {
  const reply = ask('send_problem_set_log', {ps_logs, last_sync_time});
  const {current_sync_time, ps_logs: logs} = reply as {current_sync_time: number; ps_logs: {node_id: number}[]};
  return [current_sync_time, logs.map(({node_id}) => node_id)];
};
const log = (node_id: number, client_timestamp: number, stars = 3) => ({
  node_id,
  client_timestamp,
  type: 2,
  stars,
  right: 6,
  problem_count: 8,
  game_duration: 30,
});

test('a log is stored once, even if several devices send it, and reaches the other devices', () => {
  expect(exchange(0, log(1, 10), log(1, 10), log(2, 10))).toEqual([2, [1, 2]]);
  // The reply was lost, so the phone sends everything again. Another device has received nothing yet.
  expect(exchange(0, log(1, 10), log(2, 10))).toEqual([2, [1, 2]]);
  expect(exchange(0, log(2, 10), log(1, 20))).toEqual([3, [1, 2, 1]]);
  expect(exchange(2)).toEqual([3, [1]]);
  expect(ask('practiceLog', {last_sync_time: 2})).toEqual({current_sync_time: 3, ps_logs: [log(1, 20)]});
});

test('invalid logs and invalid figures are left out; the rest is stored', () => {
  const faulty = [null, 'log', {...log(3, 1), node_id: '3'}, {...log(3, 1), type: 9}];
  expect(exchange(0, ...faulty, {...log(4, 1), stars: '3', right: null, extra: 'x'})).toEqual([1, [4]]);
  expect(kid.practice).toEqual([{node_id: 4, client_timestamp: 1, type: 2, problem_count: 8, game_duration: 30}]);
  expect(() => ask('send_problem_set_log', {ps_logs: 'logs', last_sync_time: 0})).toThrow(Refusal);
  expect(() => ask('send_problem_set_log', {ps_logs: []})).toThrow(Refusal);
});

test('the recommended section is the first that has stars left', () => {
  const {chapters} = semestersOf(practiceTree(context)).find(({key}) => key === '21_0')!;
  const [first, second] = chapters[0]!.children;
  const recommended = () => (ask('recommendPractice') as {data: Record<string, number>}).data['21_0'];
  exchange(0, ...first!.children.map(({node_id}, i) => log(node_id, 1, i ? 3 : 2)));
  expect(recommended()).toBe(first!.node_id);
  exchange(0, log(first!.children[0]!.node_id, 2));
  expect(recommended()).toBe(second!.node_id);
});

test("reviews of a chapter are counted by the phone's own day", () => {
  const review = (chapter_id: number, hoursAgo: number) => ({
    module_name: 'chapter_review',
    action_type: 'ChapterReviewFinish',
    reward_item: {chapter_id},
    client_timestamp: now - hoursAgo * HOUR,
  });
  ask('sync_user_action_log', {logs: [review(21010, 1), review(21010, 3), review(21010, 30), review(7, 1)]});
  const times = (timeZone: number) => ask('get_chapter_review_times_info', {}, {...context, timeZone} as Context);
  expect(times(8)).toEqual({21: {0: {21010: {today_times: 1, total_times: 3}}}});
  expect(times(0)).toEqual({21: {0: {21010: {today_times: 2, total_times: 3}}}});
});

test('a coin log without its figure pays nothing, and the balance stays a number', () => {
  const before = ask('userCash');
  const row = {module_name: 'chapter_review', action_type: 'ChapterReviewContinuousRight', client_timestamp: now};
  ask('sync_user_action_log', {logs: [{...row, reward_item: {}}]});
  expect(ask('userCash')).toEqual(before);
});
