import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {device} from '../../../host/libraries/device';
import {loadStorage} from '../../../host/libraries/mmkv';
import {storage} from '../../../common/storege';
import {Random} from '../../../content/questions/Random';
import {startBackend as startServer} from '../../../scripts/backend';
import {Config} from '#/common/Config';
import {ErrorCodes} from '#/common/ErrorCodes';
import {COCOS_MUTATE_LIST, CURRENT_USER_KEY, USER_ALIAS_KEY} from '#/common/StorageKeys';
import {MergeActionType} from '#/data/actionTypes';
import type {SectionLog} from '#/data/types/course';
import type {QueuedMutation} from '#/data/types/web';
import {EventManager} from '#/managers/EventManager';
import {DataDB} from '#/service/DataDB';
import {UserData} from '#/service/UserData';
import {initUserToken, updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {ApolloManager} from './index';

// Imports are read at each use, because a simulated restart replaces the modules.

const SEEDS = Number(process.env.SEEDS ?? 20);
const FIELD = 'addCourseLessonSectionLog';
const MUTATION = `mutation ($lesson_id: Int, $section_logs: [GenericScalar]!) {
  ${FIELD}(lesson_id: $lesson_id, section_logs: $section_logs) {status}
}`;

const options = {port: 0, data: fs.mkdtempSync(path.join(os.tmpdir(), 'queue-'))};
let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer(options);

  // Libraries hold no state of the app and load slowly, so all simulated processes share them.
  await begin();
  await play(1);
  for (const name of Object.keys(require.cache).filter(file => file.includes('node_modules'))) {
    const library = jest.requireActual(name);
    jest.doMock(name, () => library);
  }
});
afterAll(() => {
  server.stop();
  fs.rmSync(options.data, {recursive: true});
});

const realFetch = window.fetch;
async function post(address: string, body: object = {}) {
  const init = {method: 'POST', headers: {'content-type': 'application/json'}, body: JSON.stringify(body)};
  return (await realFetch(server.address + address, init)).json();
}
const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));
const next = (trouble: object) => server.admin('next', {match: FIELD, ...trouble});

type User = {user_code: string; user_token: string; played: number[]};
const register = async (): Promise<User> => ({...(await post('/api/cn/register_guest')).data, played: []});
const keyOf = ({user_code}: User) => `user_${user_code}`;
/** Time stamps of the results that the server holds, in the order in which they came. */
function counted({user_code}: User): number[] {
  const {kids} = JSON.parse(fs.readFileSync(`${options.data}/accounts/${user_code}.json`, 'utf8'));
  return (kids[0].sections ?? []).map((log: {client_timestamp: number}) => log.client_timestamp);
}

let users: User[] = [];
const userIn = () => users.find(user => keyOf(user) === DataDB.getCurrentUserKey())!;
const takeToken = () => store.dispatch(initUserToken(userIn().user_token, userIn().user_code));
const manager = () => ApolloManager.getInstance();

/** Ends the intervals of the current process, which would otherwise go on during all later ones. */
const ends: (() => void)[] = [];
const {setInterval: repeat} = window;
Object.assign(window, {
  setInterval(...input: Parameters<typeof repeat>) {
    const timer = repeat(...input);
    ends.push(() => clearInterval(timer));
    return timer;
  },
});

/** `life`: how many more writes, requests and replies happen before the process is killed. */
let app = {life: 0};
async function start(life = Infinity) {
  app.life = 0;
  await pause(0);
  for (const end of ends.splice(0)) end();
  jest.resetModules();
  await loadStorage();
  for (const user of users) storage.set(`${USER_ALIAS_KEY}_${user.user_code}`, keyOf(user));
  if (!storage.contains(CURRENT_USER_KEY)) storage.set(CURRENT_USER_KEY, keyOf(users[0]!));

  const own = {life};
  app = own;
  const {set} = storage;
  storage.set = (key, value) => {
    if (own.life <= 0) return true;
    const isStored = set(key, value);
    own.life--;
    return isStored;
  };
  const forEver = new Promise<never>(() => {});
  window.fetch = async (address, init) => {
    if (own.life <= 0) return forEver;
    // Read the body to its end: a killed process must not go on reading during the next one.
    const reply = realFetch(address, init).then(async answer => new Response(await answer.text(), answer));
    own.life--;
    await Promise.allSettled([reply]);
    own.life--;
    return own.life <= 0 ? forEver : reply;
  };

  Config.GRAPHQL_SERVICE_DOMAIN = `${server.address}/api/cn/graphql/v1`;
  DataDB.init();
  takeToken();
  manager();
}

