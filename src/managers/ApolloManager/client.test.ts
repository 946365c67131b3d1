import {inspect} from 'node:util';
import {parse} from 'graphql';
import {device} from '../../../host/libraries/device';
import {Config} from '#/common/Config';
import {ErrorCodes} from '#/common/ErrorCodes';
import {GLOBAL} from '#/common/Global';
import {STORE_DEVICES} from '#/common/StorageKeys';
import {MergeActionType} from '#/data/actionTypes';
import '#/flows/reactions';
import {EnvManager} from '#/managers/env/EnvManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {updateGameInfo} from '#/state/actions/GameActions';
import {store} from '#/state/DataStore';
import {ApolloManager} from './index';

const QUERY = parse('{userData(game_key_list: []) {data}}');
const updateUser = (payload: object) => store.dispatch({type: MergeActionType.user, payload});
/** Failed requests that were reported to the analytics service since the last call. */
const failures = () =>
  device.events.splice(0).flatMap(({eventName, properties}) => {
    const {status, result} = properties as {status?: string; result?: string};
    return eventName === 'debug' && status === 'failure' ? [result!.replace(/timeOffset: \d+/, 'after a while')] : [];
  });

const realFetch = window.fetch;
let sent: Record<string, string>[] = [];
let printed: unknown[][] = [];
let address: string;
let manager: ReturnType<typeof ApolloManager.getInstance>;

async function post(path: string, body: object = {}) {
  const init = {method: 'POST', headers: {'content-type': 'application/json'}, body: JSON.stringify(body)};
  return (await realFetch(address + path, init)).json();
}
const register = async () => (await post('/api/cn/register_guest')).data;

beforeAll(async () => {
  address = await startBackend();
  jest.spyOn(EnvManager.getInstance(), 'isUnlockNetwork').mockReturnValue(true);
  for (const level of ['log', 'debug', 'warn', 'error'] as const) {
    jest.spyOn(console, level).mockImplementation((...line) => void printed.push(line));
  }
});
beforeEach(async () => {
  await admin('reset');
  Config.GRAPHQL_SERVICE_DOMAIN = `${address}/api/cn/graphql/v1`;
  window.fetch = (input, init) => {
    sent.push(init?.headers as Record<string, string>);
    return realFetch(input, init);
  };
  DataDB.removeAllItems();
  DataDB.init();
  store.dispatch({type: 'reset_user_info'});
  manager = ApolloManager.getInstance();
  manager.resetClient();
  sent = [];
  printed = [];
  failures();
});

test('each request identifies the user, the app and the device', async () => {
  const time = jest.spyOn(EnvManager.getInstance(), 'getAppTime');
  const cases: [user: object, channel: string, now: number, headers: object][] = [
    [{user_token: 'first'}, '', 5499, {usertoken: 'first', downloadchannel: '\\u', devtimestamp: '5'}],
    [{grade_11_index: 2}, 'ab', 5500, {downloadchannel: '\\u0061\\u0062', devtimestamp: '6'}],
    [{grade_index: 3, user_token: 'second'}, '', 0, {usertoken: 'second'}],
  ];
  for (const [user, channel, now, headers] of cases) {
    updateUser(user);
    GLOBAL.downloadChannel = channel;
    time.mockReturnValue(now);
    await manager.client.query({query: QUERY}).catch(() => {});
    expect(sent.at(-1)).toMatchObject({...headers, platform: 'android', applang: 'zh', resolutionmode: 'default'});
  }
  expect(sent.map(headers => headers['child-grade-extend'])).toEqual([undefined, '11_0_2', '41_0_2']);
  time.mockRestore();
});

const readClock = () => manager.client.query({query: parse('{appResource {app_switch}}')});

