import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {setImmediate} from 'node:timers';
import {mapValues, sortBy} from 'es-toolkit';
import type * as Phone from '../../../host/libraries/mmkv';
import type {Account, Kid} from '../../../backend/store';
import {Random} from '../../../content/questions/Random';
import {startBackend as startServer} from '../../../scripts/backend';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {STORE_ACTION_HISTORY, STORE_GAME, STORE_GAME_ACTION_LOGS, STORE_USER} from '#/common/StorageKeys';
import {MergeActionType} from '#/data/actionTypes';
import {GameActionLogType, RewardActionType} from '#/data/DataType';
import {GameKey, sectionGameKey} from '#/data/Enumerations';
import type {KidEntry, LoginData} from '#/data/types/account';
import type {GameState, UserState} from '#/data/types/store';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {ApolloManager} from '#/managers/ApolloManager';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PackageManager} from '#/managers/PackageManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {DataDB} from '#/service/DataDB';
import {post} from '#/service/HttpService';
import {PermissionService} from '#/service/PermissionService';
import {UserData} from '#/service/UserData';
import * as games from '#/state/actions/GameActions';
import {initUserInfo, updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {restore} from '#/state/restore';

// One phone and many people. Only the test moves its clock, so a seed goes the same way each time.

const SEEDS = Number(process.env.SEEDS ?? 20);
const GAME = 'count';
const SECTION = sectionGameKey(1, 1);
const LEVEL = 7001;

let random = new Random(0);
const options = {port: 0, data: fs.mkdtempSync(path.join(os.tmpdir(), 'users-'))};
let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  server = await startServer(options);
  jest.useFakeTimers({doNotFake: ['nextTick', 'queueMicrotask']});
  await start();
  // Libraries hold nothing of the app's and take long to load: all processes share them.
  for (const name of Object.keys(require.cache).filter(file => file.includes('node_modules'))) {
    const library = jest.requireActual(name);
    jest.doMock(name, () => library);
  }
});
afterAll(() => {
  server.stop();
  fs.rmSync(options.data, {recursive: true});
});

// ───── Clock and network ─────

/** What the server is working on. */
const asked = new Set<Promise<unknown>>();
/** Until only the clock can move anything. */
async function settle() {
  do await new Promise(resolve => setImmediate(resolve));
  while (asked.size > 0);
}
/** Moves the clock until `work` has ended. */
async function finish<T>(work: Promise<T>) {
  const end = Promise.allSettled([work]);
  for (await settle(); !(await Promise.race([end, false])); await settle()) jest.advanceTimersToNextTimer();
  return work;
}
const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));

const realFetch = window.fetch;
/** One after the other: the server hears them in the order in which they were sent. */
function ask(address: string, init?: RequestInit) {
  const answer = async (before: Promise<unknown>) => {
    await before;
    const reply = await realFetch(server.address + address, init);
    return new Response(await reply.text(), reply);
  };
  const answered = answer(Promise.allSettled(asked)).finally(() => asked.delete(answered));
  asked.add(answered);
  return answered;
}

/** What becomes of the phone's requests. */
const lines = {good: ['answered'], poor: ['answered', 'lost', 'unheard'], dead: ['lost']} as const;
let line: keyof typeof lines = 'good';
const phoneFetch: typeof fetch = async (address, init) => {
  if (!String(address).startsWith('http://server/')) throw new TypeError('This phone has no files');
  const fate = random.pick(lines[line]);
  const [there = 0, back = 0] = [1, 2].map(() => random.pick([5, 500, 3000]));
  await pause(there);
  if (fate === 'lost') throw new TypeError('Network request failed');
  const reply = await ask(String(address).slice('http://server'.length), init);
  await pause(back);
  if (fate === 'unheard') throw new TypeError('Network request failed');
  return reply;
};

// ───── What people do: each deed has a number of its own ─────

interface Deed {
  do(time: number): unknown;
  /** What is left of it for whoever is in. */
  left(kid: Kid): unknown;
}
const timesOf = (logs: {client_timestamp: number}[] = []) => logs.map(log => log.client_timestamp);

