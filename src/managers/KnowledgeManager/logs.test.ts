import {storage} from '../../../common/storege';
import {
  STORE_KNOWLEDGE,
  STORE_OLD_KNOWLEDGE_STATE,
  STORE_PROBLEM_SET_LOGS,
  STORE_RECENT_PROBLEM_SET_LOGS,
} from '#/common/StorageKeys';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import {EventName} from '#/data/EventNames';
import type {ProblemSetLog, WireProblemSetLog} from '#/data/types/practice';
import {EventManager} from '#/managers/EventManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {loadUser} from '#/service/userChange';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {finish, startPractice} from '#/testing/practice';
import {KnowledgeManager} from '.';

const practice = KnowledgeManager.getInstance();
jest.spyOn(practice, '_initChapterReviewTimesInfo').mockResolvedValue();

// ───── The server, whose replies the test sends ─────

interface Exchange {
  /** Seconds since the test began. */
  at: number;
  nodes: number[];
  logs: WireProblemSetLog[];
  since: number;
  answer(reply: {data?: {current_sync_time: number; ps_logs: WireProblemSetLog[]}}): void;
}
let exchanges: Exchange[] = [];
let began = 0;
jest.spyOn(FunService.getInstance(), 'sendProblemSetLog').mockImplementation((logs, since) => {
  const at = Math.floor((Date.now() - began) / 1000);
  const nodes = logs.map(log => log.node_id);
  return new Promise(resolve => exchanges.push({at, nodes, logs, since, answer: resolve}));
});

const pass = (seconds: number) => jest.advanceTimersByTimeAsync(1000 * seconds);
async function answer(current_sync_time: number, ...ps_logs: WireProblemSetLog[]) {
  exchanges.at(-1)!.answer({data: {current_sync_time, ps_logs}});
  await pass(0);
}
async function fail() {
  exchanges.at(-1)!.answer({});
  await pass(0);
}
const play = (node_id: number, stars = 1) => practice.addProblemSetLog([finish(node_id, {stars})]);
const stars = (...sets: number[]) => sets.map(id => practice.getProblemSet(id)!.starNum);
/** For each request, the time and the node ids. */
const sent = () => exchanges.map(({at, nodes}) => [at, ...nodes]);

/** Simulates a restart: only stored data remain. */
async function restart() {
  const items = storage.getAllKeys().map(key => [key, storage.getString(key) ?? ''] as const);
  DataDB.removeAllItems();
  for (const [key, text] of items) storage.set(key, text);
  DataDB.init();
  await practice.init();
}

beforeEach(async () => {
  jest.useFakeTimers();
  DataDB.removeAllItems();
  DataDB.init();
  store.dispatch(updateUser({grade_sem_id: '11_0'}));
  await startPractice();
  Object.assign(practice, {syncLogsTimes: 0, isResetData: false});
  exchanges = [];
  began = Date.now();
});
afterEach(() => jest.useRealTimers());

test('without a network a play is sent four times, and again at the next sync', async () => {
  play(21);
  for (let tries = 0; tries < 6; tries++) {
    await fail();
    await pass(10.002);
  }
  expect(sent()).toEqual([0, 10, 20, 30].map(at => [at, 21]));
  void practice.syncRemoteData();
  expect(sent()).toHaveLength(5);
  await answer(1);

  // A success allows three retries again, also when one was planned.
  await pass(20);
  play(31);
  await fail();
  void practice.syncRemoteData({isForce: true});
  await answer(2);
  await pass(20);
  play(41);
  for (let tries = 0; tries < 6; tries++) {
    await fail();
    await pass(10.002);
  }
  expect(sent().slice(7)).toEqual(Array(4).fill([expect.any(Number), 41]));
});

test('plays during an exchange, or soon after it, are sent when the pause has ended', async () => {
  play(21);
  play(31);
  await pass(2);
  await answer(1);
  await pass(5);
  play(101);
  void practice.syncRemoteData();
  await pass(20);
  expect(sent()).toEqual([
    [0, 21],
    [12, 31, 101],
  ]);
  await answer(3);
  // Without new logs, only `isForce` sends a request.
  void practice.syncRemoteData();
  await pass(20);
  void practice.syncRemoteData({isForce: true});
  void practice.syncRemoteData({isForce: true});
  expect(exchanges.slice(2).map(({since, nodes}) => [since, nodes])).toEqual([
    [3, []],
    [3, []],
  ]);
});

test('setting the clock back does not stop the exchange', async () => {
  play(21);
  await answer(1);
  jest.setSystemTime(Date.now() - 86_400_000);
  play(31);
  expect(exchanges.at(-1)!.nodes).toEqual([31]);
});

