import {setImmediate} from 'node:timers';
import {sortBy} from 'es-toolkit';
import {DeviceEventEmitter} from 'react-native';
import {device} from '../../host/libraries/device';
import type * as Phone from '../../host/libraries/mmkv';
import {storage} from '../../common/storege';
import type {Kid} from '../../backend/store';
import {Random} from '../../content/questions/Random';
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

/** Possible results of the phone's requests, by quality of the connection. */
const lines = {
  good: ['answered'],
  poor: ['answered', 'answered', 'lost', 'unheard', 'silent', 'doubled', 'busy', 'failed', 'spoilt'],
  dead: ['lost'],
} as const;

/** The reply of a gateway that the server does not answer, or not in time. */
const badGateway = () => new Response('<html></html>', {status: 502});

const isSignedIn = () => store.getState().user.is_registered_user;
const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));

interface Options {
  /** Runs at each start of the app, before the first login. */
  onStart?(): unknown;
  /** Adds a second phone, which the users switch to now and then. */
  isPair?: boolean;
  /** The first user has an account from the start. */
  isSignedUp?: boolean;
  /** Matches the requests that reach the server. The others, most of them after a login, get an empty reply at once. */
  asks?: RegExp;
}

/**
 * Simulates a phone with many users, who log in and out in a random order. Only the test advances the clock, so the
 * same seed gives the same run. `newPerson` creates the record in which a test notes a user's actions.
 */
export class RandomPhone<Person> {
  random = new Random(0);
  line: keyof typeof lines = 'good';
  /** By user code and kid. The server assigns the code; a guest without one has no entry yet. */
  people = new Map<string, Person>();
  userIn: Person;

  private nobody: Person;
  /** The other phone's storage, and the record of its guest without a code. */
  private other: {items: Record<string, string>; nobody: Person};
  private readonly server = createBackend();
  /** Requests that the server is processing. */
  private readonly asked = new Set<Promise<unknown>>();
  /** Removes the listeners of this run of the app. */
  private readonly removals: (() => void)[] = [];

  constructor(
    private readonly newPerson: () => Person,
    private readonly more: Options = {},
  ) {
    this.userIn = this.nobody = newPerson();
    this.other = {items: {}, nobody: newPerson()};
    beforeAll(async () => {
      const listen = window.addEventListener.bind(window);
      const addEventListener = (...input: Parameters<typeof listen>) => {
        this.removals.push(() => window.removeEventListener(...input));
        listen(...input);
      };
      Object.assign(window, {addEventListener});
      jest.useFakeTimers({doNotFake: ['nextTick', 'queueMicrotask']});
      // The time since boot also advances during a sleep.
      Object.defineProperty(device, 'elapsed', {get: () => Date.now()});
      await this.start();
      // Libraries hold no state of the app and take long to load, so all runs of the app share them.
      for (const name of Object.keys(require.cache).filter(file => file.includes('node_modules'))) {
        const library = jest.requireActual(name);
        jest.doMock(name, () => library);
      }
    });
    afterAll(() => this.server.stop());
  }

  // ───── Clock and network ─────

  /** Waits until only timers are pending. */
  private async settle() {
    do await new Promise(resolve => setImmediate(resolve));
    while (this.asked.size > 0);
  }
  /** Advances the clock until `work` has ended. */
  async finish<T>(work: Promise<T>) {
    const end = Promise.allSettled([work]);
    for (await this.settle(); !(await Promise.race([end, false])); await this.settle()) jest.advanceTimersToNextTimer();
    return work;
  }
  wait = (ms: number) => this.finish(pause(ms));