/** A new phone with one user. */
async function begin() {
  await server.admin('reset');
  localStorage.clear();
  users = [await register()];
  await start();
  return users[0]!;
}

function signIn(user: User) {
  DataDB.login(false, undefined, user.user_code);
  takeToken();
  manager().resetClient(user.user_token);
}

function play(time: number) {
  userIn().played.push(time);
  const log = {section_id: 1, stars: 3, client_timestamp: time};
  return manager().mutateGraphQL(MUTATION, {lesson_id: 7, section_logs: [log]});
}

const timeOf = ({variables}: QueuedMutation) => (variables.section_logs as SectionLog[])[0]?.client_timestamp;
const waiting = () => DataDB.getUserItemList<QueuedMutation>(COCOS_MUTATE_LIST).map(timeOf);

test('a new start sends the stored results, and a refused one moves to the end', async () => {
  const user = await begin();
  await next({http: 503, times: 3});
  await Promise.allSettled([1, 2, 3].map(play));
  expect(waiting()).toEqual([1, 2, 3]);

  await next({code: 1000});
  await start();
  await Promise.allSettled(manager().sends);
  expect([counted(user), waiting()]).toEqual([[], [2, 3, 1]]);

  await start();
  await manager().flushGraphQLTask();
  expect([counted(user), waiting()]).toEqual([[2, 3, 1], []]);
});

test.each(['loginGuest', 'loginUser'] as const)('results wait for a token, and are sent after %s', async login => {
  const user = await begin();
  await next({http: 503, times: 2});
  await Promise.allSettled([1, 2].map(play));
  users = [{...user, user_token: ''}];
  await start();
  expect([manager().sends.size, waiting()]).toEqual([0, [1, 2]]);

  await UserData[login]({...user, is_registered_user: true, user_info: {nickname: 'Mia', doduva_id: null}});
  while (manager().sends.size > 0) await Promise.all(manager().sends);
  expect([counted(user), waiting()]).toEqual([[1, 2], []]);
});

test('a result that is in flight without a token while the guest registers is sent again', async () => {
  const user = await begin();
  users = [{...user, user_token: ''}];
  await start();
  const sent = play(1);
  void UserData.loginGuest({...user, user_info: {nickname: 'Mia', doduva_id: null}});
  await Promise.allSettled([sent]);
  while (manager().sends.size > 0) await Promise.all(manager().sends);
  expect([counted(user), waiting()]).toEqual([[1], []]);
});

test('null for variables counts as none', async () => {
  const user = await begin();
  const mutation = `mutation {${FIELD}(lesson_id: 7, section_logs: [{section_id: 1, stars: 3, client_timestamp: 5}]) {status}}`;
  await manager().mutateGraphQL(mutation, null);
  expect([counted(user), waiting()]).toEqual([[5], []]);
});

test('a flush waits for running requests, sends nothing twice, and returns how it ended', async () => {
  await begin();
  const flush = (timeout?: number) => manager().flushGraphQLTask(timeout);
  expect(await flush()).toEqual({code: 1, msg: 'success'});

  /** Flushes, and releases the held replies once the flush can do nothing more without them. */
  async function flushBefore(...held: ReturnType<typeof holdReply>[]) {
    const flushed = flush().then(end => [end, waiting()]);
    await finishIo();
    for (const reply of held) reply.release();
    return flushed;
  }

  const replies = [holdReply(FIELD), holdReply(FIELD)];
  const played = Promise.all([play(1), play(2)]);
  expect(await flushBefore(...replies)).toEqual([{code: 1, msg: 'success'}, []]);
  await played;
  const {requests} = await server.readLog();
  const plays = requests.filter(({fields}) => fields.includes(FIELD));
  expect(plays.map(({sent}) => JSON.parse(sent).section_logs[0].client_timestamp).sort()).toEqual([1, 2]);

  const lateReply = holdReply(FIELD);
  const late = play(3);
  expect([await flush(20), waiting()]).toEqual([{code: 3, msg: 'timeout'}, [3]]);
  lateReply.release();
  await late;

  // The server refuses a log without a time stamp.
  const broken = manager().mutateGraphQL(MUTATION, {section_logs: [{section_id: 1}]});
  await expect(broken).rejects.toThrow(ErrorCodes[1102]);
  const lastReply = holdReply(FIELD);
  const last = play(4);
  expect(await flushBefore(lastReply)).toEqual([{code: 2, msg: expect.stringMatching(/^call error : /)}, [undefined]]);
  await last;
});