test('at most a hundred logs are sent at a time, and the others follow', async () => {
  practice.addProblemSetLog(Array.from({length: 130}, () => finish(21)));
  await answer(100);
  await pass(20);
  await answer(101);
  await pass(20);
  expect(exchanges.map(({nodes}) => nodes.length)).toEqual([100, 30]);
});

test('a sent log has the fields that the server reads, in its order', () => {
  const result = {score: 1, fast: 2, game_duration: 3, right: 4, level_b_count: 5, play_count: 6, ps_id: 7, stars: 3};
  const more = {moduleName: 'PracticeCategory', problem_json: [1], finished_animation: true, problem_count: 8};
  const log = finish(21, {...result, ...more});
  practice.addProblemSetLog([log]);
  expect(Object.entries(exchanges[0]!.logs[0]!)).toEqual([
    ['node_id', 21],
    ['ps_id', 7],
    ['score', 1],
    ['type', ProblemSetLogType.FINISH],
    ['stars', 3],
    ['game_duration', 3],
    ['fast', 2],
    ['right', 4],
    ['module_name', 'PracticeCategory'],
    ['client_timestamp', log.updateTime],
    ['problem_count', 8],
    ['learning_type', LearningType.PracticeCategory],
    ['level_b_count', 5],
    ['play_count', 6],
    ['problem_json', [1]],
  ]);
});

/** A log that another phone has sent. */
function fromOther(node_id: number, result: Partial<ProblemSetLog>): WireProblemSetLog {
  const {updateTime, type, learning_type} = finish(node_id);
  return {node_id, type, learning_type, client_timestamp: updateTime, module_name: null as never, ...result};
}

test('stars from another phone are merged, and logs that this phone has sent are not added again', async () => {
  play(21, 2);
  const [own] = exchanges[0]!.logs;
  await answer(3, fromOther(31, {stars: 3}), own!, null as never, fromOther(999, {stars: 3}));
  expect([stars(21, 31), practice.pSetLogList.length]).toEqual([[2, 3], 3]);
  expect(practice.getProblemSet(21)!.answeredNum).toBe(0);

  // Also after a restart, and with a test whose better result is the older one.
  const test = (score: number) => fromOther(19, {learning_type: LearningType.ChapterTestNew, score, stars: score / 30});
  practice.saveRemoteLogs(5, [test(90), test(30)]);
  for (const isRestart of [false, true]) {
    if (isRestart) await restart();
    expect([stars(21, 31), practice.getChapterTestInfo(19)]).toMatchObject([[2, 3], {score: 90, starNum: 3}]);
  }
  practice.updateChapterTestAnimateStatus(19);
  await restart();
  expect(practice.getChapterTestInfo(19)!.finished_animation).toBe(true);
  void practice.syncRemoteData({isForce: true});
  expect(exchanges.at(-1)).toMatchObject({nodes: [], since: 5});
});

test('a listener that throws does not stop later exchanges', async () => {
  const fault = () => {
    throw new Error('a fault');
  };
  EventManager.getInstance().addListener(EventName.updateLearningReport, fault);
  play(21);
  await answer(1);
  EventManager.getInstance().removeListener(EventName.updateLearningReport, fault);
  await pass(20);
  play(31);
  expect(exchanges.at(-1)!.nodes).toEqual([31]);
});

test('each user has their own logs, and a late reply does not reach the next user', async () => {
  play(21);
  DataDB.login(false, 1, 'parent');
  loadUser();
  expect(stars(21)).toEqual([0]);
  await answer(1, fromOther(31, {stars: 3}));
  expect(stars(31)).toEqual([0]);
  play(101);
  expect(exchanges.at(-1)).toMatchObject({nodes: [101], since: 0});
  DataDB.logout('parent');
  loadUser();
  expect(stars(21, 101)).toEqual([1, 0]);
  void practice.syncRemoteData();
  expect(exchanges.at(-1)!.nodes).toEqual([21]);
});

test('logs that a guest has sent are sent again for the new account, also after a restart', async () => {
  play(21);
  await answer(1);
  void practice.syncRemoteData({isForce: true});
  practice.resetlastUpdateTimestamp();
  // A late reply for the guest.
  await answer(9);
  await restart();
  practice.addProblemSetLog(Array.from({length: 120}, () => finish(31)));
  expect(exchanges.at(-1)).toMatchObject({nodes: [21, ...Array(99).fill(31)], since: 0});
  // Logs that the server already has are not sent again.
  await answer(121, ...practice.pSetLogList.map(({updateTime, ...log}) => ({...log, client_timestamp: updateTime})));
  void practice.syncRemoteData({isForce: true});
  expect(exchanges.at(-1)).toMatchObject({nodes: [], since: 121});
});