  /** Sends requests one after the other, so that the server receives them in order. */
  protected ask(address: string, init?: RequestInit) {
    const answer = async (before: Promise<unknown>) => {
      await before;
      return this.server.fetch(address, init);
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
    if (fate === 'failed') return badGateway();
    // The server has too many requests.
    if (fate === 'busy') void this.post('/admin/next', {match: '/', code: 1301});
    // The connection broke, and the phone's system has sent the request once more.
    if (fate === 'doubled') await this.ask(String(address).slice('http://server'.length), init);
    const reply = await this.ask(String(address).slice('http://server'.length), init);
    await pause(back);
    if (fate === 'spoilt') return badGateway();
    if (fate === 'unheard') throw new TypeError('Network request failed');
    if (fate === 'silent') {
      // The network was cut in the meantime.
      init?.signal?.throwIfAborted();
      return new Promise((_, reject) => {
        const end = () => reject(new TypeError('Aborted'));
        init?.signal?.addEventListener('abort', end);
        this.removals.push(() => init?.signal?.removeEventListener('abort', end));
      });
    }
    return reply;
  };

  // ───── Users ─────

  private readonly look = () => {
    const {user_code, subid, is_registered_user} = store.getState().user;
    const id = `${user_code}_${subid}`;
    if (user_code && !this.people.has(id)) {
      this.people.set(id, is_registered_user ? this.newPerson() : this.nobody);
      if (!is_registered_user) this.nobody = this.newPerson();
    }
    this.userIn = user_code ? this.people.get(id)! : this.nobody;
  };

  private accountIn = () =>
    this.server.readAccounts().find(({user_code}) => user_code === store.getState().user.user_code);
  protected phones = () => sortBy(this.server.readAccounts(), ['phone']).flatMap(({phone}) => phone ?? []);
  /** The server's record of the current kid. */
  kidIn = (): Kid => this.accountIn()!.kids.find(({subid}) => subid === store.getState().user.subid)!;

  // ───── Logins and sign-outs ─────

  protected async signIn(phone: string) {
    const {data} = await post<LoginData>('/geetest_onelogin', {token: `phone-${phone}`});
    if (data) await UserData.loginUser(data);
  }

  /**
   * A new phone number turns the current guest into an account. A guest who got no reply tries the same number again.
   */
  protected async signUp() {
    // By then, no other login or sign-out is running.
    await this.wait(60_000);
    if (!store.getState().user.user_token) await this.finish(PermissionService.getInstance().registerAsGuest());
    const phone = (!isSignedIn() && this.accountIn()?.phone) || String(this.server.readAccounts().length);
    const answered = Promise.allSettled([store.getState().user.user_token && this.signIn(phone)]);
    // A guest's login isn't awaited, so another user may log in before its reply.
    if (isSignedIn()) await this.finish(answered);
  }

  /** Posts to the backend as the current user, bypassing the phone's simulated network. */
  async post<Reply>(address: string, body: object): Promise<Reply> {
    const headers = {'content-type': 'application/json', usertoken: store.getState().user.user_token ?? ''};
    const reply = await this.ask(address, {method: 'POST', headers, body: JSON.stringify(body)});
    return reply.json();
  }
  async query<Data>(query: string, variables?: object) {
    return (await this.post<{data: Data | null}>('/api/cn/graphql/v1', {query, variables})).data;
  }
  /** The account's kids, as the page with the kids shows them. A second kid is added if there is only one. */
  protected async kids(): Promise<KidEntry[]> {
    const form = '{characterList {user_token subid user_info {nickname child_grade level semester_id}}}';
    const list = (await this.query<{characterList: KidEntry[]}>(form))?.characterList ?? [];
    if (list.length !== 1) return list;
    await this.query('mutation {addCharacter(nickname: "B") {character {subid}}}');
    return this.kids();
  }
  protected readonly switchKid = async () => {
    const list = isSignedIn() ? await this.kids() : [];
    if (list.length > 0) await UserData.switchKid(this.random.pick(list));
  };

  private readonly visits = [
    async () => this.phones().length > 0 && this.signIn(this.random.pick(this.phones())),
    this.switchKid,
    this.switchKid,
    () => UserData.logout(),
    () => PermissionService.getInstance().registerAsGuest(),
    // The server refuses the user's token from now on.
    async () => isSignedIn() && this.query('mutation {deleteToken {status}}'),
  ];

  // ───── Phone and runs of the app ─────

  /** Frees space. The write then also stores the values that the full phone has refused. */
  private makeRoom() {
    device.set({freeBytes: 1e9});
    storage.set('any', '');
  }
  /** The phone sleeps for ten hours: its clock advances, but timers don't run. */
  protected sleep() {
    device.set({appState: 'background'});
    jest.setSystemTime(Date.now() + 10 * 3_600_000);
    device.set({appState: 'active'});
  }
  /** Ends the run of the app, and drops everything that is pending. */
  protected async endRun() {
    this.makeRoom();
    // Otherwise changes of the last frame would be lost.
    await this.wait(20);
    const now = Date.now();
    // The window and the libraries persist between runs. Their listeners and clients would keep each run in memory.
    for (const remove of this.removals.splice(0)) remove();
    Reflect.deleteProperty(window, Symbol.for('apollo.devtools'));
    DeviceEventEmitter.removeAllListeners();
    jest.clearAllTimers();
    // `clearAllTimers` has reset the clock.
    jest.setSystemTime(now);
  }

  /** Restarts the app. */
  protected async start() {
    await this.endRun();
    jest.resetModules();
    window.fetch = this.phoneFetch;
    const {loadStorage}: typeof Phone = require('../../host/libraries/mmkv');
    await loadStorage();
    require('../managers');
    Config.NEW_SERVICE_DOMAIN = 'http://server/api/cn';
    Config.GRAPHQL_SERVICE_DOMAIN = 'http://server/api/cn/graphql/v1';
    // Not as spies, which Jest would keep.
    Object.assign(GLOBAL.navigator, {isReady: () => true, resetRoot: () => {}});
    CocosPackageManager.getInstance().virtualGameKeyMap[SECTION] = GameKey.lessonSection;
    // With a course tree in the store, a login without network fails half-way.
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

  /** Switches to the other phone, and starts its app. */
  async swap() {
    await this.endRun();
    const {items, nobody} = this.other;
    this.other = {items: {...localStorage}, nobody: this.nobody};
    this.userIn = this.nobody = nobody;
    localStorage.clear();
    Object.assign(localStorage, items);
    await this.start();
  }

  /** Resets phones and server, and starts the app. */
  protected async begin(seed: number) {
    // Otherwise the previous run would add its user to `people`.
    await this.endRun();
    await this.ask('/admin/reset', {method: 'POST'});
    localStorage.clear();
    this.random = new Random(seed);
    this.people = new Map();
    this.nobody = this.userIn = this.newPerson();
    this.other = {items: {}, nobody: this.newPerson()};
    await this.start();
  }
  /** Ends with a good connection, and everything sent. */
  protected async rest() {
    this.line = 'good';
    this.makeRoom();
    // A request without a reply times out after a minute, and the requests that wait for it are sent after that.
    await this.wait(130_000);
  }

  /** Resets phone and server, then lets random users log in, act and sign out. */
  async live(seed: number, act: (time: number) => unknown) {
    await this.begin(seed);
    if (this.more.isSignedUp) await this.signUp();

    for (let time = 1; time <= 40; time++) {
      const happens = this.random.part();
      if (happens > 0.8 && happens < 0.9) device.set({freeBytes: happens < 0.86 ? 0 : 1e9});
      if (happens < 0.08) this.line = this.random.pick(['good', 'poor', 'poor', 'dead']);
      if (happens > 0.9 && happens < 0.91) this.sleep();
      if (happens > 0.95) await this.signUp();
      if (happens > 0.99) await this.start();
      if (this.more.isPair && happens > 0.4 && happens < 0.44) await this.swap();
      void Promise.allSettled([happens < 0.3 ? this.random.pick(this.visits)() : act(time)]);
      await this.wait(this.random.pick([0, 100, 2000]));
    }
    await this.rest();
  }

  /** Logs in each user once more, the guest last, and calls `check`. Returns the users who could not log in. */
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
