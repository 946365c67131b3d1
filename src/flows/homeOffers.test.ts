import {GLOBAL} from '#/common/Global';
import type {LessonStatus} from '#/data/types/course';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {DataDB} from '#/service/DataDB';
import {buildCourse, connectBackend, resetUser, setCourse, setProgress, settle, signInGuest} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {raiseHomeOffer} from './homeOffers';

const show = jest.spyOn(RootPopUpManager.getInstance(), 'showOpenFreeTrialReport').mockImplementation();
const offered = async () => {
  await raiseHomeOffer(() => true);
  return show.mock.calls.splice(0).flat();
};

test('the sign-in pays each of its seven days once, with outfits on two of them, and never again after that', async () => {
  await connectBackend();
  await admin('quiet', {quiet: false});
  const raised = jest.spyOn(RootPopUpManager.getInstance(), 'showSignRewardAnim').mockImplementation();
  const DAY = 86_400_000;
  const midday = new Date(2026, 2, 2, 12).getTime();
  const turnTo = async (day: number) => {
    jest.spyOn(Date, 'now').mockReturnValue(midday + day * DAY);
    await admin('clock', {set: midday + day * DAY});
  };
  await turnTo(0);
  await signInGuest();
  await settle();

  const days: unknown[] = [];
  for (let day = 1; day <= 9; day++) {
    await turnTo(day);
    // The status on the second phone is older than the sign-in on the first.
    for (const phone of ['first', 'second']) {
      GLOBAL.signUpData = {is_today_rewarded: false, reward_day: day - 1};
      DataDB.setUserItem('store_sign_last_popup_timestamp', '');
      LocalStorageHelper.homeOfferDays = {};
      await raiseHomeOffer(() => true);
      await settle();
      days.push(...raised.mock.calls.splice(0).map(([reward]) => [phone, reward.day]));
    }
  }
  expect(days).toEqual([1, 2, 3, 4, 5, 6, 7].map(day => ['first', day]));
  expect(await RewardSystemManager.getInstance().getCurCoins()).toBe(200 + 5 * 10);
  jest.mocked(Date.now).mockRestore();
});

test('the trial report is offered once all free lessons are graded, once a day until it was opened', async () => {
  resetUser();
  await setCourse(buildCourse());
  const grade = (second?: LessonStatus) => setProgress({10031: 'B-', ...(second && {10032: second})}, 7002);
  for (const ungraded of [undefined, 'history_completed'] as const) {
    await grade(ungraded);
    expect(await offered()).toEqual([]);
  }
  await grade('C');
  expect(await offered()).toEqual([{lessonIds: [10031, 10032]}]);
  expect(await offered()).toEqual([]);
  LocalStorageHelper.homeOfferDays = {};
  expect(await offered()).toHaveLength(1);
  LocalStorageHelper.homeOfferDays = {};
  LocalStorageHelper.viewedTrialReports = ['10031', '10031,10032'];
  expect(await offered()).toEqual([]);
});
