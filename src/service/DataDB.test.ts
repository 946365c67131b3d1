import type * as Phone from '../../host/libraries/mmkv';
import type * as Service from './DataDB';
import type * as Store from './ZorNativeModule';

/** Restarts the app with what is stored. */
async function restart() {
  jest.resetModules();
  jest.advanceTimersByTime(1000);
  const {loadStorage}: typeof Phone = require('../../host/libraries/mmkv');
  await loadStorage();
  const {DataDB}: typeof Service = require('./DataDB');
  const {ZorNativeModule}: typeof Store = require('./ZorNativeModule');
  DataDB.init();
  return {DataDB, ZorNativeModule};
}

beforeEach(async () => {
  jest.useFakeTimers({now: 0});
  (await restart()).ZorNativeModule.removeAllItems();
});
afterEach(() => jest.useRealTimers());

test('each user finds their own items again', async () => {
  let {DataDB} = await restart();
  expect([DataDB.currentGuestKey, DataDB.getCurrentUserKey()]).toEqual(['user_2000', 'user_2000']);

  DataDB.setUserItem('name', 'first guest');
  const isSameUser = DataDB.userStamp();
  DataDB.login(true, 1, 'parent');
  expect([DataDB.getUserItem('name'), isSameUser()]).toEqual(['first guest', true]);
  DataDB.login(false, 2, 'parent');
  expect([DataDB.getUserItem('name'), isSameUser()]).toEqual(['', false]);
  DataDB.setUserItem('name', 'second kid');

  ({DataDB} = await restart());
  expect(DataDB.getUserItem('name')).toBe('second kid');
  DataDB.logout('parent');
  expect(DataDB.getUserItem('name')).toBe('');
  DataDB.setUserItem('name', 'second guest');
  // The guest is already the current user, so this changes nothing.
  DataDB.logout('parent');

  const logins: [kid: number | undefined, account: string, name: string][] = [
    [1, 'parent', 'first guest'],
    [2, 'parent', 'second kid'],
    [undefined, 'parent', 'second kid'],
    [undefined, 'neighbour', ''],
  ];
  for (const [kid, account, name] of logins) {
    DataDB.login(false, kid, account);
    expect([kid, account, DataDB.getUserItem('name')]).toEqual([kid, account, name]);
  }
  // Signing in again takes nothing from the guest.
  DataDB.login(true, undefined, 'neighbour');
  DataDB.logout('neighbour');
  expect(DataDB.getUserItem('name')).toBe('second guest');
});

test('values come back as they were stored, at once and after a restart', async () => {
  const read = ({DataDB, ZorNativeModule}: Awaited<ReturnType<typeof restart>>) => [
    DataDB.getItem('number'),
    DataDB.getUserItemObj('record'),
    DataDB.getUserItemList('list'),
    DataDB.getItemObj('text'),
    DataDB.getItemObj('absent'),
    DataDB.getItemList('absent'),
    ZorNativeModule.contains('absent'),
  ];
  const run = await restart();
  run.DataDB.setItem('number', 5);
  run.DataDB.setUserItemObj('record', {a: 1});
  run.DataDB.setUserItemList('list', [1, 2]);
  run.DataDB.setItem('text', '{"b":2}');
  const values = ['5', {a: 1}, [1, 2], {b: 2}, {}, [], false];
  expect(read(run)).toEqual(values);
  expect(read(await restart())).toEqual(values);

  run.ZorNativeModule.setItem('broken', '{');
  const {DataDB} = await restart();
  expect(() => DataDB.getItemObj('broken')).toThrow(SyntaxError);
});

test('a wipe keeps the environment, and the first choice of the layout stays', async () => {
  const {DataDB, ZorNativeModule} = await restart();
  DataDB.checkHdMode();
  DataDB.checkHdMode(true);
  expect(DataDB.isHdMode()).toBe(false);

  DataDB.setItem('env_api_str_key', 'test_env');
  DataDB.removeAllItems();
  expect([DataDB.getItem('env_api_str_key'), ZorNativeModule.contains('is_hd_mode')]).toEqual(['test_env', false]);
  DataDB.checkHdMode(true);
  expect(DataDB.isHdMode()).toBe(true);

  const {device}: typeof import('../../host/libraries/device') = require('../../host/libraries/device');
  device.set({freeBytes: 0});
  DataDB.removeAllItems();
  expect(ZorNativeModule.contains('is_hd_mode')).toBe(false);
});
