import {device} from '../../host/libraries/device';
import {STORE_USER_EXP_GROUPS} from '#/common/StorageKeys';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {connectBackend, signInGuest} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {UserExpGroupManager} from './UserExpGroupManager';

/** How often the server was asked for the groups. */
const queries = async () => {
  const {requests} = await readLog();
  return requests.filter(({fields}) => fields.includes('userGroup')).length;
};
/** The properties that are added to every event. */
const lasting = () => {
  AnalyticsModule.track('next');
  return device.events.at(-1)!.properties;
};

beforeAll(async () => {
  await connectBackend();
  DataDB.init();
  // On iOS, events are sent at once.
  device.set({platform: 'ios'});
});

test('without a token the stored groups are used, and no request is sent', async () => {
  DataDB.setItemList(STORE_USER_EXP_GROUPS, [
    {exp_name: 'login_wall', group: 'login_wall/wall', log_name: 'exp1'},
    {exp_name: 'beginner_question', group: 'beginner_question/select_skill_pin'},
  ]);
  const manager = new UserExpGroupManager();
  await manager.initUserExpGroups();
  expect(manager.hasLoginWallSync()).toBe(true);
  expect(manager.checkBeginnerQuestionSync('beginner_question/select_skill')).toBe(false);
  expect(manager.checkV8HomeStyleSync()).toBe(false);
  expect(manager.getIsUserExpGroupListPulled()).toBe(false);
  expect(await queries()).toBe(0);
  expect(lasting()).not.toHaveProperty('exp1');
});

test('the start does not wait for a late reply, which is applied when it arrives', async () => {
  await signInGuest();
  DataDB.setItemList(STORE_USER_EXP_GROUPS, []);
  const late = holdReply('userGroup');

  const manager = new UserExpGroupManager();
  jest.useFakeTimers();
  const start = manager.initUserExpGroups();
  await jest.advanceTimersByTimeAsync(500);
  await start;
  jest.useRealTimers();
  expect(await manager.getUserExpGroups()).toEqual([]);
  await late.asked;
  const asking = manager.getUserExpGroups(true, {location: 'new'});
  late.release();
  const groups = await asking;
  expect(await queries()).toBe(2);
  expect(groups.length).toBeGreaterThan(0);
  expect(manager.getIsUserExpGroupListPulled()).toBe(true);
  expect(DataDB.getItemList(STORE_USER_EXP_GROUPS)).toEqual(groups);
  expect(lasting()).toHaveProperty('exp_2');
});

test('a refused request changes nothing', async () => {
  await admin('next', {match: 'userGroup', code: 1000});
  const manager = new UserExpGroupManager();
  expect(await manager.getUserExpGroups(true)).toEqual([]);
  expect(manager._isFetching).toBe(false);
  expect(DataDB.getItemList(STORE_USER_EXP_GROUPS)).not.toEqual([]);
});

test('the group picked on the phone is kept, but overridden by the server groups in reports', async () => {
  const manager = new UserExpGroupManager();
  manager._userExpGroups = [];
  LocalStorageHelper.localUserExpGroups = [{exp_name: 'old', group: 'old/A'}];
  const random = jest.spyOn(Math, 'random').mockReturnValue(0.5);
  const drawn = [{exp_name: 'login_lunch_9_9_0_20250625', group: 'login_lunch_9_9_0_20250625/A', log_name: 'exp_2'}];
  expect(manager.getClientUserExpGroupsSync()).toEqual(drawn);
  random.mockReturnValue(0.9);
  expect(manager.getClientUserExpGroupsSync()).toEqual(drawn);
  expect(manager.checkNewLoginLunchExpGroup20250625Sync()).toBe(false);

  AnalyticsModule.set_super_properties({exp39: 'former/A', exp911: 'normal'});
  manager.setSensorExpSuperProperty([
    ...drawn,
    {exp_name: 'a', group: 'a/1', log_name: 'exp_2'},
    {exp_name: 'b', group: 'b/1'},
  ]);
  const {exp_2, exp39, exp911} = lasting();
  expect([exp_2, exp39, exp911]).toEqual(['a/1', undefined, 'normal']);
});