/** The server gets every one. */
const results: Record<string, Deed> = {
  lessons: {
    do: time =>
      ApolloManager.getInstance().mutateGraphQL(
        `mutation ($section_logs: [GenericScalar]!) {
          addCourseLessonSectionLog(lesson_id: 1, section_logs: $section_logs) {status}
        }`,
        {section_logs: [{section_id: 1, stars: 3, client_timestamp: time}]},
      ),
    left: ({sections}) => timesOf(sections),
  },
  stages: {
    do(time) {
      const log = {action_type: GameActionLogType.FinishStage, game_schema: '', game_module: GAME};
      const more = {game_stage: 1, difficulty: 1, grades: 1, game_duration: 1, stars: 1};
      ActionLogManager.getInstance().addGameActionLog({...log, ...more, client_timestamp: time});
    },
    left: ({stages}) => timesOf(stages),
  },
  coins: {
    do(time) {
      const log = {module_name: GAME, action_type: RewardActionType.Replay, reward_item: {time}, client_timestamp: 0};
      return RewardSystemManager.getInstance().syncUserActionLog([log], 1);
    },
    left: ({ledger = []}) => ledger.map(({key}) => Number(/"time":(\d+)/.exec(key)?.[1])),
  },
};
/** The phone keeps the last one. */
const marks: Record<string, Deed> = {
  game: {
    do: time => store.dispatch(games.updateOneGameInfo({[GAME]: {1: {max_score: time}}})),
    left: () => store.getState().game.gameData[GAME]?.[1]?.max_score,
  },
  chapter: {
    do: time => store.dispatch(games.changeGameChapterLastPlay({[GAME]: String(time)})),
    left: () => store.getState().game.gameChapterLastPlay[GAME],
  },
  section: {
    do: time => PackageManager.getInstance().setGamePrivateData(SECTION, 'user_data', time),
    left: () => PackageManager.getInstance().getGamePrivateData(SECTION, 'user_data'),
  },
  unit: {
    do: time => MiniCourseManager.getInstance().setRecentCourseId(time, LEVEL),
    left: () => MiniCourseManager.getInstance().getRecentCourseId(LEVEL),
  },
  text: {
    do: time => store.dispatch(updateUser({favoriteTexts: [String(time)]})),
    left: () => store.getState().user.favoriteTexts?.[0],
  },
};

type Person = Record<string, number | number[]>;
const newPerson = (): Person => ({...mapValues(results, () => []), ...mapValues(marks, () => 0)});

function act(time: number) {
  const deeds = {...results, ...marks};
  const name = random.pick(Object.keys(deeds));
  const done = userIn[name];
  userIn[name] = Array.isArray(done) ? [...done, time] : time;
  return deeds[name]!.do(time);
}

// ───── Who they are: the server's code tells it, and a guest without one is nobody yet ─────

let people = new Map<string, Person>();
let nobody = newPerson();
let userIn = nobody;

function look() {
  const {user_code, subid, is_registered_user} = store.getState().user;
  const id = `${user_code}_${subid}`;
  if (user_code && !people.has(id)) {
    people.set(id, is_registered_user ? newPerson() : nobody);
    if (!is_registered_user) nobody = newPerson();
  }
  userIn = user_code ? people.get(id)! : nobody;
}

const accounts = () => {
  const dir = `${options.data}/accounts`;
  return fs.readdirSync(dir).map((name): Account => JSON.parse(fs.readFileSync(`${dir}/${name}`, 'utf8')));
};
const accountIn = () => accounts().find(({user_code}) => user_code === store.getState().user.user_code);
const phones = () => sortBy(accounts(), ['phone']).flatMap(({phone}) => phone ?? []);
const isSignedIn = () => store.getState().user.is_registered_user;

// ───── How they come and go ─────

async function signIn(phone: string) {
  const {data} = await post<LoginData>('/geetest_onelogin', {token: `phone-${phone}`});
  if (data) await UserData.loginUser(data);
}

/** A new number makes an account of the guest who asks. A guest who gets no answer tries the same one again. */
async function signUp() {
  // Nobody else is coming or leaving.
  await finish(pause(60_000));
  if (!store.getState().user.user_token) await finish(PermissionService.getInstance().registerAsGuest());
  const phone = (!isSignedIn() && accountIn()?.phone) || String(accounts().length);
  const answered = Promise.allSettled([store.getState().user.user_token && signIn(phone)]);
  // A guest's answer may find somebody else in.
  if (isSignedIn()) await finish(answered);
}

/** Queries the backend as the signed-in user, bypassing the phone's simulated network. */
async function query<Data>(text: string): Promise<Data | null> {
  const headers = {'content-type': 'application/json', usertoken: store.getState().user.user_token ?? ''};
  const reply = await ask('/api/cn/graphql/v1', {method: 'POST', headers, body: JSON.stringify({query: text})});
  return (await reply.json()).data;
}
/** As the page with the kids shows them; there are always two. */
async function kids(): Promise<KidEntry[]> {
  const form = '{characterList {user_token subid user_info {nickname child_grade level semester_id}}}';
  const list = (await query<{characterList: KidEntry[]}>(form))?.characterList ?? [];
  if (list.length !== 1) return list;
  await query('mutation {addCharacter(nickname: "B") {character {subid}}}');
  return kids();
}
async function switchKid() {
  const list = isSignedIn() ? await kids() : [];
  if (list.length > 0) await UserData.switchKid(random.pick(list));
}

