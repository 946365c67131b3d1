import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {setImmediate} from 'node:timers';
import {sortBy} from 'es-toolkit';
import {device} from '../../host/libraries/device';
import type * as Phone from '../../host/libraries/mmkv';
import {storage} from '../../common/storege';
import type {Account, Kid} from '../../backend/store';
import {Random} from '../../content/questions/Random';
import {startBackend as startServer} from '../../scripts/backend';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {STORE_GAME, STORE_USER} from '#/common/StorageKeys';
import {MergeActionType} from '#/data/actionTypes';
import {GameKey, sectionGameKey} from '#/data/Enumerations';
import type {KidEntry, LoginData} from '#/data/types/account';
import type {GameState, UserState} from '#/data/types/store';
import {ApolloManager} from '#/managers/ApolloManager';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {post} from '#/service/HttpService';
import {PermissionService} from '#/service/PermissionService';
import {UserData} from '#/service/UserData';
import * as games from '#/state/actions/GameActions';
import {initUserInfo} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {restore} from '#/state/restore';

export const SEEDS = Number(process.env.SEEDS ?? 20);
export const SECTION = sectionGameKey(1, 1);
export const LEVEL = 7001;

/** What becomes of the phone's requests. */
const lines = {good: ['answered'], poor: ['answered', 'lost', 'unheard'], dead: ['lost']} as const;

const isSignedIn = () => store.getState().user.is_registered_user;
const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));

interface Options {
  /** Runs at each start of the app, before anybody is in. */
  onStart?(): unknown;
  /** There is a second phone, which the people take up now and then. */
  isPair?: boolean;
  /** The first one in has an account from the start. */
  isSignedUp?: boolean;
  /** Names the requests that reach the server. The others, most of them after a login, get an empty answer at once. */
  asks?: RegExp;
}

/**
 * One phone and many people, who come and go in an order that the seed draws. Only the test moves its clock, so a seed
 * goes the same way each time. `newPerson` makes the record in which a test notes what somebody does.
 */
export class DrawnPhone<Person> {
  random = new Random(0);
  line: keyof typeof lines = 'good';
  /** By code and kid. The server's code tells who somebody is, and a guest without one is nobody yet. */
  people = new Map<string, Person>();
  userIn: Person;

  private nobody: Person;
  /** What the phone has stored that is put aside, and its guest without a code. */
  private other: {items: Record<string, string>; nobody: Person};
  private readonly options = {port: 0, data: fs.mkdtempSync(path.join(os.tmpdir(), 'people-'))};
  private server!: Awaited<ReturnType<typeof startServer>>;
  /** What the server is working on. */
  private readonly asked = new Set<Promise<unknown>>();
  private readonly realFetch = window.fetch;
  /** Of this run of the app, on the phone's events. */
  private readonly listeners = new Set<EventListener>();

  constructor(
    private readonly newPerson: () => Person,
    private readonly more: Options = {},
  ) {
    this.userIn = this.nobody = newPerson();
    this.other = {items: {}, nobody: newPerson()};
    beforeAll(async () => {
      const listen = window.addEventListener.bind(window);
      const addEventListener = (type: string, listener: EventListener, options?: AddEventListenerOptions) => {
        if (type === 'device') this.listeners.add(listener);
        listen(type, listener, options);
      };
      Object.assign(window, {addEventListener});
      this.server = await startServer(this.options);
      jest.useFakeTimers({doNotFake: ['nextTick', 'queueMicrotask']});
      await this.start();
      // Libraries hold nothing of the app's and take long to load: all processes share them.
      for (const name of Object.keys(require.cache).filter(file => file.includes('node_modules'))) {
        const library = jest.requireActual(name);
        jest.doMock(name, () => library);
      }
    });
    afterAll(() => {
      this.server.stop();
      fs.rmSync(this.options.data, {recursive: true});
    });
  }

  // ───── Clock and network ─────

  /** Until only the clock can move anything. */
  private async settle() {
    do await new Promise(resolve => setImmediate(resolve));
    while (this.asked.size > 0);
  }
  /** Moves the clock until `work` has ended. */
  async finish<T>(work: Promise<T>) {
    const end = Promise.allSettled([work]);
    for (await this.settle(); !(await Promise.race([end, false])); await this.settle()) jest.advanceTimersToNextTimer();
    return work;
  }
  wait = (ms: number) => this.finish(pause(ms));

