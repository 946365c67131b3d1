import {noop} from 'es-toolkit';
import type * as Phone from '../../../host/libraries/mmkv';
import {OpenInstallModule} from '../../../modules/OpenInstallModule';
import {ThinkingDataModule} from '../../../modules/ThinkingDataModule';
import {storage} from '../../../common/storege';
import {STORE_APP_LEFT_DURATION, STORE_USER} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import type {LoginData, UserInfoRecord} from '#/data/types/account';
import type {UserState} from '#/data/types/store';
import {changeUserInfo, unsentUserInfo} from '#/flows/changeUserInfo';
import {ApolloManager} from '#/managers/ApolloManager';
import {revokeTokens} from '#/managers/ApolloManager/revokeTokens';
import {ParentTerminalManager} from '#/managers/ParentTerminalManager';
import {TaskManager} from '#/managers/TaskManager';
import {TimeLimitManager} from '#/managers/TimeLimitManager';
import '#/managers/PushMessageManager';
import {editKid} from '#/pages/add-kid/saveKid';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {PermissionService} from '#/service/PermissionService';
import {SoundService} from '#/service/SoundService';
import {UserData} from '#/service/UserData';
import {enterUserRecord} from '#/service/UserData/records';
import {changeLimitDurationItem, switchSound} from '#/state/actions/DevicesActions';
import {
  changeFirstOpenApp,
  changeGradeSemId,
  initUserInfo,
  resetUserInfo,
  updateUser,
} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {restore} from '#/state/restore';
import {connectBackend, postToBackend} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

// Imports are resolved at each use, so after a restart they belong to the new process.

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

const realFetch = window.fetch;
beforeEach(() => {
  // A login does not need the server.
  window.fetch = () => Promise.reject(new TypeError('Network request failed'));
  DataDB.removeAllItems();
  UserData.init();
  store.dispatch(resetUserInfo());
  store.dispatch(updateUser(guest));
});