const visits = [
  async () => phones().length > 0 && signIn(random.pick(phones())),
  switchKid,
  switchKid,
  () => UserData.logout(),
  () => PermissionService.getInstance().registerAsGuest(),
  // From now on the server refuses their token.
  async () => isSignedIn() && query('mutation {deleteToken {status}}'),
];

// ───── A phone's life ─────

/** Restarts the app; whatever was pending dies with the previous run. */
async function start() {
  // What has changed in the last frame would be lost.
  await finish(pause(20));
  const now = Date.now();
  jest.clearAllTimers();
  // It was set back.
  jest.setSystemTime(now);
  jest.resetModules();
  window.fetch = phoneFetch;
  const {loadStorage}: typeof Phone = require('../../../host/libraries/mmkv');
  await loadStorage();
  require('../../managers');
  Config.NEW_SERVICE_DOMAIN = 'http://server/api/cn';
  Config.GRAPHQL_SERVICE_DOMAIN = 'http://server/api/cn/graphql/v1';
  jest.spyOn(GLOBAL.navigator, 'isReady').mockReturnValue(true);
  jest.spyOn(GLOBAL.navigator, 'resetRoot').mockImplementation();
  CocosPackageManager.getInstance().virtualGameKeyMap[SECTION] = GameKey.lessonSection;
  // With a course tree in the store, a login that loses the network fails half-way.
  const miniCourseTree = {root: {children: [{level_id: LEVEL}]}, levels: {}, courses: {}, lessons: {}};
  store.dispatch({type: MergeActionType.miniCourse, payload: {miniCourseTree}});

  store.subscribe(() => queueMicrotask(look));
  UserData.init();
  restore(STORE_USER, (user: UserState) => store.dispatch(initUserInfo(user)));
  restore(STORE_GAME, (game: GameState) => store.dispatch(games.initAllGameData(game)));
  ApolloManager.getInstance();
  await finish(PermissionService.getInstance().loginGuest());
}

/** A new phone, and a server that knows nobody. */
async function begin(seed: number) {
  await ask('/admin/reset', {method: 'POST'});
  localStorage.clear();
  random = new Random(seed);
  people = new Map();
  nobody = userIn = newPerson();
  await start();
}

async function live() {
  for (let time = 1; time <= 40; time++) {
    const happens = random.part();
    if (happens < 0.08) line = random.pick(['good', 'poor', 'poor', 'dead']);
    if (happens > 0.95) await signUp();
    if (happens > 0.99) await start();
    void Promise.allSettled([happens < 0.3 ? random.pick(visits)() : act(time)]);
    await finish(pause(random.pick([0, 100, 2000])));
  }
  line = 'good';
  await finish(pause(60_000));
}

/** What the user who is in finds here, and what the server has of them. */
async function found(): Promise<Person> {
  await finish(ApolloManager.getInstance().flushGraphQLTask());
  const isWaiting = () =>
    [STORE_GAME_ACTION_LOGS, STORE_ACTION_HISTORY].some(key => DataDB.getUserItemList(key).length);
  for (let tries = 0; isWaiting() && tries < 5; tries++) {
    ActionLogManager.getInstance().syncGameActionLogs();
    await RewardSystemManager.getInstance().syncUserActionLog([], 0);
    await finish(pause(10_000));
  }
  const kid = accountIn()!.kids.find(({subid}) => subid === store.getState().user.subid)!;
  return {
    ...mapValues(results, ({left}) => sortBy(left(kid) as number[], [Number])),
    ...mapValues(marks, ({left}) => Number(left(kid) ?? 0)),
  };
}

test(
  'everybody keeps their own, in whatever order people come and go, and through lost replies and kills',
  async () => {
    for (let seed = 0; seed < SEEDS; seed++) {
      await begin(seed);
      await live();

      const left = new Set(people.values());
      const check = async () => {
        const who = userIn;
        expect({seed, ...(await found())}).toEqual({seed, ...who});
        left.delete(who);
      };
      for (const phone of phones()) {
        await finish(signIn(phone));
        for (const kid of await kids()) {
          if (kid.subid !== store.getState().user.subid) await finish(UserData.switchKid(kid));
          await check();
        }
      }
      await finish(UserData.logout());
      await finish(PermissionService.getInstance().loginGuest());
      await check();
      expect({seed, left: left.size}).toEqual({seed, left: 0});
    }
  },
  90_000 + SEEDS * 10_000,
);
