import {TaskCond} from '#/data/EventNames';
import '#/managers/appAlert';
import {ApolloManager} from '#/managers/ApolloManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {connectBackend, resetUser, setUser, signInGuest} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {notices} from './notices';
import {offers} from './offers';

const manager = ApolloManager.getInstance();
const user = () => store.getState().user;

beforeEach(async () => {
  resetUser();
  await connectBackend();
  await signInGuest();
  manager.resetClient();
});

const message = [expect.objectContaining({extensions: {code: 1102}})];
const forms = {
  rejects: 'rejects',
  code: {error: {message, code: 1102}},
  errors: {error: {message}},
  noData: {},
  empty: {myTabGiftList: {gift_list: []}},
};
type Name = keyof typeof notices | keyof typeof offers;
const table: Record<Name, [failure: keyof typeof forms, ...args: unknown[]]> = {
  pushMessageList: ['code'],
  viewPushMessage: ['rejects', 1],
  appAlert: ['rejects'],
  setAppAlert: ['rejects', 'is_discover'],
  ukResearchInfo: ['errors'],
  wecomFollowUsInfo: ['rejects'],
  wecomFollowUsUrl: ['rejects'],
  bindOffiaccountQrCode: ['rejects'],
  getTeammateNotification: ['rejects', 5],
  getSpecifiedPopup: ['code', 1],
  getPopupList: ['rejects'],
  getBannerList: ['code'],
  bottomBanner2: ['noData'],
  marketingAppEntry: ['noData'],
  viewBottomBanner2: ['rejects', 1],
  tapBottomBanner: ['rejects', 1],
  showEncouragePopup: ['errors'],
  setEncouragePopup: ['errors', 0],
  getDressList: ['code'],
  buyDress: ['code', 1001],
  getTasks: ['code'],
  receiveTaskReward: ['code', 'a"b\\\n){coins}'],
  giftList: ['empty'],
  userGetAllBadges: ['rejects'],
  badgeClaim: ['rejects', 1],
  setBadgePoped: ['rejects', 1],
  marketingChallengeLeaderboard: ['rejects', 'coin'],
  marketingChallengeToggleLike: ['rejects', 'coin', 'abc'],
  campaignItem: ['rejects', 'coin'],
  setCampaignItem: ['rejects', 'coin', 'receive_reward'],
};

test('the server accepts each operation, and each returns failures in its own form', async () => {
  for (const [name, [failure, ...args]] of Object.entries(table)) {
    const run = (): Promise<unknown> => Reflect.apply(manager[name as Name], manager, args).catch(() => 'rejects');
    expect([name, await run()]).not.toEqual([name, forms[failure]]);
    const [last] = (await readLog()).requests;
    expect([name, last?.answer]).toEqual([name, expect.stringMatching(/^{"data":/)]);
    await admin('next', {match: '/graphql/', code: 1102});
    expect([name, await run()]).toEqual([name, forms[failure]]);
  }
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