test('the server time of a reply sets the clock, unless it is unreadable', async () => {
  const day = 86_400_000;
  await admin('clock', {add_ms: day});
  await readClock();
  // Two servers in a row have added the header.
  window.fetch = async (input, init) => {
    const reply = await realFetch(input, init);
    const headers = new Headers(reply.headers);
    headers.append('x-timestamp', '1');
    return new Response(reply.body, {headers});
  };
  await readClock();
  expect(EnvManager.getInstance().getAppTime() - Date.now()).toBeGreaterThan(day - 10_000);
});

test.each([
  {what: 'sleeps', days: 2},
  {what: 'gets another date from the network', days: 0},
])('the time is right after a request during which the phone $what', async ({days}) => {
  const day = 86_400_000;
  await readClock();
  const {elapsed} = device;
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now');
  const sinceBoot = jest.spyOn(device, 'elapsed', 'get');
  window.fetch = async (input, init) => {
    const reply = await realFetch(input, init);
    clock.mockReturnValue(now + 2 * day);
    sinceBoot.mockReturnValue(elapsed + days * day);
    return reply;
  };
  await readClock();
  await finishIo();
  const time = EnvManager.getInstance().getAppTime();
  clock.mockRestore();
  sinceBoot.mockRestore();
  expect(Math.abs(time - now - days * day)).toBeLessThan(10_000);
});

test('a failing request is sent four times with the same headers, and reported once', async () => {
  updateUser({user_token: (await register()).user_token, grade_index: 1});
  await admin('next', {match: 'userData', http: 503, times: 7});
  const began = Date.now();
  const query = manager.clientWithRetry.query({query: QUERY});
  updateUser({user_token: 'other', grade_index: 2});
  await expect(query).rejects.toThrow('503');
  expect(Date.now() - began).toBeGreaterThanOrEqual(295);
  await finishIo();
  expect(failures()).toEqual([`NetworkError, statusCode: 503, after a while, url: ${Config.GRAPHQL_SERVICE_DOMAIN}`]);
  expect(sent.map(headers => headers['child-grade-extend'])).toEqual(['21_0_0', '31_0_0', '31_0_0', '31_0_0']);
  expect(new Set(sent.map(({usertoken, devtimestamp}) => usertoken! + devtimestamp)).size).toBe(1);

  updateUser({user_token: sent[0]!.usertoken});
  expect((await manager.clientWithRetry.query({query: QUERY})).data).toMatchObject({userData: {data: {}}});
});

test('a refused token switches the device back to its guest, unless it belongs to a former user', async () => {
  const open = jest.spyOn(GLOBAL.navigator, 'resetRoot').mockImplementation();
  jest.spyOn(GLOBAL.navigator, 'isReady').mockReturnValue(true);
  const [guest, parent] = [await register(), await register()];
  updateUser({...guest, user_token: 'old'});
  const late = manager.client.query({query: QUERY});
  updateUser({...guest, user_name: 'guest'});
  store.dispatch(updateGameInfo({count: {}}));

  DataDB.login(false, undefined, parent.user_code);
  updateUser({...parent, is_registered_user: true});
  manager.resetClient(parent.user_token);
  // Unreadable stored data must not prevent the return to the guest.
  DataDB.setItem(DataDB.currentGuestKey + STORE_DEVICES, '{"half');
  await expect(late).rejects.toThrow('invalid token');
  expect(store.getState().user.user_token).toBe(parent.user_token);

  await admin('next', {match: 'userData', code: 1202, times: 2});
  await Promise.allSettled([
    manager.client.query({query: QUERY}),
    manager.client.query({query: QUERY, variables: {a: 1}}),
  ]);
  await finishIo();
  expect(open.mock.calls).toEqual([[{index: 0, routes: [{name: 'LoginLaunch'}]}]]);
  expect(DataDB.getCurrentUserKey()).toBe(DataDB.currentGuestKey);
  expect(store.getState()).toMatchObject({user: {...guest, user_name: 'guest'}, game: {gameData: {count: {}}}});
  await manager.client.query({query: QUERY});
  expect(sent.at(-1)?.usertoken).toBe(guest.user_token);

  await admin('next', {match: 'userData', code: 1201});
  await expect(manager.client.query({query: QUERY})).rejects.toThrow(ErrorCodes[1201]);
  expect(open).toHaveBeenCalledTimes(1);
});

