import {waitFor} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {BannerPosition} from '#/data/DataType';
import {TaskCond} from '#/data/EventNames';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {UserData} from '#/service/UserData';
import {forgetUser} from '#/service/userChange';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {connectBackend, pass, resetUser, signInGuest} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {ApolloManager} from './ApolloManager';
import {BannerManager} from './BannerManager';
import {OverlayManager} from './OverlayManager';
import {SignViewManager} from './SignViewManager';
import {TaskManager} from './TaskManager';

const banners = BannerManager.getInstance();
const signIn = SignViewManager.getInstance();
const DAY = 86_400_000;

let userCode: string;
const offer = (offers: object | string) => admin('kid', {user_code: userCode, set: {offers}});
const loadAll = () =>
  Promise.all([
    banners.initBanners(),
    banners.getBottomBanners(),
    OverlayManager.getInstance().init(),
    signIn.initSignUpStatus(),
  ]);
function held() {
  const {showingBottomBanner, overlayData} = store.getState().user;
  return {
    banners: banners.getBanners(BannerPosition.Game).map(({id}) => id),
    bottom: showingBottomBanner?.id,
    entries: overlayData?.map(({id}) => id),
  };
}
function changeUser() {
  forgetUser();
  DataDB.login(false, 1, `other ${Math.random()}`);
  resetUser();
}

beforeEach(async () => {
  jest.useRealTimers();
  await connectBackend();
  changeUser();
  userCode = (await signInGuest()).user_code;
  ApolloManager.getInstance().resetClient();
});

describe('banners and floating entries', () => {
  test('are replaced by each answer; a failure changes nothing', async () => {
    await offer('banners');
    await loadAll();
    await waitFor(() => expect(held()).toEqual({banners: [1001, 1002, 1003, 1006], bottom: 2001, entries: [3001]}));

    for (const match of ['bannerList', 'bottomBanner2', 'marketingAppEntry']) await admin('next', {match, http: 500});
    await loadAll();
    expect(held()).toEqual({banners: [1001, 1002, 1003, 1006], bottom: 2001, entries: [3001]});
    expect(LocalStorageHelper.bottomBanners).toHaveLength(1);

    await offer({banners: [null, {id: 1, position: 1}, {id: 2, position: 2}], entries: [null, 'text', {id: 3}]});
    await loadAll();
    await waitFor(() => expect(held()).toEqual({banners: [1], bottom: undefined, entries: [3]}));
    expect(banners.getBanners(BannerPosition.Game)).toMatchObject([{image: '', url: ''}]);
  });

  test.each([
    ['never', undefined, [1006]],
    ['23 hours ago', 23, [1006]],
    ['25 hours ago', 25, []],
  ])('the banner of the article that was opened %s', async (_, hours, ids) => {
    LocalStorageHelper.newbieHomeBannerArticleViewUnixMillisecond = hours ? Date.now() - (hours * DAY) / 24 : 0;
    await offer({banners: [{id: 1006, position: 1}]});
    await banners.initBanners();
    expect([held().banners, store.getState().util.banners.length]).toEqual([ids, 1]);
  });
});

test('the next user gets no data of the former one, neither stored nor from late replies', async () => {
  jest.useFakeTimers();
  await offer('banners');
  await loadAll();
  const replies = ['bannerList', 'bottomBanner2', 'marketingAppEntry', 'get_sign_in_data'].map(name => holdReply(name));
  const loads = loadAll();
  changeUser();
  for (const reply of replies) reply.release();
  await loads;
  await pass(200);
  expect([held(), GLOBAL.signUpData]).toEqual([{banners: [], bottom: undefined, entries: []}, undefined]);
});

describe('a guest gets their own banners and entries', () => {
  const offered = {banners: [1001, 1002, 1003, 1006], bottom: 2001, entries: [3001]};

  test('after a logout', async () => {
    await offer('banners');
    await UserData.handleLogoutData();
    await waitFor(() => expect(held()).toEqual(offered));
  });

  test('when the token comes only after the start', async () => {
    changeUser();
    const {data: guest} = await FunService.getInstance().registerGuest();
    await admin('kid', {user_code: guest!.user_code, set: {offers: 'banners'}});
    await UserData.loginGuest(guest!);
    await waitFor(() => expect(held()).toEqual(offered));
  });
});

