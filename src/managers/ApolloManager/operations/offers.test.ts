import {TaskCond} from '#/data/EventNames';
import '#/managers/appAlert';
import {ApolloManager} from '#/managers/ApolloManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {connectBackend, resetUser, setUser, signInGuest} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

const manager = ApolloManager.getInstance();
const user = () => store.getState().user;

beforeEach(async () => {
  resetUser();
  await connectBackend();
  await signInGuest();
  manager.resetClient();
});

test("the home fetches the kid's flags; a failure keeps them, and the next user gets no late reply", async () => {
  const flags = () => [user().showDiscoverRedDot, user().is_show_extend_course_guide].map(Boolean);
  const isTourDue = () => user().showMallTourGuide;
  const enterHome = () => TaskManager.getInstance().sendTask(TaskCond.HomePageEnter);
  const {user_code} = user();
  await admin('kid', {user_code, set: {alerts: {is_discover: true, is_show_extend_course_guide: true}}});
  await enterHome().then(finishIo);
  expect(flags()).toEqual([true, true]);
  await manager.setAppAlert('is_discover');
  await admin('next', {match: 'appAlert', http: 500});
  await enterHome().then(finishIo);
  expect(flags()).toEqual([true, true]);
  await enterHome().then(finishIo);
  expect([flags(), isTourDue()]).toEqual([[false, true], true]);

  // Once seen, the mall tour does not become due again.
  LocalStorageHelper.isFinishGuideV7 = true;
  setUser({showMallTourGuide: false});
  await enterHome().then(finishIo);
  expect([flags(), isTourDue()]).toEqual([[false, true], false]);

  await admin('kid', {user_code, set: {alerts: {is_discover: true}}});
  const reply = holdReply('appAlert');
  await enterHome();
  DataDB.login(false, 1, 'other');
  setUser({is_show_extend_course_guide: false});
  reply.release();
  await finishIo();
  expect(flags()).toEqual([false, false]);
});

test.each([
  [[], undefined, undefined],
  [[{status: 1}], undefined, true],
  [[{status: 1}], false, false],
])('gift orders %j change the red dot from %s to %s', async (gift_list, before, after) => {
  jest.spyOn(window, 'fetch').mockResolvedValueOnce(Response.json({data: {myTabGiftList: {gift_list}}}));
  setUser({showNumberSenseRedDot: before});
  await manager.giftList();
  expect(user().showNumberSenseRedDot).toBe(after);
});