test('the identity of the device is requested for some seconds, until it is available', async () => {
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

test("a login takes over the kid's data from the account", async () => {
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
    [
      {child_grade: null, semester_id: null, level: null},
      {grade_index: 0, grade_sem_id: '11_0'},
    ],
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

test('a login succeeds when every later request fails or stays silent', async () => {
  jest.useFakeTimers();
  for (const fetch of [() => Promise.reject(new TypeError('Network request failed')), () => new Promise<never>(noop)]) {
    window.fetch = fetch;
    const login = UserData.loginUser(kid({child_grade: 21}, String(fetch)));
    expect(store.getState().user).toMatchObject({user_code: String(fetch), grade_sem_id: '21_0'});
    await jest.advanceTimersByTimeAsync(10_000);
    await login;
  }
  jest.useRealTimers();
});

test('a guest of an older version keeps their level and semester at the start and after a sign-out', async () => {
  const old = {...guest, miniCourse: {currentLevelId: 5}, grade_sem_id: '51_1', first_open_app: true};
  const seen = () => {
    const {miniCourse, grade_sem_id, first_open_app} = store.getState().user;
    return [miniCourse?.currentLevelId, grade_sem_id, first_open_app];
  };
  store.dispatch(changeFirstOpenApp(false));
  DataDB.setUserItem(STORE_USER, JSON.stringify(old));
  enterUserRecord(UserData);
  expect(seen()).toEqual([7005, '51_0', false]);
  const key = DataDB.getCurrentUserKey();
  await UserData.loginUser(kid());
  DataDB.setItem(key + STORE_USER, JSON.stringify(old));
  await UserData.logout();
  expect(seen()).toEqual([7005, '51_0', false]);
});

test('a phone does not send a grade or level that was not chosen on it', async () => {
  window.fetch = realFetch;
  await connectBackend();
  const signIn = () => postToBackend<LoginData>('/geetest_onelogin', {token: 'phone-10000000001'});
  await UserData.loginUser((await signIn()).data!);
  await changeUserInfo({level: 7003, is_finish_guide: true});
  // Older versions have left this flag, and another phone has chosen a grade since.
  LocalStorageHelper.isGradeUnsent = true;
  await ApolloManager.getInstance().setUserInfo({child_grade: 41});
  await ParentTerminalManager.getInstance().asyncUserData();
  expect(store.getState().user.grade_sem_id).toBe('41_0');

  const {data} = await signIn();
  DataDB.removeAllItems();
  UserData.init();
  store.dispatch(resetUserInfo());
  await admin('next', {match: 'setUserInfo', http: 500});
  await UserData.loginUser(data!);
  expect(store.getState().user.miniCourse?.currentLevelId).toBe(7003);
  expect(unsentUserInfo().waiting).toBeUndefined();
});

test('after a sign-out, no token of the account is left on the phone once the server can be reached', async () => {
  window.fetch = realFetch;
  await connectBackend();
  const {data} = await postToBackend<LoginData>('/geetest_onelogin', {token: 'phone-10000000001'});
  await UserData.loginUser(data!);
  await ApolloManager.getInstance().addCharacter({nickname: 'Ben', child_grade: 21});
  await ParentTerminalManager.getInstance().asyncUserData();
  const {kids = []} = store.getState().user;
  await UserData.switchKid(kids.find(({subid}) => subid !== data!.subid)!);
  const tokens = [data!, ...kids].map(({user_token}) => user_token);
  const left = () => tokens.filter(token => Object.values({...localStorage}).some(text => text.includes(token)));
  const current = store.getState().user.user_token!;

  await admin('next', {match: 'deleteToken', lost: true});
  await UserData.logout();
  await finishIo();
  expect(left()).toEqual([current]);
  await admin('next', {match: 'deleteToken', code: 500});
  await revokeTokens();
  expect(left()).toEqual([current]);
  // The network changes during a request.
  const reply = holdReply('deleteToken');
  const lost = revokeTokens();
  await revokeTokens();
  expect(left()).toEqual([]);
  reply.release();
  await lost;
  ApolloManager.getInstance().resetClient(current);
  await expect(ApolloManager.getInstance().getUserBasicInfo()).rejects.toThrow('invalid token');
});

test("a kid of the maker's account moves to a known phone number with all data, and a sign-out leaves no token", async () => {
  window.fetch = realFetch;
  await connectBackend();
  const phone = '13800000001';
  const {data: parent} = await postToBackend<LoginData>('/geetest_onelogin', {token: `phone-${phone}`});
  const {data: byMaker} = await UserData.loginByLenovoOpenId('lenovo-1');
  await UserData.loginUser(byMaker);
  await frame();
  await ApolloManager.getInstance().setUserInfo({child_grade: 1});
  DataDB.setUserItem('result', 'unsent');
  await FunService.getInstance().sendCode({phone});
  const code = /\d{4}/.exec((await readInbox())[0]!.text)![0];
  const {data: bound} = await UserData.bindLenovoOpenId(phone, code);
  await UserData.loginUser(bound);
  await frame();
  expect(store.getState().user).toMatchObject({
    user_code: parent!.user_code,
    subid: 2,
    phone,
    is_registered_user: true,
  });
  expect(DataDB.getUserItem('result')).toBe('unsent');
  expect(await ApolloManager.getInstance().characterList()).toHaveLength(2);

  await UserData.logout();
  await finishIo();
  await frame();
  expect(Object.values({...localStorage}).filter(text => text.includes(byMaker.user_token))).toEqual([]);
  ApolloManager.getInstance().resetClient(byMaker.user_token);
  await expect(ApolloManager.getInstance().getUserBasicInfo()).rejects.toThrow('invalid token');
});

test('a login to another account deletes the tokens of the former one', async () => {
  window.fetch = realFetch;
  await connectBackend();
  const accounts = [];
  for (const token of ['phone-10000000001', 'phone-10000000002']) {
    accounts.push((await postToBackend<LoginData>('/geetest_onelogin', {token})).data!);
    await UserData.loginUser(accounts.at(-1)!);
    await frame();
  }
  const stored = Object.values({...localStorage}).join();
  expect(accounts.map(({user_token}) => stored.includes(user_token))).toEqual([false, true]);
});

test('time used by a sibling counts against the limit of a kid who is new on the phone', async () => {
  store.dispatch(changeLimitDurationItem({label: '', value: 20, timestamp: 9}));
  const used = {limitTime: 1200, leftTime: 100, leftPopupTime: 0, updateTimeStamp: Date.now()};
  DataDB.setItemObj(STORE_APP_LEFT_DURATION, used);
  await UserData.loginUser(kid());
  jest.spyOn(ApolloManager.getInstance(), 'getUserConfig').mockResolvedValueOnce({
    eye_care_time: 30,
    eye_care_time_update_timestamp: 5,
    game_daily_limit_time: -1,
    game_daily_limit_time_update_timestamp: 0,
  });
  await ParentTerminalManager.getInstance().asyncTimeLimitData();
  expect(TimeLimitManager.getInstance().appLeftDurationObj).toMatchObject({limitTime: 1800, leftTime: 700});
});

test('a grade chosen offline overrides the one on the server', async () => {
  window.fetch = realFetch;
  await connectBackend();
  const {data} = await postToBackend<LoginData>('/geetest_onelogin', {token: 'phone-10000000001'});
  await UserData.loginUser(data!);
  const grade = () => store.getState().user.grade_sem_id;
  const parents = ParentTerminalManager.getInstance();
  const choose = async (child_grade: number) => {
    await admin('next', {match: 'setUserInfo', http: 500});
    store.dispatch(changeGradeSemId(`${child_grade}_1`));
    await changeUserInfo({child_grade, semester_id: '1'});
  };
  await choose(31);
  await admin('next', {match: 'setUserInfo', http: 500});
  expect([await parents.asyncUserData(), grade()]).toEqual([true, '31_1']);
  expect([await parents.asyncUserData(), grade()]).toEqual([true, '31_1']);
  expect((await ApolloManager.getInstance().getUserBasicInfo())?.child_grade).toBe(31);

  await choose(41);
  await UserData.loginUser(data!);
  await finishIo();
  expect([grade(), unsentUserInfo().waiting]).toEqual(['41_1', undefined]);

  jest.spyOn(ApolloManager.getInstance(), 'getUserBasicInfo').mockResolvedValueOnce(JSON.parse('{}'));
  expect([await parents.asyncUserData(), DataDB.isGuest()]).toEqual([false, false]);
});

test('after the turn of a sibling each kid has their latest grade, semester, level and name, also offline', async () => {
  window.fetch = realFetch;
  await connectBackend();
  const {data} = await postToBackend<LoginData>('/geetest_onelogin', {token: 'phone-10000000001'});
  await UserData.loginUser(data!);
  const server = ApolloManager.getInstance();
  await server.setUserInfo({nickname: 'Ann', child_grade: 21, semester_id: '0', level: 7002});
  await server.addCharacter({nickname: 'Ben', child_grade: 21, level: 7002});
  await ParentTerminalManager.getInstance().asyncUserData();
  const switchTo = (name: string) =>
    UserData.switchKid(store.getState().user.kids!.find(({user_info}) => user_info.nickname === name)!);
  const choose = async (child_grade: number, level: number) => {
    store.dispatch(changeGradeSemId(`${child_grade}_1`));
    await changeUserInfo({child_grade, semester_id: '1', level});
  };
  const seen = () => {
    const {user_name, grade_sem_id, miniCourse} = store.getState().user;
    return [user_name, grade_sem_id, miniCourse?.currentLevelId];
  };

  await editKid(2, {nickname: 'Ben', gradeIndex: 2, child_grade: 31});
  await switchTo('Ben');
  await choose(31, 7002);
  await switchTo('Ann');
  await switchTo('Ben');
  expect(seen()).toEqual(['Ben', '31_1', 7002]);
  await switchTo('Ann');
  await choose(31, 7003);
  await server.setUserInfo({kidId: 2, nickname: 'Bea', child_grade: 41, level: 7004});
  await ParentTerminalManager.getInstance().asyncUserData();
  window.fetch = () => Promise.reject(new TypeError('Network request failed'));
  await switchTo('Bea');
  expect(seen()).toEqual(['Bea', '41_0', 7004]);
  void choose(51, 7005);
  await switchTo('Ann');
  expect(seen()).toEqual(['Ann', '31_1', 7003]);
  window.fetch = realFetch;
  await switchTo('Bea');
  expect(seen()).toEqual(['Bea', '51_0', 7005]);
  await finishIo();
  const levels = (await server.characterList())!.map(({user_info}) => user_info.level);
  expect(levels).toEqual([7003, 7005]);
});

test.each([
  {unsent: {child_grade: 31, semester_id: '1'}, next: '41_0'},
  {unsent: {level: 7003}, next: '51_0'},
])('after a parent has changed a sibling with unsent $unsent, the latest grade counts', async ({unsent, next}) => {
  window.fetch = realFetch;
  await connectBackend();
  const {data} = await postToBackend<LoginData>('/geetest_onelogin', {token: 'phone-10000000001'});
  await UserData.loginUser(data!);
  await ApolloManager.getInstance().addCharacter({nickname: 'Ben', child_grade: 21});
  await ParentTerminalManager.getInstance().asyncUserData();
  const [ann, ben] = store.getState().user.kids!;
  await UserData.switchKid(ben!);
  await admin('next', {match: 'setUserInfo', http: 500});
  await changeUserInfo(unsent);
  await UserData.switchKid(ann!);
  await editKid(2, {nickname: 'Ben', gradeIndex: 3, child_grade: 41});
  // The family's second device.
  if (!unsent.child_grade) await ApolloManager.getInstance().setUserInfo({kidId: 2, child_grade: 51, semester_id: '0'});
  await ParentTerminalManager.getInstance().asyncUserData();
  await UserData.switchKid(store.getState().user.kids![1]!);
  expect(store.getState().user.grade_sem_id).toBe(next);
});

test("a sign-out restores the guest's settings", async () => {
  store.dispatch(switchSound(false));
  await UserData.loginUser(kid());
  store.dispatch(switchSound(true));
  expect([await UserData.logout(), SoundService.getInstance().isSound()]).toEqual([true, false]);
  expect(store.getState().user).toMatchObject({...guest, is_registered_user: false});
  expect(await UserData.logout()).toBe(false);
});

test('a login rejects if the user has changed before its end', async () => {
  const leave = () => UserData.logout();
  TaskManager.getInstance().registerAsyncTask(TaskCond.UserLogin, leave);
  await expect(UserData.loginUser(kid())).rejects.toThrow('user_code_changed');
  TaskManager.getInstance().unregisterAllTask(leave);
});

test("an account created from the guest gets the guest's data, even if another user is current by then", async () => {
  const answer = {...kid({}, guest.user_code), is_account_existed: false};
  const texts = () => store.getState().user.favoriteTexts;
  store.dispatch(updateUser({favoriteTexts: ['a rhyme']}));
  await UserData.loginUser(kid());
  expect(texts()).toBeUndefined();
  await UserData.loginUser(answer);
  expect(texts()).toEqual(['a rhyme']);
  // Another guest is the current user when a second reply arrives.
  await UserData.logout();
  expect(texts()).toBeUndefined();
  await UserData.loginUser(answer);
  expect(texts()).toEqual(['a rhyme']);
});

test('after a kill at any moment of a login, the app finds the guest or the account, complete', async () => {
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
    const user = DataDB.isGuest() ? guest : kid();
    expect({life, ...store.getState().user}).toMatchObject({life, ...user});
    found.add(user.user_code);
  }
  expect([...found]).toEqual(['guest', 'parent']);
});