test('results reach the server even if the storage is full', async () => {
  const user = await begin();
  const {freeBytes} = device.settings;
  device.set({freeBytes: 0});
  await next({http: 503});
  await expect(play(1)).rejects.toThrow('503');
  await play(2);
  await manager().flushGraphQLTask();
  expect([counted(user), waiting()]).toEqual([[2, 1], []]);
  device.set({freeBytes});
});

test('the app shows a result at once, and refetches the reports when the server has accepted it', async () => {
  await begin();
  const courses = {5: {children: [{lesson_id: 50}, {lesson_id: 51}]}};
  const miniCourseTree = {courses, lessons: {51: {lesson_type: 'course_test'}}};
  store.dispatch({type: MergeActionType.miniCourse, payload: {miniCourseTree}});
  const heard: string[] = [];
  for (const name of ['courseLessonStudyReport_12_345', 'updateRecentStudyData', 'updateRecentStudyReport']) {
    EventManager.getInstance().addListener(name, () => {
      heard.push(name);
      throw new Error('A broken screen');
    });
  }

  await next({code: 1000});
  const log = {section_id: 8, stars: 999, to_course_node_id: 5, client_timestamp: 100};
  const variables = {course_id: 12, lesson_id: 345, to_course_node_id: 5, section_logs: [log]};
  const refused = manager().mutateGraphQL(MUTATION, variables);
  expect(store.getState().user).toMatchObject({
    miniCourse: {lessonsFinishedStatus: {51: 'skipped'}},
    lastLocalSectionLogUpdateTimestamp: 100,
  });
  await expect(refused).rejects.toThrow(ErrorCodes[1000]);
  expect(heard).toEqual([]);

  // The flush sends the refused result again, which is older than this one and than the grade.
  store.dispatch(updateUser({miniCourse: {currentLevelId: 7001, lessonsFinishedStatus: {51: 'A'}}}));
  await play(200);
  await manager().flushGraphQLTask();
  expect(heard.slice(-3)).toEqual([
    'courseLessonStudyReport_12_345',
    'updateRecentStudyData',
    'updateRecentStudyReport',
  ]);
  expect(store.getState().user).toMatchObject({
    miniCourse: {lessonsFinishedStatus: {51: 'A'}},
    lastLocalSectionLogUpdateTimestamp: 200,
  });
  // A unit test's newest result counts, even if it is worse. An older one may arrive later.
  for (const [client_timestamp, is_success] of [
    [300, false],
    [250, true],
  ]) {
    const detail = JSON.stringify([{is_success, duration: 5}]);
    const section_logs = [{section_id: 7, stars: 1, detail, client_timestamp}];
    await manager().mutateGraphQL(MUTATION, {lesson_id: 51, section_logs});
  }
  expect(store.getState().user.miniCourse?.lessonsFinishedStatus).toEqual({51: 'C'});
  const clicks = device.events.filter(({properties}) => properties._element_name === 'skipUnitResult');
  expect(clicks.map(({properties}) => properties)).toEqual([
    expect.objectContaining({course_id: 5, section_id: 8, is_success: true}),
  ]);
});

test('every result counts once, whatever happens on its way', async () => {
  const troubles = [{lost: true}, {http: 503}, {code: 1000}, {delay_ms: 5}];
  for (let seed = 0; seed < SEEDS; seed++) {
    const random = new Random(seed);
    const acts = [
      play,
      play,
      () => signIn(random.pick(users)),
      () => next(random.pick(troubles)),
      () => manager().flushGraphQLTask(6000),
      () => pause(3),
    ];
    localStorage.clear();
    users = [await register(), await register()];
    await start(random.whole(1, 40));
    for (let time = 1; time <= 20; time++) {
      while (app.life <= 0) await start(random.whole(1, 40));
      // Some actions never end, because the process is killed first.
      await Promise.race([Promise.allSettled([random.pick(acts)(time)]), pause(random.whole(0, 4))]);
    }

    if (app.life <= 0) await start();
    app.life = Infinity;
    for (const user of users) {
      await signIn(user);
      while ((await manager().flushGraphQLTask()).code !== 1) await pause(1);
    }
    const sorted = (times: number[]) => [...times].sort((a, b) => a - b);
    expect({seed, counted: users.map(user => sorted(counted(user)))}).toEqual({
      seed,
      counted: users.map(({played}) => played),
    });
  }
});