test('the result, the reports and the log lines of commonQuery for each kind of reply', async () => {
  const refused = {errors: [{message: 'expired token', code: 1202}]};
  const url = 'url: ';
  const cases: [reply: () => Response | Promise<Response>, value: unknown, reports: string[], lines: string[]][] = [
    [() => Response.json({data: {userData: {data: 5}}}), {data: 5}, [], []],
    [
      () => Response.json({data: {userData: null}}),
      undefined,
      [],
      ["Error in commonQuery: Expected field 'userData' not found in response data"],
    ],
    [
      () => Response.json(refused),
      undefined,
      ['GraphQLErrors, message: expired token, after a while'],
      ['GraphQL Error: expired token', 'Error in commonQuery: expired token'],
    ],
    // A reply with data is not reported as a failure, even if it has errors.
    [
      () => Response.json({data: {userData: null}, ...refused}),
      undefined,
      [],
      ['GraphQL Error: expired token', 'Error in commonQuery: expired token'],
    ],
    [
      () => Response.json(refused, {status: 401}),
      undefined,
      ['GraphQLErrors, message: expired token, after a while', `NetworkError, statusCode: 401, after a while, ${url}`],
      [
        'Network Error: Response not successful: Received status code 401',
        'Error in commonQuery: Response not successful: Received status code 401',
      ],
    ],
    [
      () => Promise.reject(new TypeError('Network request failed')),
      undefined,
      [`NetworkError, statusCode: , after a while, ${url}`],
      ['Network Error: Network request failed', 'Error in commonQuery: Network request failed'],
    ],
  ];
  const invalid = jest.spyOn(manager, 'handleInvalidToken').mockResolvedValue();
  for (const [reply, value, reports, lines] of cases) {
    window.fetch = async () => reply();
    printed = [];
    expect(await manager.commonQuery({query: QUERY, field: 'userData'})).toEqual(value);
    expect(failures()).toEqual(reports);
    const logged = printed.filter(([id]) => String(id).startsWith('[id:'));
    expect(logged.map(([, ...line]) => line.join(' '))).toEqual(lines);
  }
  expect(invalid).toHaveBeenCalledTimes(3);
});

test('no token, password or code is printed or reported', async () => {
  jest.spyOn(EnvManager.getInstance(), 'isOpenNetworkDebug').mockReturnValue(true);
  Config.NEW_SERVICE_DOMAIN = `${address}/api/cn`;
  const {data: guest} = await FunService.getInstance().registerGuest();
  updateUser(guest!);

  const created = await manager.loginEmail('a@example.test', 'red_fox', true);
  const again = await manager.loginEmail('a@example.test', 'red_fox', false);
  const tokens = [created, again].map(({data}) => data!.loginEmail!.user!.user_token);
  expect(await manager.loginEmail('a@example.test', 'redfox', false)).toMatchObject({error: {code: 1208}});
  await admin('next', {match: 'deleteUserAccountPhone', http: 503});
  await expect(manager.deleteUserAccountPhone('10000000001', '471147')).rejects.toThrow('503');
  // Games can send any mutation, and all of it is logged.
  await manager
    .mutateGraphQL('mutation ($password: String!) {loginEmail(email: "", password: $password) {user {user_token}}}', {
      password: 'red_fox',
    })
    .catch(() => {});

  const everything = {depth: null, maxStringLength: null, maxArrayLength: null};
  const told = inspect([printed, device.events, device.log], everything);
  expect(told).toContain('email: a@example.test password: *** is_register: true');
  // An encrypted password, which is enough to log in for two hours.
  expect(told).not.toMatch(/[\w+/]{170}=/);
  for (const secret of [guest!.user_token, ...tokens, 'red_fox', 'redfox', '471147'])
    expect(told).not.toContain(secret);
});
