/*
 * Renders the dailies page on top of an empty main page and checks how gifts are claimed and
 * months are loaded. The clock, the toast and the store's refresh and acquireGift are replaced by
 * mocks, while the purse is the real one, so its balance shows whether a claim was paid. openPage
 * must run first in each test; it returns the mocks and the open claims, which the test then
 * answers itself.
 */
import {act, fireEvent, screen} from '@testing-library/react';
import type {GiftEntry, MonthConfig} from '#/data/types/dailies';
import {DailiesManager} from '#/managers/DailiesManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {ToastManager} from '#/managers/ToastManager';
import {DataDB} from '#/service/DataDB';
import {useDailiesStore} from '#/state/useDailiesStore';
import {connectBackend, goBack, renderPages, settle} from '#/testing';
import {DailiesPage} from '.';

const purse = RewardSystemManager.getInstance();
/**
 * Acquired but not claimed, so it can be opened. Its month counts from 1, unlike the months of
 * Date: 3 is March here, and 2 is March in openPage.
 */
const gift = {id: 7, year: 2026, month: 3, day: 1, giftType: 'coin', giftCount: 20, isAcquired: true} as GiftEntry;
const openGift = () => fireEvent.click(screen.getByRole('button', {name: '1个贴纸的礼物'}));
const close = () => fireEvent.click(screen.getByText('好的'));
const press = async (name: string) => {
  fireEvent.click(screen.getByText(name));
  await settle();
};

/** Claims wait until the test answers them. */
async function openPage(now = new Date(2026, 2, 20)) {
  await connectBackend();
  DataDB.login(false, 1, 'first');
  purse.updateLocalCurCoins(100);
  jest.spyOn(EnvManager.getInstance(), 'getAppTime').mockReturnValue(now.getTime());
  // Resolves without loading anything, so the store keeps the state that is set by hand below.
  const refresh = jest.spyOn(useDailiesStore, 'refresh').mockResolvedValue();
  const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();
  const replies: {resolve(): void; reject(error?: unknown): void}[] = [];
  // Each call leaves its resolve and reject in replies, in order of the calls: replies[0] answers
  // the first claim.
  const claims = jest
    .spyOn(useDailiesStore, 'acquireGift')
    .mockImplementation(() => new Promise((resolve, reject) => void replies.push({resolve, reject})));
  const picture = {local: 'resource_-6/badge03.png', remote_url: ''};
  // Runs from 1 December 2025 to 1 July 2026, which takes in the months that the tests visit.
  const spring: MonthConfig = {
    startTimestamp: Date.UTC(2025, 11, 1),
    endTimestamp: Date.UTC(2026, 6, 1),
    title: '',
    badge: {active: picture, inactive: picture},
    main: {calendarAccentColor: 'red'},
    finishedPopup: {background: {}},
  };
  jest.spyOn(DailiesManager.getInstance(), 'getAllMonthSync').mockReturnValue([spring]);
  useDailiesStore.setState({checkInDays: {'2026-03': 1}, bluePrintMap: {'2026-03': [gift]}});
  // Main lies below dailies, so that goBack has a page to return to.
  await renderPages({Main: null, dailies: DailiesPage}, [{name: 'Main'}, {name: 'dailies'}]);
  await settle();
  return {refresh, toast, replies, claims};
}
afterEach(() => jest.restoreAllMocks());

test('a gift is claimed and paid once, also when its popup is closed and opened again before the reply', async () => {
  const {replies, claims} = await openPage();
  openGift();
  // Changes the store while the popup is open. The page draws again, which must not start a second
  // claim.
  act(() => useDailiesStore.setState({checkInDays: {'2026-03': 2}}));
  close();
  openGift();
  expect(claims.mock.calls).toEqual([[[7], 2026, 3]]);
  await act(async () => replies[0]!.resolve());
  // 100 coins at the start and 20 from the gift, added once.
  expect(await purse.getCurCoins()).toBe(120);
});

test('a refused gift closes its popup with a toast, and adds no coins', async () => {
  const {replies, toast} = await openPage();
  openGift();
  await act(async () => replies[0]!.reject(new Error('refused')));
  expect(screen.queryByText('好的')).toBeNull();
  expect(toast.mock.calls).toEqual([[{contentText: '网络异常，请重试'}]]);
  expect(await purse.getCurCoins()).toBe(100);
});

test.each(['resolve', 'reject'] as const)('a late reply to a claim does not affect another kid (%s)', async outcome => {
  const {replies, toast} = await openPage();
  openGift();
  // The kid changes between the claim and its reply. The 20 coins must not be added to the new
  // balance of 5, nor may a failure show a toast.
  DataDB.login(false, 2, 'second');
  purse.updateLocalCurCoins(5);
  await act(async () => replies[0]![outcome]());
  expect(await purse.getCurCoins()).toBe(5);
  expect(toast).not.toHaveBeenCalled();
});

test('a month that has begun can be chosen, and the current one is loaded again at the end', async () => {
  const {refresh, toast} = await openPage();
  fireEvent.click(screen.getByRole('button', {name: '月份'}));
  await press('5月');
  expect(toast.mock.calls).toEqual([[{contentText: '该月活动还没开始哦~'}]]);
  await press('2月');
  expect(screen.queryByText('选择月份')).toBeNull();
  await goBack();
  await settle();
  // Months count from 0 here: March on opening, then February by choice, then a call without
  // arguments on leaving. Pressing May loads nothing.
  expect(refresh.mock.calls).toEqual([[2026, 2], [2026, 1], []]);
});

test('in January, the gifts of last December can still be reached', async () => {
  const {refresh} = await openPage(new Date(2026, 0, 3));
  fireEvent.click(screen.getByRole('button', {name: '月份'}));
  await press('去年12月');
  // Early in January the page loads December as well as January on opening; the third call comes
  // from the choice in the list.
  expect(refresh.mock.calls).toEqual([
    [2025, 11],
    [2026, 0],
    [2025, 11],
  ]);
});