test('a restart sends nothing twice, and a damaged list is fetched again from the server', async () => {
  play(21);
  await answer(8);
  await restart();
  void practice.syncRemoteData({isForce: true});
  expect(exchanges.at(-1)).toMatchObject({nodes: [], since: 8});
  for (const damaged of ['[{"node_id"', '{}', '[null, 5, {"node_id": 21}]']) {
    DataDB.setUserItem(STORE_PROBLEM_SET_LOGS, damaged);
    await practice.init();
    expect([stars(21), practice.pSetLogList]).toEqual([[0], []]);
    void practice.syncRemoteData({isForce: true});
    expect(exchanges.at(-1)!.since).toBe(0);
  }
});

test('a new log is stored without those of all years, and none is lost or doubled by a kill between two writes', async () => {
  const archive = () => DataDB.getUserItem(STORE_PROBLEM_SET_LOGS);
  const recentKey = DataDB.getCurrentUserKey() + STORE_RECENT_PROBLEM_SET_LOGS;
  practice.addProblemSetLog(Array.from({length: 150}, () => finish(21, {syncTime: 1})));
  await restart();
  const before = archive();
  play(31);
  await answer(2);
  expect(archive()).toBe(before);
  await restart();
  expect([stars(31), practice.pSetLogList.length, practice.lastUpdateTimestamp]).toEqual([[1], 151, 2]);

  // So many that they are added to the others. The app is killed after each write of logs.
  const {set} = storage;
  for (let writes = 1; writes <= 3; writes++) {
    let left = writes;
    const phone = jest.spyOn(storage, 'set');
    phone.mockImplementation((key, value) => !key.endsWith('problem_set_logs') || left-- <= 0 || set(key, value));
    practice.addProblemSetLog(Array.from({length: 100}, () => finish(41)));
    phone.mockRestore();
    const all = structuredClone(practice.pSetLogList);
    await restart();
    expect(practice.pSetLogList).toEqual(all);
  }
  expect(storage.getString(recentKey)).toBe('[]');

  // The server sends again what is lost.
  play(31);
  DataDB.setUserItem(STORE_PROBLEM_SET_LOGS, '[');
  await practice.init();
  expect([practice.pSetLogList.length, practice.lastUpdateTimestamp]).toEqual([1, 0]);
});

test('an exchange before the stored logs are read does not overwrite them', async () => {
  play(21);
  const early = new KnowledgeManager();
  void early.syncRemoteData();
  await answer(5);
  await restart();
  expect(stars(21)).toEqual([1]);
});

test('after a change of user the next merge resets the recommendation', async () => {
  jest.spyOn(UserExpGroupManager.getInstance(), 'checkIsNewAppStruct').mockReturnValue(true);
  const recommended = jest.spyOn(practice, 'updateRecommendSection');
  await practice.initData(true);
  practice.saveRemoteLogs(1);
  expect(recommended).not.toHaveBeenCalled();
  practice.saveRemoteLogs(2, []);
  practice.saveRemoteLogs(3, []);
  expect(recommended.mock.calls).toEqual([[10]]);

  // On this phone, a finished set updates it if it is the first log of its batch.
  practice.addProblemSetLog([{node_id: 21, type: ProblemSetLogType.ENTER, updateTime: 1}, finish(21)]);
  practice.addProblemSetLog([finish(31)]);
  expect(recommended.mock.calls).toEqual([[10], [30]]);
});

// ───── Former versions ─────

const oldState = (...results: object[]) =>
  JSON.stringify({data: [{data: [{data: [{data: results}, {}]}]}, {data: 'nothing'}]});
const result = (node_id: number, starNum: number) => ({node_id, ps_id: 1, starNum, updateTime: 5, answeredNum: 8});

test.each([
  ['the newer state alone', oldState(result(21, 2), result(31, 0)), oldState(result(41, 3)), [2, 0, 0], ['', '']],
  ['the older one, when there is no other', '', oldState(result(41, 3)), [0, 0, 3], ['', '']],
  ['the older one, when the newer one is damaged', '{', oldState(result(41, 3)), [0, 0, 3], ['{', '']],
  ['nothing that is damaged', '{', '[', [0, 0, 0], ['{', '[']],
])('stars that former versions stored are imported once: %s', async (_name, newer, older, found, left) => {
  DataDB.setItem(STORE_OLD_KNOWLEDGE_STATE, newer);
  DataDB.setItem(STORE_KNOWLEDGE, older);
  for (let start = 0; start < 2; start++) {
    await restart();
    expect(stars(21, 31, 41)).toEqual(found);
    expect([STORE_OLD_KNOWLEDGE_STATE, STORE_KNOWLEDGE].map(DataDB.getItem)).toEqual(left);
  }
  const isFound = found.some(Boolean);
  expect(practice.getProblemSet(21)!.answeredNum + practice.getProblemSet(41)!.answeredNum).toBe(isFound ? 8 : 0);
});
