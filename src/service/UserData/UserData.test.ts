import type * as Phone from '../../../host/libraries/mmkv';
import {OpenInstallModule} from '../../../modules/OpenInstallModule';
import {ThinkingDataModule} from '../../../modules/ThinkingDataModule';
import {storage} from '../../../common/storege';
import {STORE_USER} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import type {LoginData, UserInfoRecord} from '#/data/types/account';
import type {UserState} from '#/data/types/store';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {PermissionService} from '#/service/PermissionService';
import {SoundService} from '#/service/SoundService';
import {UserData} from '#/service/UserData';
import {switchSound} from '#/state/actions/DevicesActions';
import {initUserInfo, resetUserInfo, updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {restore} from '#/state/restore';

// Imports are looked up at each use: after a restart they are the new process's.

const guest = {user_code: 'guest', user_token: 'guest token', subid: 1};
const kid = (user_info: Partial<UserInfoRecord> = {}, user_code = 'parent'): LoginData => ({
  user_code,
  user_token: `${user_code} token`,
  subid: 1,
  is_registered_user: true,
  user_info: {nickname: 'Mia', doduva_id: 1, ...user_info},
});
/** The store is written back in the frame after a change. */
async function frame() {
  await finishIo();
  await new Promise(requestAnimationFrame);
}

beforeEach(() => {
  // A login does not need the server.
  window.fetch = () => Promise.reject(new TypeError('Network request failed'));
  DataDB.removeAllItems();
  UserData.init();
  store.dispatch(resetUserInfo());
  store.dispatch(updateUser(guest));
});

test('the identity of the device is asked for until it is there, for some seconds', async () => {
  jest.useFakeTimers();
  const ask = jest.spyOn(ThinkingDataModule!, 'getDeviceId');
  const log = jest.spyOn(FunService.getInstance(), 'sendLog').mockResolvedValue();
  const cases = [
    [Infinity, undefined, 'error : count > 10'],
    [3, 'phone', 'warn : count is 3'],
  ] as const;
  for (const [failures, id, reason] of cases) {
    let left: number = failures;
    ask.mockImplementation(async () => {
      if (left-- > 0) throw new Error('not yet');
      return 'phone';
    });
    log.mockClear();
    await UserData.initIdentify();
    await jest.advanceTimersByTimeAsync(60_000);
    expect(UserData.getIdentify()).toBe(id);
    expect(log.mock.calls).toEqual([
      ['debug', {fail_reason: `sensors.getAnonymousIdPromise ${reason}`, time: expect.any(Number)}],
    ]);
  }
  expect(ask).toHaveBeenCalledTimes(12 + 4);
  jest.useRealTimers();
});

test('a login takes over what the account says of the kid', async () => {
  const cases: [UserInfoRecord | object, UserState][] = [
    [{}, {grade_index: 0, grade_sem_id: '11_0', age: 4, miniCourse: {currentLevelId: 7001}}],
    [
      {child_grade: 31, semester_id: '1', age: 0},
      {grade_index: 2, grade_sem_id: '31_1', age: 4},
    ],
    [
      {child_grade: 51, semester_id: '1', age: 9},
      {grade_index: 4, grade_sem_id: '51_0', age: 9},
    ],
    [{child_grade: 99}, {grade_index: 0, grade_sem_id: '99_0'}],
    [{level: 7}, {miniCourse: {currentLevelId: 7007}}],
    [{level: 7950}, {miniCourse: {currentLevelId: 7000}}],
  ];
  for (const [index, [info, user]] of cases.entries()) {
    await UserData.loginUser(kid(info, `parent ${index}`));
    expect(store.getState().user).toMatchObject(user);
  }
});

test('a new account is reported as a registration, and a known one is not', async () => {
  const report = jest.spyOn(OpenInstallModule!, 'reportRegister');
  await UserData.loginUser(kid());
  expect(report).toHaveBeenCalledTimes(0);
  await UserData.loginUser({...kid({}, 'new'), is_account_existed: false});
  await UserData.loginUser(kid({}, 'newer'), true);
  expect(report).toHaveBeenCalledTimes(2);
});

test('the guest comes back with the settings of before', async () => {
  store.dispatch(switchSound(false));
  await UserData.loginUser(kid());
  store.dispatch(switchSound(true));
  expect([await UserData.logout(), SoundService.getInstance().isSound()]).toEqual([true, false]);
  expect(store.getState().user).toMatchObject({...guest, is_registered_user: false});
  expect(await UserData.logout()).toBe(false);
});

test('a login fails when somebody else is in at its end', async () => {
  const leave = () => UserData.logout();
  TaskManager.getInstance().registerAsyncTask(TaskCond.UserLogin, leave);
  await expect(UserData.loginUser(kid())).rejects.toThrow('user_code_changed');
  TaskManager.getInstance().unregisterAllTask(leave);
});

test('the account that the server makes of the guest is theirs, whoever is in when it answers', async () => {
  const answer = {...kid({}, guest.user_code), is_account_existed: false};
  const texts = () => store.getState().user.favoriteTexts;
  store.dispatch(updateUser({favoriteTexts: ['a rhyme']}));
  await UserData.loginUser(kid());
  expect(texts()).toBeUndefined();
  await UserData.loginUser(answer);
  expect(texts()).toEqual(['a rhyme']);
  // Another guest is in, and a second answer comes late.
  await UserData.logout();
  expect(texts()).toBeUndefined();
  await UserData.loginUser(answer);
  expect(texts()).toEqual(['a rhyme']);
});

test('killed at any moment of a login, the app finds the guest or the account, whole', async () => {
  const found = new Set<string>();
  for (let life = 0, isOver = false; !isOver; life++) {
    DataDB.removeAllItems();
    UserData.init();
    store.dispatch(resetUserInfo());
    store.dispatch(updateUser(guest));
    await frame();

    let writes = 0;
    const {set} = storage;
    storage.set = (key, value) => writes++ >= life || set(key, value);
    void UserData.loginUser(kid());
    await frame();
    isOver = writes <= life;

    jest.resetModules();
    const {loadStorage}: typeof Phone = require('../../../host/libraries/mmkv');
    await loadStorage();
    UserData.init();
    restore(STORE_USER, (user: UserState) => store.dispatch(initUserInfo(user)));
    await PermissionService.getInstance().loginGuest();
    const {user_code, user_token} = DataDB.currentUserKey === DataDB.currentGuestKey ? guest : kid();
    expect({life, ...store.getState().user}).toMatchObject({life, user_code, user_token});
    found.add(user_code);
  }
  expect([...found]).toEqual(['guest', 'parent']);
});
