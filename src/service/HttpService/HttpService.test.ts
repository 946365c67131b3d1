import {inspect} from 'node:util';
import blob from 'react-native-blob-util';
import {readNetwork} from '../../../common/network';
import {device} from '../../../host/libraries/device';
import {Config} from '#/common/Config';
import {ErrorCodes} from '#/common/ErrorCodes';
import {GLOBAL} from '#/common/Global';
import {APP_LAUNCH_COUNT} from '#/common/StorageKeys';
import {MergeActionType} from '#/data/actionTypes';
import {TaskCond} from '#/data/EventNames';
import '#/flows/networkState';
import {AppSwitchManager} from '#/managers/AppSwitchManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {get, post, uploadFile} from '.';

const realFetch = window.fetch;
const signIn = (user_token: string) => store.dispatch({type: MergeActionType.user, payload: {user_token}});
const printed: unknown[][] = [];
let sent: {address: string; body: Record<string, unknown>}[];
let address: string;

beforeAll(async () => {
  address = await startBackend();
  // Android's first answer is "unknown".
  await readNetwork();
});
beforeEach(async () => {
  for (const level of ['log', 'debug', 'warn', 'error'] as const) {
    jest.spyOn(console, level).mockImplementation((...line) => void printed.push(line));
  }
  await admin('reset');
  Config.NEW_SERVICE_DOMAIN = `${address}/api/cn`;
  DataDB.removeAllItems();
  signIn('');
  sent = [];
  window.fetch = (input, init) => {
    sent.push({address: String(input), body: JSON.parse(String(init?.body ?? '{}'))});
    return realFetch(input, init);
  };
});
afterEach(() => jest.restoreAllMocks());

test('the token is added to the address once', async () => {
  const cases = [
    ['', '/a', '/a'],
    ['t+/=', '/a', '/a?&user_token=t%2B%2F%3D'],
    ['t', '/a?b=1', '/a?b=1&user_token=t'],
    ['t', '/a?user_token=own&b=1', '/a?user_token=own&b=1'],
    ['t', `${address}/test-api/a`, `${address}/test-api/a?&user_token=t`],
  ] as const;
  for (const [token, path, expected] of cases) {
    signIn(token);
    await post(path);
    expect(sent.at(-1)!.address).toBe(expected.startsWith('http') ? expected : Config.NEW_SERVICE_DOMAIN + expected);
  }
});

test("the caller's fields override the common ones, unless they are undefined", async () => {
  GLOBAL.downloadChannel = 'store';
  await post('/a', {download_channel: undefined, lang: 'en-us', list: [{a: 1}]});
  expect(sent[0]!.body).toMatchObject({
    ...{download_channel: 'store', lang: 'en-us', list: [{a: 1}], platform: 'android', ResolutionMode: 'default'},
    ...{miniCourseTreeVersion: '', appLaunchCount: 0},
  });
  DataDB.setItem(APP_LAUNCH_COUNT, 3);
  await post('/a');
  expect(sent[1]!.body).toMatchObject({lang: 'zh-cn', appLaunchCount: 3});
});

