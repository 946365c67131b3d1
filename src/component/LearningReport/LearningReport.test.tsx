/*
 * Runs the learning report inside the real overlay host, with the camera, the device and the
 * backend under the test's control. Each test opens reports through the manager, as the app does,
 * and then looks at the texts on screen, the coin balance and the calls that were made. The shares
 * go the whole way: press the button, choose the chat app, leave the app and come back, since the
 * reward is paid on the return.
 */
import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {camera} from '../../../host/libraries/viewShot';
import {OverFullScreen} from '#/component/OverFullScreen';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {LearningReportManager} from '#/managers/LearningReportManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {WeChatService} from '#/service/WeChatService';
import {
  connectBackend,
  loadPractice,
  playSets,
  pressBack,
  renderView,
  setLanguage,
  settle,
  signInGuest,
} from '#/testing';
import {overRateOf, reportOf} from './rules';

/**
 * The setup plays the first two sections and leaves the third without answers, so that it has no
 * report.
 */
const [FIRST, SECOND, UNPLAYED] = [210101, 210102, 210103];
const coins = () => StoreManager.getInstance().getCurCoins() ?? 0;
/**
 * The heading is both in the report and in the poster beside it, so a query for a single element
 * would throw.
 */
const has = (text: string) => screen.queryAllByText(text).length > 0;
const isOpen = () => has(Strings.learning_finish_exercise);

async function show(sectionId: number) {
  await act(async () => LearningReportManager.getInstance().show(sectionId));
  await settle();
}
const press = async (text: string) => {
  fireEvent.click(await screen.findByText(text));
  await settle();
};
/** Chooses a chat app in the share sheet, and returns from it to the app. */
async function shareAndReturn(meanwhile?: () => Promise<unknown>) {
  await press('微信好友');
  // Runs while the share is still pending, so a test can change the report or the user before the
  // return.
  await meanwhile?.();
  // Two separate steps, because the return is a change from background to active.
  await act(async () => device.set({appState: 'background'}));
  await act(async () => device.set({appState: 'active'}));
  await settle();
}

beforeEach(async () => {
  setLanguage('zh');
  await connectBackend();
  DataDB.removeAllItems();
  await signInGuest();
  await loadPractice();
  await ShareManager.getInstance().init();
  await WeChatService.getInstance().init();
  await RewardSystemManager.getInstance().getCurCoins();
  device.set({network: 'wifi', weChat: true, platform: 'android'});
  playSets(FIRST, [3, 3]);
  playSets(SECOND, [1]);
  await renderView(<OverFullScreen />);
});

test('the first share of each section pays coins, and they count for the shared section', async () => {
  const captured: string[] = [];
  // Recording the text shows which view was captured: the line about more skills is in the poster
  // but not in the report on screen.
  jest.spyOn(camera, 'draw').mockImplementation(async poster => {
    captured.push(poster.textContent);
    return new Blob(['png']);
  });
  const upload = jest.spyOn(FunService.getInstance(), 'syncUserActionLog');
  // Later checks compare with this balance, so the coins that the guest starts with don't matter.
  const before = coins();

  await show(FIRST);
  await press(Strings.learning_report_share_text1);
  expect(captured).toEqual([expect.stringContaining(Strings.learning_report_more_skills)]);
  await shareAndReturn();
  expect([coins() - before, has(Strings.learning_report_reward)]).toEqual([10, true]);
  expect(upload.mock.calls[0]).toMatchObject([[{module_name: 'fun_practice', reward_item: {node_id: FIRST}}]]);
  // The first back press closes just the reward popup and leaves the report open.
  await pressBack();
  expect([isOpen(), has(Strings.learning_report_reward)]).toEqual([true, false]);
  await press(Strings.learning_report_share_text2);
  await shareAndReturn();
  // The total is still 10, because the second share of the same section pays nothing.
  expect([coins() - before, has(Strings.learning_report_reward)]).toEqual([10, false]);

  await show(SECOND);
  await press(Strings.learning_report_share_text1);
  // The other report opens while the share of SECOND is pending. The coins still go to SECOND,
  // which raises the total from 10 to 20, but no popup appears over the report of FIRST.
  await shareAndReturn(() => show(FIRST));
  expect([coins() - before, has(Strings.learning_report_reward)]).toEqual([20, false]);
  await show(SECOND);
  expect(has(Strings.learning_report_share_text2)).toBe(true);
});

