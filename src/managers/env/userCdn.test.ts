import {settings} from '../../../common/settings';
import {Update} from '../../../common/update';
import {Config} from '#/common/Config';
import {STORE_CDN_OPTION, STORE_USER, STORE_USER_CHANGED_CDN_OPTION} from '#/common/Constants';
import {DataDB} from '#/service/DataDB';
import {connectBackend} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {EnvManager} from './EnvManager';

const {cdn} = settings;

async function start() {
  new EnvManager()._change_cdn_url();
  await finishIo();
  return [DataDB.getItem(STORE_CDN_OPTION), Config.CDN_URL];
}

beforeEach(async () => {
  await connectBackend();
  DataDB.removeAllItems();
  DataDB.init();
  DataDB.setUserItem(STORE_USER, '{"user_code": "kid"}');
});

test.each([
  ["the user's own choice stays", 'douyin', true, {value: 'ali'}, ['douyin', cdn.douyin]],
  ['a forced setting replaces it', 'douyin', true, {value: 'ali', force: true}, ['ali', cdn.ali]],
  ['a chosen "default" gives way', 'default', true, {value: 'ali'}, ['ali', cdn.ali]],
  ["the server's former choice gives way", 'douyin', false, {value: 'ali'}, ['ali', cdn.ali]],
  ['an unknown value is stored and means the default', 'ali', false, {value: 'new'}, ['new', cdn.default]],
  ['an entry for another user changes nothing', 'douyin', false, {key: 'other', value: 'ali'}, ['douyin', cdn.douyin]],
])('%s', async (_, local, isOwn, setting, expected) => {
  DataDB.setItem(STORE_CDN_OPTION, local);
  DataDB.setItem(STORE_USER_CHANGED_CDN_OPTION, isOwn);
  await admin('cdn', {key: 'kid', ...setting});
  expect(await start()).toEqual(expected);
});

test("the user's entry wins over the device's, and that over the log id's", async () => {
  LocalStorageHelper.deviceIdentify = 'device';
  jest.spyOn(Update, 'getClientLogId').mockReturnValue('log id');
  for (const [key, value] of [
    ['log id', 'none'],
    ['device', 'douyin'],
    ['kid', 'ali'],
  ]) {
    await admin('cdn', {key, value});
    expect((await start())[0]).toBe(value);
  }
});

test('nothing changes without a stored user, after a failed request, or after a change of user', async () => {
  await admin('cdn', {key: 'kid', value: 'ali'});
  await admin('next', {match: 'get_app_resource', http: 500});
  expect(await start()).toEqual(['', cdn.default]);

  const reply = holdReply('get_app_resource');
  await start();
  DataDB.login(false, 1, 'another account');
  reply.release();
  await finishIo();
  const asked = async () => (await readLog()).requests.filter(({path}) => path.endsWith('get_app_resource')).length;
  expect(await start()).toEqual(['', cdn.default]);
  expect(await asked()).toBe(2);
});

test('an unreadable user record leaves the local choice, and the start goes on', async () => {
  DataDB.setItem(STORE_CDN_OPTION, 'douyin');
  DataDB.setUserItem(STORE_USER, '{"user_code": ');
  expect(await start()).toEqual(['douyin', cdn.douyin]);
});
