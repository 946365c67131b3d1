import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {StackActions} from '@react-navigation/native';
import * as clips from '../../../../content/clips';
import {device} from '../../../../host/libraries/device';
import {STORE_WATCHED_VIDEOS_RECORD} from '#/common/StorageKeys';
import {GLOBAL} from '#/common/Global';
import {OverFullScreen} from '#/component/OverFullScreen';
import type {VideoPageParams} from '#/data/types/video';
import {FeedbackWebManager} from '#/managers/FeedbackWebManager';
import {FunClassManager} from '#/managers/FunClassManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PackageManager} from '#/managers/PackageManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {StoreManager} from '#/managers/StoreManager';
import {TimeLimitManager} from '#/managers/TimeLimitManager';
import {ToastManager} from '#/managers/ToastManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {SoundService} from '#/service/SoundService';
import {goBack, pass, passUntil, pressBack, renderPages, renderView, resetUser, stack} from '#/testing';
import {CommonVideoPage} from '.';

/** Ids of two videos of 40 s. */
const [FIRST, SECOND] = ['612', '432'];
/** In steps of a second, so that the page renders between the player's events. */
async function watch(seconds: number) {
  for (let passed = 0; passed < seconds; passed++) await pass(1000);
}

// The film's pictures don't matter here, and drawing them would take a third of the time.
jest.spyOn(clips, 'clip').mockReturnValue([]);
const callback = jest.fn();
const reasons = () => callback.mock.calls.map(([{reason}]) => reason);
const popup = jest.spyOn(RootPopUpManager.getInstance(), 'showNetworkError').mockImplementation();
const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();
const track = jest.spyOn(AnalyticsModule, 'track').mockImplementation();
const tracked = () => track.mock.calls.flatMap(([name]) => (name.endsWith('_video') ? [name] : []));

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  resetUser();
  DataDB.setItemObj(STORE_WATCHED_VIDEOS_RECORD, {});
  PackageManager.getInstance().setGamePrivateData('section_5_0', 'user_data', undefined);
  device.set({network: 'wifi', barsHidden: false});
  // The register prompt keeps the controls on screen.
  GLOBAL.isShowingVideoRegisterPop = false;
});

async function open(params: Partial<VideoPageParams>) {
  await renderPages({'course-level-list': null, CommonVideo: CommonVideoPage});
  // Opened after the container has mounted, because the container would otherwise get the back key first.
  await act(async () => GLOBAL.navigator.navigate('CommonVideo', {callback, ...params} as VideoPageParams));
}
async function openSection() {
  await open({videos: [{id: SECOND}], from: 'section', autoCallback: true, extra: {lessonId: 5, sectionId: 0}});
  await passUntil(() => screen.queryByText('跳过'));
  await watch(1);
}
const press = (name: string | RegExp) => act(async () => void fireEvent.click(screen.getByText(name)));
const isOpen = () => stack()?.at(-1) === 'CommonVideo';
const left = () => MiniCourseManager.getInstance().getSectionData(5, 0).star;

test.each([
  ['watched', 3, 100, ['finish']],
  ['skipped', 1, 25, ['try_skip', 'skip']],
  ['skipped offline', 1, 25, ['try_skip', 'skip']],
] as const)(
  'a lesson’s video that is %s brings %i stars and %i coins, and closes once',
  async (way, star, coins, told) => {
    const music = jest.spyOn(SoundService.getInstance(), 'switchBgMusic');
    const before = RewardSystemManager.getInstance().readCoins();
    if (way === 'skipped offline') device.set({network: 'none'});
    await openSection();
    expect(device.settings.barsHidden).toBe(true);
    expect(popup).toHaveBeenCalledTimes(way === 'skipped offline' ? 1 : 0);
    if (way === 'watched') await watch(41);
    else {
      await press('跳过');
      await act(async () => void fireEvent.click(screen.getAllByText('跳过').at(-1)!));
    }
    expect([reasons(), left(), RewardSystemManager.getInstance().readCoins() - before]).toEqual([told, star, coins]);

    await watch(4);
    // The countdown ends just after these two presses.
    await press(/进入训练/);
    await pressBack();
    await watch(3);
    expect([stack(), reasons(), device.settings.barsHidden]).toEqual([['course-level-list'], told, false]);
    expect(music.mock.calls).toEqual([[false], [StoreManager.getInstance().isBackgroundMusic()]]);
  },
);