test('a share pays no coins if the user has changed before it ends', async () => {
  jest.spyOn(camera, 'draw').mockResolvedValue(new Blob(['png']));
  await show(FIRST);
  await press(Strings.learning_report_share_text1);
  const pay = jest.spyOn(RewardSystemManager.getInstance(), 'syncUserActionLog');
  // The login happens before the return, so the callback finds another user and stops before
  // paying.
  await shareAndReturn(async () => DataDB.login(false, 7, 'somebody else'));
  expect(pay).not.toHaveBeenCalled();
});

test('a share sheet that is still loading does not open after its report has closed', async () => {
  jest.spyOn(camera, 'draw').mockResolvedValue(new Blob(['png']));
  const reply = holdReply('recentStudyData');
  await show(FIRST);
  fireEvent.click(screen.getByText(Strings.learning_report_share_text1));
  await reply.asked;
  // Closing drops the share that still waits for its data, so the late reply must not bring up the
  // sheet.
  await pressBack();
  reply.release();
  await settle();
  expect([isOpen(), has(Strings.share_to)]).toEqual([false, false]);
});

test('only a section with answers has a report, which takes the back key while it is open', async () => {
  // Stands for the screen below. It is registered before any report opens, and React Native asks
  // the newest listener first, so an open report gets the key before it.
  const pressed = jest.fn(() => true);
  const {BackHandler} = jest.requireActual<typeof import('react-native')>('react-native');
  const page = BackHandler.addEventListener('hardwareBackPress', pressed);
  // Neither id has a report, so both back presses reach the page and the count becomes 2.
  for (const id of [7, UNPLAYED]) {
    await show(id);
    await pressBack();
  }
  expect([isOpen(), pressed.mock.calls.length]).toEqual([false, 2]);
  await show(FIRST);
  expect(isOpen()).toBe(true);
  await pressBack();
  // Still 2, because the open report used this press itself. The next one reaches the page again.
  expect([isOpen(), pressed.mock.calls.length]).toEqual([false, 2]);
  await pressBack();
  expect(pressed).toHaveBeenCalledTimes(3);
  page.remove();
});

test('the English build shows the report without sharing', async () => {
  setLanguage('en');
  // The share bar depends on this method and not on the language of the strings, so the test sets
  // both.
  jest.spyOn(StoreManager.getInstance(), 'isChinese').mockReturnValue(false);
  await show(FIRST);
  expect([isOpen(), has(Strings.learning_report_share_text1)]).toEqual([true, false]);
});

test('rates are whole percents, and unknown problem sets are left out', () => {
  const practice = KnowledgeManager.getInstance();
  const rate = (right: number, answeredNum: number) => {
    // The children 1 and 2 have no problem set, so just the other two may appear, in their order.
    const section = {...practice.getSectionInfo(FIRST)!, right, answeredNum, children: [1, 21010102, 2, 21010103]};
    const report = reportOf({getSectionInfo: () => section, getProblemSet: practice.getProblemSet}, FIRST);
    return [report?.correctRate, report?.problemSets.map(({node_id}) => node_id)];
  };
  const sets = [21010102, 21010103];
  // 7 of 9 is 77.8 and becomes 78, and 1 of 8 is 12.5 and becomes 13.
  expect([rate(7, 9), rate(1, 8), rate(20, 20)]).toEqual([
    [78, sets],
    [13, sets],
    [100, sets],
  ]);
  // The expected values are the rate plus 3, kept between 83 and 99: 79 gives 83, 81 gives 84, and
  // both 96 and 100 give 99.
  expect([0, 79, 80, 81, 95, 96, 100].map(overRateOf)).toEqual([83, 83, 83, 84, 98, 99, 99]);
});