/** Log lines come after the reply. */
const settle = () => new Promise(resolve => setTimeout(resolve));
/** The events and log lines since the last call, without what differs from run to run. */
const heard = async () => {
  await settle();
  return device.events.splice(0).map(({properties}) => {
    const {status, query_name, fields, result, fail_reason} = properties as Record<string, string>;
    if (fail_reason) return fail_reason.replaceAll(address, '');
    const outcome = result!.replace(/,"statusText.*\}/, '…}').replace(/timeOffset: \d+$/, 'later');
    return `${status} ${query_name!.replace(address, '')} ${fields} ${outcome}`;
  });
};

test('each outcome of a request has its own reply and diagnostics', async () => {
  AppSwitchManager.getInstance().setAppSwitchConfig({http_analyze_switch: 'on'});
  const report = jest.spyOn(EnvManager.getInstance(), 'reportNetStatus');
  const refusal = {error: {code: '1202', msg: ErrorCodes[1202], message: ErrorCodes[1202]}};
  const success = (reply: object) =>
    `success /api/cn/ios_idfa {"idfa":"x"} Success, res: ${JSON.stringify(reply)}, later`;
  const failure = (reason: string) => `failure /api/cn/ios_idfa {"idfa":"x"} err: ${reason}, later`;
  const line = (reason: string) =>
    `Http Request Error :\nurl : /api/cn/ios_idfa,\nerrMsg : ${reason},\nnetType : wifi,\nisConnected : true`;
  const lost = 'Request reject(TypeError: fetch failed)';
  const page = () => new Response('<p>', {status: 299});
  const broken = `SyntaxError: Unexpected token '<', "<p>" is not valid JSON`;

  const cases: [trouble: object | typeof page, reply: object, net: string[], told: string[]][] = [
    [{}, {error: 0, data: 'ok'}, ['succ'], [success({error: 0, data: 'ok'})]],
    [{code: 1202}, refusal, ['succ'], [success(refusal)]],
    [{http: 503}, {}, ['fail'], [failure('{"status":503…}'), failure('{}'), line('Error: Not 2xx response')]],
    [{lost: true}, {}, [], [failure(`"${lost}"`), line(lost)]],
    [page, {}, ['succ'], [failure('{}'), line(broken)]],
    [() => new Response('null'), {}, ['succ'], [success({})]],
  ];
  for (const [trouble, reply, net, told] of cases) {
    if (typeof trouble === 'function') window.fetch = async () => trouble();
    else await admin('next', {match: '/ios_idfa', ...trouble});
    await heard();
    report.mockClear();
    expect(await post('/ios_idfa', {idfa: 'x'})).toEqual(reply);
    expect(report.mock.calls.flat()).toEqual(net);
    expect(await heard()).toEqual(told);
  }
});

test('a request without an answer is aborted after eight seconds', async () => {
  await admin('next', {match: '/ios_idfa', silent: true});
  await heard();
  jest.useFakeTimers();
  const done = jest.fn();
  const request = post('/ios_idfa').then(done);
  await jest.advanceTimersByTimeAsync(Config.TIMEOUT - 1);
  expect(done).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  jest.useRealTimers();
  await request;
  expect(done).toHaveBeenCalledWith({});
  expect(await heard()).toEqual([expect.stringContaining('errMsg : Request Timeout,')]);
});

test('diagnostics contain no tokens, login codes or upload signatures', async () => {
  AppSwitchManager.getInstance().setAppSwitchConfig({http_analyze_switch: 'on'});
  jest.spyOn(EnvManager.getInstance(), 'isOpenNetworkDebug').mockReturnValue(true);
  const {data: guest} = await post<{user_token: string}>('/register_guest');
  signIn(guest!.user_token);
  const {data: upload} = await post<Record<string, string>>('/get_user_oss_upload_token');
  await post('/code_login', {phone: '10000000001', code: '4711'});
  await admin('next', {match: '/ios_idfa', http: 500});
  await post(`/ios_idfa?user_token=${guest!.user_token}&a=1`);
  await settle();

  const told = inspect([printed, device.events, device.log], {
    depth: null,
    maxStringLength: null,
    maxArrayLength: null,
  });
  expect(told).toContain('/api/cn/ios_idfa?a=1');
  expect(told).toContain('fetch success:');
  for (const secret of [guest!.user_token, upload!.policy, upload!.signature, '4711']) {
    expect(told).not.toContain(secret);
  }
});

test('the parameters of a GET request are not encoded', async () => {
  await get(`${address}/log/logstores/log_web/track?v=1`, {event: 'a%20b', n: 2});
  await get(`${address}/api/cn/health`);
  expect(sent.map(({address: to}) => to.replace(address, ''))).toEqual([
    '/log/logstores/log_web/track?v=1&event=a%20b&n=2',
    '/api/cn/health',
  ]);
});

test('an upload resolves with the answer of the storage', async () => {
  await blob.fs.writeFile('/data/a.png', 'a');
  const answers: [body: string, expected: unknown][] = [
    ['{"data":{"a":1}}', {a: 1}],
    ['{"data":0}', {data: 0}],
    ['stored', 'stored'],
    ['', ''],
  ];
  for (const [body, expected] of answers) {
    window.fetch = async () => new Response(body);
    expect(await uploadFile(address, '/data/a.png', 'a.png', {})).toEqual(expected);
  }
});

test('the network state is followed until the home screen is left', async () => {
  signIn('t');
  const tasks = TaskManager.getInstance();
  const switchTo = (network: 'wifi' | 'cellular' | 'none') => {
    device.set({network});
    return GLOBAL.networkState;
  };
  expect(switchTo('none')).toEqual({isConnected: true, type: 'wifi'});
  await tasks.sendTask(TaskCond.HomePageEnter);
  expect(GLOBAL.networkState).toEqual({isConnected: false, type: 'none'});
  await tasks.sendTask(TaskCond.HomePageEnter);
  expect(switchTo('cellular')).toEqual({isConnected: true, type: 'cellular'});
  await tasks.sendTask(TaskCond.HomePageExit);
  expect(switchTo('wifi')).toEqual({isConnected: true, type: 'cellular'});
});