test('a skip can be cancelled, and leaving the video gives no reward', async () => {
  await openSection();
  await watch(4);
  await act(async () => {
    fireEvent.click(screen.getByText('跳过'));
    device.set({appState: 'background'});
  });
  await act(async () => device.set({appState: 'active'}));
  await watch(60);
  await press('继续看');
  await watch(2);
  await pressBack();
  await pressBack();
  await pass(100);
  expect([stack(), reasons(), left()]).toEqual([['course-level-list'], ['try_skip', 'back'], undefined]);
  expect(callback.mock.lastCall![0].curSeconds).toBeLessThan(10);

  await openSection();
  expect(screen.getByText(/^00:0[5-9]$/)).toBeTruthy();
});

test('fun classes play one after the other, and count as watched and finished', async () => {
  const classes = FunClassManager.getInstance();
  const finished = jest.spyOn(classes, 'addFinishedVideosId');
  const watched = jest.spyOn(classes, 'addWatchedVideosId');
  const updateWatchedVideosId = jest.fn();
  await open({videos: [{id: FIRST}, {id: SECOND}, {title: 'soon'}], from: 'tavrelio', updateWatchedVideosId});
  await watch(41);
  await press('下一个');
  await watch(1);
  expect([watched.mock.calls, finished.mock.calls]).toEqual([[[FIRST], [SECOND]], [[FIRST]]]);
  expect(updateWatchedVideosId).toHaveBeenCalledTimes(2);
  await watch(41);
  await press('下一个');
  expect(toast).toHaveBeenCalledWith({contentText: '即将更新，敬请期待', delay: 2000});
  await pressBack();
  expect(tracked()).toEqual(['enter_video', 'finish_video', 'quit_video', 'finish_video', 'quit_video']);
});

test('“autoExit” closes the page at the end of the video', async () => {
  await open({videos: [{id: FIRST}], from: 'parentClass', autoExit: true, autoCallback: true});
  await watch(39);
  expect(isOpen()).toBe(true);
  await watch(2);
  expect([isOpen(), reasons()]).toEqual([false, ['back']]);
});

test('without a network it asks once, keeps its controls, and resumes at the same position', async () => {
  await open({videos: [{id: FIRST}], from: 'parentClass', autoCallback: true});
  await watch(3);
  device.set({network: 'none'});
  // After 5 seconds without a touch, the player requests to hide the controls.
  await watch(10);
  expect(popup).toHaveBeenCalledTimes(1);
  expect(screen.getByText(/^00:0[23]$/)).toBeTruthy();
  device.set({network: 'wifi'});
  await act(async () => popup.mock.calls[0]![0]!());
  await watch(2);
  expect(screen.queryByText(/^00:0/)).toBeNull();
  await pressBack();
  expect(callback.mock.calls).toMatchObject([[{reason: 'back', curSeconds: expect.closeTo(5, -0.5)}]]);
});

test('a lesson’s video waits for a child who leaves the app during its intro', async () => {
  await open({videos: [{id: SECOND}], from: 'section', extra: {lessonId: 5, sectionId: 0}});
  await act(async () => device.set({appState: 'background'}));
  await watch(60);
  await act(async () => device.set({appState: 'active'}));
  await watch(3);
  await pressBack();
  expect(callback.mock.calls).toMatchObject([[{reason: 'back', curSeconds: expect.closeTo(3, -0.5)}]]);
});

test.each([
  ['a popup', () => RootPopUpManager.getInstance().showShipping(), () => RootPopUpManager.getInstance().hideRootPop()],
  [
    'the lock',
    () => (TimeLimitManager.getInstance().popupShow = true),
    () => (TimeLimitManager.getInstance().popupShow = false),
  ],
])('a video pauses in the background, under another page or a panel, and under %s', async (_, cover, uncover) => {
  await renderView(<OverFullScreen />);
  await open({videos: [{id: FIRST}], from: 'parentClass', autoCallback: true});
  await watch(10);
  await act(async () => device.set({appState: 'background'}));
  await watch(60);
  await act(async () => device.set({appState: 'active'}));
  await act(async () => GLOBAL.navigator.dispatch(StackActions.push('course-level-list')));
  await watch(60);
  await goBack();
  await act(async () => FeedbackWebManager.getInstance().show());
  await watch(60);
  await act(async () => FeedbackWebManager.getInstance().hide());
  await watch(2);
  await act(async () => void cover());
  await watch(60);
  await act(async () => void uncover());
  expect(screen.getByRole('button', {name: '播放'})).toBeTruthy();
  await pressBack();
  expect(callback.mock.calls).toMatchObject([[{reason: 'back', curSeconds: expect.closeTo(12, -0.5)}]]);
});
