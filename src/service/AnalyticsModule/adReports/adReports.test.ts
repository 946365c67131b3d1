import {inspect} from 'node:util';
import {device} from '../../../../host/libraries/device';
import {settings} from '../../../../common/settings';
import {Config, Config_Release} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {connectBackend} from '#/testing';
import * as appsFlyer from '../appsFlyer';
import {encryptAes, encryptInfo, md5Text} from './ciphers';
import {uploadOppoLog} from './oppo';
import {reportRegister, uploadAppActive, uploadCriticalAction} from '.';

const {ads} = settings;
const realFetch = window.fetch;
/** Lines of the console. */
let printed: unknown[][];

beforeEach(async () => {
  printed = [];
  for (const level of ['log', 'warn'] as const) {
    jest.spyOn(console, level).mockImplementation((...line) => void printed.push(line));
  }
  const address = await connectBackend();
  for (const [name, platform] of Object.entries(ads)) platform.address = `${address}/ads/${name}`;
  Config_Release.zh.NEW_SERVICE_DOMAIN = `${address}/api/cn`;
  Config_Release.en.NEW_SERVICE_DOMAIN = `${address}/api/3.0`;
  device.set({platform: 'android', manufacturer: 'OPPO', oaid: 'given', network: 'wifi'});
});
afterEach(() => {
  window.fetch = realFetch;
  jest.restoreAllMocks();
  jest.useRealTimers();
});

/** The result of `report`, and the requests that it sent, oldest first, each with its answer. */
async function heard(report: () => Promise<unknown>) {
  const before = (await readLog()).requests.length;
  const result = await report();
  await finishIo();
  const {requests} = await readLog();
  const asked = requests.slice(0, requests.length - before).reverse();
  return {result, asked: asked.map(({path, answer}) => `${path.replace(/^\/(ads|api)\//, '')} ${answer}`)};
}

test('digests and ciphers match known values', () => {
  expect(md5Text('abc')).toBe('900150983cd24fb0d6963f7d28e17f72');
  const key = 'AAECAwQFBgcICQoLDA0ODw==';
  expect(encryptAes('0123456789abcdef', key)).toBe('KBVnqy9M8Nc9MZgiW4uDk5VPZPLk6G6e7oLSAhZoSJk=');
  expect(encryptInfo('abcd', 'AB')).toBe('ICAiJg==');
});

const first = '3.0/ad/distinct {"status_code":1}';
const again = '3.0/ad/distinct {"status_code":0}';
const noted = 'cn/ad/app_activation {"status_code":1}';
const xiaomi = 'xiaomi/global/log {"code":1,"msg":"ok"}';
const oppo = 'oppo/api/uploadActiveData {"ret":0,"msg":"ok"}';
const vivo = 'vivo/openapi/v1/advertiser/behavior/upload {"code":0,"msg":"ok"}';
const tencent = 'tencent/v1.3/user_actions/add {"code":0,"msg":"ok"}';
const once = (platform: string) => [[platform], [first, platform, noted], [platform], [again]];
const nobody = [[], [], [], []];

test.each<[channel: string, phone: Parameters<typeof device.set>[0], asked: string[][]]>([
  ['小米应用商店', {}, once(xiaomi)],
  [
    '小米应用商店',
    {network: 'cellular', oaid: 'empty'},
    [[xiaomi], [first, xiaomi, noted], [xiaomi], [first, xiaomi, noted]],
  ],
  ['小米应用商店', {platform: 'ios'}, nobody],
  ['OPPO应用商店', {}, once(oppo)],
  ['OPPO应用商店', {manufacturer: 'oppo'}, nobody],
  ['VIVO应用商店', {}, once(vivo)],
  ['VIVO应用商店', {oaid: 'failing'}, nobody],
  ['应用宝付费1', {}, [[tencent], [tencent], [tencent], [tencent]]],
  ['应用宝', {}, nobody],
  ['', {}, nobody],
])('an install from "%s" on %j reports to its own store only', async (channel, phone, asked) => {
  GLOBAL.downloadChannel = channel;
  device.set(phone);
  const reports = [reportRegister, uploadAppActive, uploadCriticalAction, uploadAppActive];
  for (const [i, report] of reports.entries()) {
    const {result, asked: now} = await heard(report);
    expect(now).toEqual(asked[i]);
    expect(result).toEqual(now.includes(xiaomi) ? {code: 1, msg: 'ok'} : undefined);
  }

  const told = inspect(printed, {depth: null, maxStringLength: null, maxArrayLength: null});
  const {xiaomi: keys, ...others} = ads;
  const secrets = [keys.conversions, others].flatMap(group =>
    Object.values(group).flatMap(({address: _, ...values}: Record<string, string>) => Object.values(values)),
  );
  for (const secret of secrets) expect(told).not.toContain(secret);
  expect(told.includes('重复oaid')).toBe(asked[3]![0] === again);
});

test.each<[string, typeof fetch]>([
  ['refuses', async () => new Response('{"code":400,"ret":400}')],
  ['answers garbage', async () => new Response('<p>?access_token=x</p>')],
  ['answers null', async () => new Response('null')],
  [
    'stays silent',
    (_, init) =>
      new Promise((_resolve, reject) => {
        init!.signal!.addEventListener('abort', () => reject(new Error('aborted')));
      }),
  ],
])('no report fails when a platform %s', async (_, answer) => {
  jest.useFakeTimers();
  for (const channel of ['小米应用商店', 'OPPO应用商店', 'VIVO应用商店', '应用宝付费']) {
    GLOBAL.downloadChannel = channel;
    window.fetch = (address, init) =>
      String(address).includes('/ad/') ? Promise.resolve(new Response('{"status_code":1}')) : answer(address, init);
    const done = jest.fn();
    void uploadAppActive().then(done);
    await jest.advanceTimersByTimeAsync(Config.TIMEOUT);
    expect(done).toHaveBeenCalledWith(undefined);
  }
  expect(inspect(printed)).not.toContain('access_token');
});

test('the English build also calls the attribution hook, on iOS too', async () => {
  const hook = jest.spyOn(appsFlyer, 'logEventToAppsFlyer');
  jest.replaceProperty(GLOBAL, 'shortLang', 'en');
  device.set({platform: 'ios'});
  await uploadCriticalAction();
  expect(hook.mock.calls).toEqual([['af_content_view', {af_revenue: 0}]]);
});

test('a report that names an ad needs its id', async () => {
  GLOBAL.downloadChannel = 'OPPO应用商店';
  await expect(uploadOppoLog({dataType: 8, ascribeType: 1})).rejects.toThrow('ascribeType为1是，需要填写adid');
  const {asked} = await heard(() => uploadOppoLog({dataType: 8, ascribeType: 1, adId: '1', customType: 2}));
  expect(asked).toEqual([oppo]);
});