  /** One after the other: the server hears them in the order in which they were sent. */
  private ask(address: string, init?: RequestInit) {
    const answer = async (before: Promise<unknown>) => {
      await before;
      const reply = await this.realFetch(this.server.address + address, init);
      return new Response(await reply.text(), reply);
    };
    const answered = answer(Promise.allSettled(this.asked)).finally(() => this.asked.delete(answered));
    this.asked.add(answered);
    return answered;
  }

  private readonly phoneFetch: typeof fetch = async (address, init) => {
    if (!String(address).startsWith('http://server/')) throw new TypeError('This phone has no files');
    if (this.more.asks?.test(`${String(address)} ${String(init?.body)}`) === false) return Response.json({data: {}});
    const fate = this.random.pick(lines[this.line]);
    const [there = 0, back = 0] = [1, 2].map(() => this.random.pick([5, 500, 3000]));
    await pause(there);
    if (fate === 'lost') throw new TypeError('Network request failed');
    const reply = await this.ask(String(address).slice('http://server'.length), init);
    await pause(back);
    if (fate === 'unheard') throw new TypeError('Network request failed');
    return reply;
  };

  // ───── Who they are ─────

  private readonly look = () => {
    const {user_code, subid, is_registered_user} = store.getState().user;
    const id = `${user_code}_${subid}`;
    if (user_code && !this.people.has(id)) {
      this.people.set(id, is_registered_user ? this.newPerson() : this.nobody);
      if (!is_registered_user) this.nobody = this.newPerson();
    }
    this.userIn = user_code ? this.people.get(id)! : this.nobody;
  };

  private accounts() {
    const dir = `${this.options.data}/accounts`;
    return fs.readdirSync(dir).map((name): Account => JSON.parse(fs.readFileSync(`${dir}/${name}`, 'utf8')));
  }
  private accountIn = () => this.accounts().find(({user_code}) => user_code === store.getState().user.user_code);
  private phones = () => sortBy(this.accounts(), ['phone']).flatMap(({phone}) => phone ?? []);
  /** What the server has of whoever is in. */
  kidIn = (): Kid => this.accountIn()!.kids.find(({subid}) => subid === store.getState().user.subid)!;

  // ───── How they come and go ─────

  private async signIn(phone: string) {
    const {data} = await post<LoginData>('/geetest_onelogin', {token: `phone-${phone}`});
    if (data) await UserData.loginUser(data);
  }

  /** A new number makes an account of the guest who asks. A guest who gets no answer tries the same one again. */
  private async signUp() {
    // Nobody else is coming or leaving.
    await this.wait(60_000);
    if (!store.getState().user.user_token) await this.finish(PermissionService.getInstance().registerAsGuest());
    const phone = (!isSignedIn() && this.accountIn()?.phone) || String(this.accounts().length);
    const answered = Promise.allSettled([store.getState().user.user_token && this.signIn(phone)]);
    // A guest's answer may find somebody else in.
    if (isSignedIn()) await this.finish(answered);
  }

  /** Posts to the backend as the user who is in, bypassing the phone's simulated network. */
  async post<Reply>(address: string, body: object): Promise<Reply> {
    const headers = {'content-type': 'application/json', usertoken: store.getState().user.user_token ?? ''};
    const reply = await this.ask(address, {method: 'POST', headers, body: JSON.stringify(body)});
    return reply.json();
  }
  async query<Data>(query: string, variables?: object) {
    return (await this.post<{data: Data | null}>('/api/cn/graphql/v1', {query, variables})).data;
  }
  /** As the page with the kids shows them; there are always two. */
  private async kids(): Promise<KidEntry[]> {
    const form = '{characterList {user_token subid user_info {nickname child_grade level semester_id}}}';
    const list = (await this.query<{characterList: KidEntry[]}>(form))?.characterList ?? [];
    if (list.length !== 1) return list;
    await this.query('mutation {addCharacter(nickname: "B") {character {subid}}}');
    return this.kids();
  }
  private readonly switchKid = async () => {
    const list = isSignedIn() ? await this.kids() : [];
    if (list.length > 0) await UserData.switchKid(this.random.pick(list));
  };

  private readonly visits = [
    async () => this.phones().length > 0 && this.signIn(this.random.pick(this.phones())),
    this.switchKid,
    this.switchKid,
    () => UserData.logout(),
    () => PermissionService.getInstance().registerAsGuest(),
    // From now on the server refuses their token.
    async () => isSignedIn() && this.query('mutation {deleteToken {status}}'),
  ];

