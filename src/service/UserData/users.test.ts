import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {sortBy} from 'es-toolkit';
import {parse} from 'graphql';
import {Random} from '../../../content/questions/Random';
import {startBackend as startServer} from '../../../scripts/backend';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {STORE_ACTION_HISTORY, STORE_GAME_ACTION_LOGS} from '#/common/StorageKeys';
import {GameActionLogType, RewardActionType} from '#/data/DataType';
import {GameKey, sectionGameKey} from '#/data/Enumerations';
import type {KidEntry} from '#/data/types/account';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {ApolloManager} from '#/managers/ApolloManager';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {PackageManager} from '#/managers/PackageManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {DataDB} from '#/service/DataDB';
import {PermissionService} from '#/service/PermissionService';
import {UserData} from '#/service/UserData';
import {resetAllGameData, updateOneGameInfo} from '#/state/actions/GameActions';
import {resetUserInfo, updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';

const SEEDS = Number(process.env.SEEDS ?? 20);
const GAME = 'count';
const SECTION = sectionGameKey(1, 1);
const PASSWORD = 'red_fox';

const options = {port: 0, data: fs.mkdtempSync(path.join(os.tmpdir(), 'users-'))};
let server: Awaited<ReturnType<typeof startServer>>;
beforeAll(async () => {
  for (const level of ['log', 'debug', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  server = await startServer(options);
  Config.NEW_SERVICE_DOMAIN = `${server.address}/api/cn`;
  Config.GRAPHQL_SERVICE_DOMAIN = `${server.address}/api/cn/graphql/v1`;
  jest.spyOn(GLOBAL.navigator, 'isReady').mockReturnValue(true);
  jest.spyOn(GLOBAL.navigator, 'resetRoot').mockImplementation();
  CocosPackageManager.getInstance().virtualGameKeyMap[SECTION] = GameKey.lessonSection;
});
afterAll(async () => {
  // Nobody has waited for the last requests.
  await pause(200);
  server.stop();
  fs.rmSync(options.data, {recursive: true});
});

/** How the phone's requests fare. */
const lines = {
  good: send => send(),
  slow: async send => {
    const reply = await send();
    await pause(20);
    return reply;
  },
  dead: () => Promise.reject(new TypeError('Network request failed')),
  /** The server gets them, the phone no reply. */
  torn: async send => {
    await send();
    throw new TypeError('Network request failed');
  },
} satisfies Record<string, (send: () => Promise<Response>) => Promise<Response>>;
let line: keyof typeof lines = 'good';
const realFetch = window.fetch;
window.fetch = (...request) => lines[line](() => realFetch(...request));

const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));
const apollo = () => ApolloManager.getInstance();
async function post(address: string, body: object = {}) {
  const init = {method: 'POST', headers: {'content-type': 'application/json'}, body: JSON.stringify(body)};
  await realFetch(server.address + address, init);
}

// ───── What people do: each deed has a number of its own ─────

/** What somebody has done; of what a later deed replaces, the last one. */
class Person {
  lessons: number[] = [];
  stages: number[] = [];
  coins: number[] = [];
  game = 0;
  section = 0;
  text = 0;
}

const deeds: ((person: Person, time: number) => unknown)[] = [
  (person, time) => {
    person.lessons.push(time);
    const mutation = `mutation ($section_logs: [GenericScalar]!) {
      addCourseLessonSectionLog(lesson_id: 1, section_logs: $section_logs) {status}
    }`;
    return apollo().mutateGraphQL(mutation, {section_logs: [{section_id: 1, stars: 3, client_timestamp: time}]});
  },
  (person, time) => {
    person.stages.push(time);
    const log = {
      action_type: GameActionLogType.FinishStage,
      game_schema: '',
      game_module: GAME,
      client_timestamp: time,
    };
    const more = {game_stage: 1, difficulty: 1, grades: 1, game_duration: 1, stars: 1};
    ActionLogManager.getInstance().addGameActionLog({...log, ...more});
  },
  (person, time) => {
    person.coins.push(time);
    const log = {module_name: GAME, action_type: RewardActionType.Replay, reward_item: {time}, client_timestamp: 0};
    return RewardSystemManager.getInstance().syncUserActionLog([log], 1);
  },
  (person, time) => {
    person.game = time;
    store.dispatch(updateOneGameInfo({[GAME]: {1: {max_score: time}}}));
  },
  (person, time) => {
    person.section = time;
    PackageManager.getInstance().setGamePrivateData(SECTION, 'user_data', time);
  },
  (person, time) => {
    person.text = time;
    store.dispatch(updateUser({favoriteTexts: [String(time)]}));
  },
];

// ───── Who they are: the server's code tells it, and a guest without one is nobody yet ─────

let people: Map<string, Person>;
let nobody: Person;
let userIn: Person;

function look() {
  const {user_code, subid} = store.getState().user;
  const id = `${user_code}_${subid}`;
  // Nobody becomes somebody by a registration.
  if (user_code && !people.has(id)) {
    people.set(id, userIn === nobody ? nobody : new Person());
    if (userIn === nobody) nobody = new Person();
  }
  userIn = user_code ? people.get(id)! : nobody;
}
store.subscribe(() => queueMicrotask(look));

/** Sessions that begin or end; there can be several at once. */
const changes = new Set<Promise<unknown>>();
function change(act: Promise<unknown>) {
  const settled: Promise<unknown> = Promise.allSettled([act]).then(() => changes.delete(settled));
  changes.add(settled);
  return settled;
}

let emails: string[];
const signIn = (email: string) => change(apollo().loginEmail(email, PASSWORD, false));

/** The server makes the account of the guest who asks: they stay until they have heard the answer. */
async function register() {
  await Promise.all(changes);
  line = 'good';
  if (!store.getState().user.user_token) await PermissionService.getInstance().registerOnce();
  const email = `${emails.length}@example.test`;
  emails.push(email);
  await change(apollo().loginEmail(email, PASSWORD, true));
  await apollo().client.mutate({mutation: parse('mutation {addCharacter(nickname: "B") {character {subid}}}')});
}

async function kids() {
  const query = parse('{characterList {user_token subid user_info {nickname child_grade level semester_id}}}');
  const {data} = await apollo().client.query<{characterList: KidEntry[]}>({query});
  return data!.characterList;
}
async function switchTo(random: Random) {
  if (!store.getState().user.is_registered_user) return;
  const isSameUser = DataDB.userStamp();
  const kid = random.pick(await kids());
  // The page with the kids goes with its account.
  if (isSameUser()) await change(UserData.switchKid(kid));
}

async function begin() {
  await post('/admin/reset');
  DataDB.removeAllItems();
  UserData.init();
  store.dispatch(resetUserInfo());
  store.dispatch(resetAllGameData());
  people = new Map();
  nobody = userIn = new Person();
  emails = [];
  await register();
}

// ───── What is left of it in the end ─────

/** What the user who is in finds here, and what the server has of them. */
async function found(): Promise<Person> {
  const waiting = () => [STORE_GAME_ACTION_LOGS, STORE_ACTION_HISTORY].flatMap(DataDB.getUserItemList);
  await apollo().flushGraphQLTask();
  while (waiting().length > 0) {
    ActionLogManager.getInstance().syncGameActionLogs();
    await RewardSystemManager.getInstance().syncUserActionLog([], 0);
    await pause(2);
  }

  const {user, game} = store.getState();
  const {kids: all} = JSON.parse(fs.readFileSync(`${options.data}/accounts/${user.user_code}.json`, 'utf8'));
  const {sections = [], stages = [], ledger = []} = all.find(({subid}: KidEntry) => subid === user.subid);
  const times = (logs: {client_timestamp: number}[]) =>
    sortBy(
      logs.map(log => log.client_timestamp),
      [Number],
    );
  const paid = ledger.map(({key}: {key: string}) => ({client_timestamp: Number(/"time":(\d+)/.exec(key)?.[1])}));
  return {
    lessons: times(sections),
    stages: times(stages),
    coins: times(paid),
    game: game.gameData[GAME]?.[1]?.max_score ?? 0,
    section: PackageManager.getInstance().getGamePrivateData(SECTION, 'user_data') ?? 0,
    text: Number(user.favoriteTexts?.[0] ?? 0),
  };
}

test(
  'everybody keeps their own, in whatever order people come, go, and lose the line',
  async () => {
    const qualities = ['good', 'good', 'slow', 'dead', 'torn'] as const;
    for (let seed = 0; seed < SEEDS; seed++) {
      const random = new Random(seed);
      await begin();
      const acts = [
        ...deeds.map(deed => (time: number) => deed(userIn, time)),
        ...deeds.map(deed => (time: number) => deed(userIn, time)),
        () => signIn(random.pick(emails)),
        () => signIn(random.pick(emails)),
        () => switchTo(random),
        () => switchTo(random),
        () => change(UserData.logout()),
        () => PermissionService.getInstance().registerAsGuest(),
        register,
        () => {
          line = random.pick(qualities);
        },
        () => change(apollo().handleInvalidToken()),
      ];
      const running: Promise<unknown>[] = [];
      for (let time = 1; time <= 30; time++) {
        const act = random.pick(acts);
        const done = Promise.allSettled([act(time)]);
        running.push(done);
        const isWaited = act === register || random.part() < 0.5;
        await (isWaited ? done : Promise.race([done, pause(random.whole(0, 15))]));
      }
      await Promise.all(running);

      line = 'good';
      const left = new Set(people.values());
      const check = async () => {
        const who = userIn;
        expect({seed, ...(await found())}).toEqual({seed, ...who});
        left.delete(who);
      };

      for (const email of emails) {
        await signIn(email);
        for (const kid of await kids()) {
          if (kid.subid !== store.getState().user.subid) await UserData.switchKid(kid);
          await check();
        }
      }
      await UserData.logout();
      if (!store.getState().user.user_token) await PermissionService.getInstance().registerOnce();
      await check();
      expect({seed, left: left.size}).toEqual({seed, left: 0});
    }
  },
  20_000 + SEEDS * 3000,
);
