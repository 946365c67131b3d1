import {LIMIT_LOG_MAX_COUNT} from '#/common/Constants';
import {STORE_GAME_ACTION_LOGS} from '#/common/StorageKeys';
import type {GameActionLog} from '#/data/types/game';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {forgetUser, loadUser} from '#/service/userChange';
import {ActionLogManager} from '.';

const send = jest.spyOn(FunService.getInstance(), 'syncGameActionLogs');
const manager = ActionLogManager.getInstance();
const add = (...stages: number[]) =>
  stages.forEach(game_stage => manager.addGameActionLog({game_stage} as GameActionLog));
const stages = (logs: object[]) => logs.map(log => (log as GameActionLog).game_stage);
const stored = () => stages(DataDB.getUserItemList(STORE_GAME_ACTION_LOGS));
const sent = () => send.mock.calls.map(([logs]) => stages(logs));
const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

function enter(subid: number) {
  forgetUser();
  DataDB.login(false, subid, 'parent');
  loadUser();
}

beforeAll(() => DataDB.init());
beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockReturnValue();
  send.mockReset().mockResolvedValue({data: 'ok'});
});
afterEach(() => jest.useRealTimers());

test('logs are sent in order and in batches, and kept until the server has accepted them', async () => {
  enter(1);
  send.mockResolvedValueOnce({});
  add(1);
  await pass();
  expect([sent(), stored()]).toEqual([[[1]], [1]]);
  await pass(9999);
  expect(send).toHaveBeenCalledTimes(1);
  // A new log is sent at once, together with the waiting ones.
  add(2);
  await pass();
  expect([sent().at(-1), stored()]).toEqual([[1, 2], []]);

  send.mockClear().mockRejectedValueOnce(new Error('dead line'));
  add(...Array.from({length: LIMIT_LOG_MAX_COUNT + 5}, (_, at) => at));
  await pass(10_000);
  expect(sent().map(batch => batch.length)).toEqual([1, LIMIT_LOG_MAX_COUNT, 5]);
});

test("a kid's logs wait while another kid is logged in", async () => {
  enter(2);
  let answer = (_: {data?: unknown}) => {};
  send.mockReturnValueOnce(new Promise(resolve => (answer = resolve)));
  add(1, 2);
  enter(3);
  add(3);
  await pass();
  answer({data: 'ok'});
  await pass(20_000);
  expect([sent(), stored()]).toEqual([[[1], [3]], []]);

  enter(2);
  expect(stored()).toEqual([2]);
  await pass(10_000);
  expect([sent().at(-1), stored()]).toEqual([[2], []]);
});