  // ───── A phone's life ─────

  /** The next write stores what a full phone has refused. */
  private makeRoom() {
    device.set({freeBytes: 1e9});
    storage.set('any', '');
  }
  /** Whatever is pending dies with the run of the app. */
  private async endRun() {
    this.makeRoom();
    // What has changed in the last frame would be lost.
    await this.wait(20);
    const now = Date.now();
    // The window stays, and would keep each run in memory by its listeners and clients.
    for (const listener of this.listeners) window.removeEventListener('device', listener);
    this.listeners.clear();
    Reflect.deleteProperty(window, Symbol.for('apollo.devtools'));
    jest.clearAllTimers();
    // It was set back.
    jest.setSystemTime(now);
  }

  /** Restarts the app. */
  private async start() {
    await this.endRun();
    jest.resetModules();
    window.fetch = this.phoneFetch;
    const {loadStorage}: typeof Phone = require('../../host/libraries/mmkv');
    await loadStorage();
    require('../managers');
    Config.NEW_SERVICE_DOMAIN = 'http://server/api/cn';
    Config.GRAPHQL_SERVICE_DOMAIN = 'http://server/api/cn/graphql/v1';
    jest.spyOn(GLOBAL.navigator, 'isReady').mockReturnValue(true);
    jest.spyOn(GLOBAL.navigator, 'resetRoot').mockImplementation();
    CocosPackageManager.getInstance().virtualGameKeyMap[SECTION] = GameKey.lessonSection;
    // With a course tree in the store, a login that loses the network fails half-way.
    const miniCourseTree = {root: {children: [{level_id: LEVEL}]}, levels: {}, courses: {}, lessons: {}};
    store.dispatch({type: MergeActionType.miniCourse, payload: {miniCourseTree}});

    store.subscribe(() => queueMicrotask(this.look));
    UserData.init();
    restore(STORE_USER, (user: UserState) => store.dispatch(initUserInfo(user)));
    restore(STORE_GAME, (game: GameState) => store.dispatch(games.initAllGameData(game)));
    await this.finish(Promise.resolve(this.more.onStart?.()));
    ApolloManager.getInstance();
    await this.finish(PermissionService.getInstance().loginGuest());
  }

  /** Puts this phone aside and takes up the other one, whose app starts. */
  async swap() {
    await this.endRun();
    const {items, nobody} = this.other;
    this.other = {items: {...localStorage}, nobody: this.nobody};
    this.userIn = this.nobody = nobody;
    localStorage.clear();
    Object.assign(localStorage, items);
    await this.start();
  }

  /** Makes it a new phone, with a server that knows nobody, and lets people do things in turn. */
  async live(seed: number, act: (time: number) => unknown) {
    await this.ask('/admin/reset', {method: 'POST'});
    localStorage.clear();
    this.random = new Random(seed);
    this.people = new Map();
    this.nobody = this.userIn = this.newPerson();
    this.other = {items: {}, nobody: this.newPerson()};
    await this.start();
    if (this.more.isSignedUp) await this.signUp();

    for (let time = 1; time <= 40; time++) {
      const happens = this.random.part();
      if (happens > 0.8 && happens < 0.9) device.set({freeBytes: happens < 0.86 ? 0 : 1e9});
      if (happens < 0.08) this.line = this.random.pick(['good', 'poor', 'poor', 'dead']);
      if (happens > 0.95) await this.signUp();
      if (happens > 0.99) await this.start();
      if (this.more.isPair && happens > 0.4 && happens < 0.44) await this.swap();
      void Promise.allSettled([happens < 0.3 ? this.random.pick(this.visits)() : act(time)]);
      await this.wait(this.random.pick([0, 100, 2000]));
    }
    this.line = 'good';
    this.makeRoom();
    await this.wait(60_000);
  }

  /** Lets everybody in once more, the guest last. Gives those who could not come. */
  async visitAll(check: () => Promise<void>) {
    const left = new Set(this.people.values());
    const checkIn = async () => {
      left.delete(this.userIn);
      await check();
    };
    for (const phone of this.phones()) {
      await this.finish(this.signIn(phone));
      for (const kid of await this.kids()) {
        if (kid.subid !== store.getState().user.subid) await this.finish(UserData.switchKid(kid));
        await checkIn();
      }
    }
    await this.finish(UserData.logout());
    await this.finish(PermissionService.getInstance().loginGuest());
    await checkIn();
    return [...left];
  }
}