test('a closed banner stays closed until a new user or the 12-hour task, and only failed requests are repeated', async () => {
  await offer('banners');
  await admin('next', {match: 'marketingAppEntry', http: 500});
  await UserData.syncRemoteData();
  await waitFor(() => expect(held()).toEqual({banners: [1001, 1002, 1003, 1006], bottom: 2001, entries: []}));

  const close = () => store.dispatch(updateUser({showingBottomBanner: undefined}));
  close();
  await UserData.syncRemoteData();
  await waitFor(() => expect(held().entries).toEqual([3001]));
  await finishIo();
  expect(held().bottom).toBeUndefined();

  await TaskManager.getInstance().sendTask(TaskCond.H12DailyTask);
  await waitFor(() => expect(held().bottom).toBe(2001));
  close();
  forgetUser();
  await UserData.syncRemoteData();
  await waitFor(() => expect(held().bottom).toBe(2001));
});

describe('sign-in', () => {
  const askBoth = async (manager = signIn) => [await manager.checkShowDailyPopup(), await manager.checkShowSign()];

  test.each([
    [undefined, [false, false]],
    [{is_today_rewarded: true, reward_day: 1}, [false, false]],
    [{is_today_rewarded: false, reward_day: 6}, [true, true]],
    [{is_today_rewarded: false, reward_day: 7}, [false, true]],
    [{is_today_rewarded: false, reward_day: null}, [false, true]],
  ])('with the status %j the popups are due as %j, and only a due one is marked as shown', async (status, answers) => {
    Object.assign(GLOBAL, {signUpData: status});
    expect(await askBoth()).toEqual(answers);
    GLOBAL.signUpData = {is_today_rewarded: false, reward_day: 0};
    expect(await askBoth()).toEqual(answers.map(answer => !answer));
  });

  test('each popup is due once a day of the device, also after a restart, and for each user', async () => {
    jest.useFakeTimers();
    const midnight = new Date(2026, 2, 3).getTime();
    const answers = [];
    for (const time of [midnight - 1, midnight, midnight + 1, midnight + DAY - 1, midnight - DAY]) {
      jest.setSystemTime(time);
      GLOBAL.signUpData = {is_today_rewarded: false, reward_day: 0};
      answers.push(await askBoth(new SignViewManager()));
    }
    changeUser();
    GLOBAL.signUpData = {is_today_rewarded: false, reward_day: 0};
    answers.push(await askBoth());
    expect(answers).toEqual([true, true, false, false, true, true].map(answer => [answer, answer]));
  });

  test('each popup shows once a day on a full phone too', async () => {
    GLOBAL.signUpData = {is_today_rewarded: false, reward_day: 0};
    const {freeBytes} = device.settings;
    device.set({freeBytes: 0});
    expect([await askBoth(), await askBoth()]).toEqual([
      [true, true],
      [false, false],
    ]);
    device.set({freeBytes});
  });

  test('the server counts each paid day once, on the day of its log', async () => {
    const payDay = (sign_in_day: number, client_timestamp: number) =>
      FunService.getInstance().syncLearningJourney([
        {rewards: [{id: 1, count: 10}], is_show: false, sign_in_day, client_timestamp},
      ]);
    const status = () => {
      signIn.resetSetting();
      return signIn.getSignUpStatus();
    };
    expect(await status()).toEqual({is_today_rewarded: true, reward_day: 0});

    await admin('quiet', {quiet: false});
    await admin('clock', {add_ms: 2 * DAY});
    const first = await payDay(1, Date.now());
    expect(await payDay(1, Date.now() + 1)).toEqual(first);
    expect(await status()).toEqual({is_today_rewarded: false, reward_day: 1});

    signIn.updateSignStatus();
    const updated = GLOBAL.signUpData;
    await payDay(2, Date.now() + 2 * DAY);
    expect([updated, await status()]).toEqual(Array(2).fill({is_today_rewarded: true, reward_day: 2}));
  });
});
