import type {LoginData} from '#/data/types/account';
import {ApolloManager} from '#/managers/ApolloManager';
import {DataDB} from '#/service/DataDB';
import {UserData} from '#/service/UserData';
import {changeGameLimitDurationItem, changeLimitDurationItem} from '#/state/actions/devicesFields';
import {resetUserInfo, updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {connectBackend, postToBackend, setLanguage} from '#/testing';
import {ParentTerminalManager} from '.';

const parents = ParentTerminalManager.getInstance();
const server = ApolloManager.getInstance();

/** Logs in on a phone that has no data. */
async function enter() {
  DataDB.removeAllItems();
  UserData.init();
  store.dispatch(resetUserInfo());
  store.dispatch(changeLimitDurationItem(undefined));
  store.dispatch(changeGameLimitDurationItem(undefined));
  const {data} = await postToBackend<LoginData>('/geetest_onelogin', {token: 'phone-10000000001'});
  await UserData.loginUser(data!);
}
const profile = () => {
  const {user_name, grade_sem_id, miniCourse} = store.getState().user;
  return [user_name, grade_sem_id, miniCourse?.currentLevelId];
};

beforeEach(async () => {
  await connectBackend();
  await enter();
});

test.each(['zh', 'en'] as const)('what another phone has chosen for the kid arrives (%s)', async language => {
  setLanguage(language);
  await server.setUserInfo({nickname: 'Ann', child_grade: 31, semester_id: '1', level: 7003});
  await parents.asyncUserData();
  expect(profile()).toEqual(['Ann', '31_1', 7003]);

  // A name that was saved here after the request, and a kid who was added, are newer than the reply.
  const reply = holdReply('userInfo');
  const sync = parents.asyncUserData();
  await reply.asked;
  const {kids = []} = store.getState().user;
  store.dispatch(updateUser({user_name: 'Anna', kids: [...kids, ...kids]}));
  reply.release();
  await sync;
  expect([...profile(), store.getState().user.kids?.length]).toEqual(['Anna', '31_1', 7003, 2]);
});

test('the app may choose the last semester of preschool, until a parent chooses one', async () => {
  await server.setUserInfo({child_grade: 11, semester_id: '0'});
  store.dispatch(updateUser({grade_sem_id: '11_1'}));
  const sync = async () => {
    await parents.asyncUserData();
    return profile()[1];
  };
  expect(await sync()).toBe('11_1');
  await server.setUserInfo({semester_id: '1'});
  expect(await sync()).toBe('11_1');
  await server.setUserInfo({semester_id: '0'});
  expect(await sync()).toBe('11_0');
});

const limits = async () => {
  await finishIo();
  const {eye_care_time, game_daily_limit_time} = (await server.getUserConfig())!;
  return [eye_care_time, game_daily_limit_time];
};

test('a new limit replaces one that was set while the clock was ahead, also on another phone', async () => {
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 86_400_000);
  await parents.uploadUserConfig(20, 30);
  clock.mockRestore();
  await parents.uploadUserConfig(25, null);
  expect(await limits()).toEqual([25, 30]);
  await enter();
  await parents.asyncTimeLimitData();
  await parents.uploadUserConfig(null, 60);
  expect(await limits()).toEqual([25, 60]);
});

test('a phone that does not know the limits yet replaces only the one that is chosen on it', async () => {
  await server.setUserConfig(25, 1000, 60, 1000);
  await parents.uploadUserConfig(null, 15);
  expect(await limits()).toEqual([25, 15]);
});
