import React from 'react';
import {DeviceEventEmitter, NativeModules} from 'react-native';
import {act, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {CocosRotate} from '#/common/screenRecords';
import {GLOBAL} from '#/common/Global';
import {OverFullScreen} from '#/component/OverFullScreen';
import {CocosLoadingStyle} from '#/data/DataType';
import {TaskCond} from '#/data/EventNames';
import {GameLoadManager} from '#/managers/GameLoadManager';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {showLowSpacePopup} from '#/managers/RootPopUpManager/gamePopups';
import {ShareManager} from '#/managers/ShareManager';
import {TaskManager} from '#/managers/TaskManager';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {Strings} from '#/resource/Strings';
import {CocosModule} from '#/service/CocosModule';
import {appLock} from '#/state/appLock';
import {useHarmonyCocosStore} from '#/state/harmonyCocos';
import {blankPages, goBack, pass, renderScreens, routeName} from '#/testing';

blankPages('Main');
const games = GameManager.getInstance();
const calls: string[] = [];
const note = (call: string) => async () => void calls.push(call);
const {CocosViewModule} = NativeModules;
jest.spyOn(CocosViewModule, 'updateViewSize').mockImplementation(async (...size) => void calls.push(`size ${size}`));
let isEngineRunning = false;
jest.spyOn(CocosViewModule, 'onResume').mockImplementation(async () => void (isEngineRunning = true));
jest.spyOn(CocosViewModule, 'onPause').mockImplementation(async () => void (isEngineRunning = false));
jest.spyOn(CocosModule, 'goCocosPhoneView').mockImplementation(note('phone view'));
jest.spyOn(CocosModule, 'goCocosTestDrawPage').mockImplementation(note('draw view'));
const run = jest.spyOn(games, 'runGame');

/** Opens a game as screens do. */
const open = (gameKey: string, extra = {actionsBeforeRunGame: {}, actionsAfterRunGame: {}}) =>
  act(async () =>
    PackageManager.getInstance().navigateToGamePage({
      gameKey,
      extra,
      loadingType: CocosLoadingStyle.Toast,
      resource: {resourceId: 9},
    }),
  );

beforeEach(async () => {
  calls.length = 0;
  run.mockReset().mockImplementation(async gameKey => void calls.push(`run ${gameKey}`));
  await renderScreens({}, <OverFullScreen isRoot />);
});

test('a game starts in the right order, and ends when its page closes', async () => {
  const onEnter = jest.fn();
  TaskManager.getInstance().registerTask(TaskCond.CocosPageEnter, onEnter);
  await open('fun_practice', {actionsBeforeRunGame: {showPhoneView: []}, actionsAfterRunGame: {showTestDrawView: []}});
  expect(calls).toEqual(['size -1,-1', 'phone view', 'run fun_practice', 'draw view']);
  expect(onEnter).toHaveBeenCalledTimes(1);
  expect([routeName(), PackageManager.getInstance().getGameKey(), GameLoadManager.getInstance().getVisible()]).toEqual([
    'Cocos',
    'fun_practice',
    true,
  ]);

  // Another screen replaces the game's page.
  await act(async () => GLOBAL.navigator.dispatch({type: 'REPLACE', payload: {name: 'Settings'}}));
  expect([routeName(), PackageManager.getInstance().getGameKey(), GameLoadManager.getInstance().getVisible()]).toEqual([
    'Settings',
    '',
    undefined,
  ]);
  expect(CocosRotate.viewProps).toBeUndefined();
});

test('games start one after another, even if the first one hangs; one that was left does not start', async () => {
  jest.useFakeTimers();
  run.mockReturnValueOnce(new Promise(() => {}));
  await open('nim');
  await open('left', {actionsBeforeRunGame: {showPhoneView: []}, actionsAfterRunGame: {showPhoneView: []}});
  await open('sum_race');
  expect(calls).toEqual(['size -1,-1']);
  calls.length = 0;
  await pass(10_000);
  expect(calls).toEqual(['size -1,-1', 'run sum_race']);
  expect(PackageManager.getInstance().getGameKey()).toBe('sum_race');
});

test('the engine runs only while the child sees the game', async () => {
  const away = () => device.set({appState: 'background'});
  const back = () => device.set({appState: 'active'});
  const lock = () => appLock.set(true);
  const unlock = () => appLock.set(false);
  const openAbove = () => GLOBAL.navigator.navigate('parental-control', {isLandscape: false});
  const closeAbove = () => GLOBAL.navigator.goBack();
  const openSheet = () => ShareManager.getInstance().viewRef!.show();
  const closeSheet = () => device.pressBack();
  const seen = async (...steps: (() => unknown)[]) => {
    for (const step of steps) await act(async () => void step());
    return isEngineRunning;
  };
  await open('nim');
  expect(await seen()).toBe(true);
  for (const [cover, uncover] of [
    [away, back],
    [lock, unlock],
    [openAbove, closeAbove],
    [showLowSpacePopup, RootPopUpManager.getInstance().hideRootPop],
    [openSheet, closeSheet],
  ] as const) {
    expect([await seen(cover), await seen(uncover)]).toEqual([false, true]);
  }
  expect([await seen(lock, away, unlock), await seen(back)]).toEqual([false, true]);
  // A game that starts under the lock waits for its end. One in its place runs.
  await seen(lock);
  await open('sum_race');
  expect([await seen(), await seen(unlock)]).toEqual([false, true]);
  await open('nim');
  expect(await seen()).toBe(true);
});

test('on iOS a game that opens over a share sheet, such as from a link, covers it and runs', async () => {
  device.set({platform: 'ios'});
  await act(async () => ShareManager.getInstance().viewRef!.show());
  await open('nim');
  expect(isEngineRunning).toBe(true);
  device.set({platform: 'android'});
});

test('after a failed start the user can leave the page', async () => {
  const warn = jest.spyOn(WarnPopupManager.getInstance(), 'popupNetworkBack').mockImplementation();
  run.mockRejectedValueOnce(new Error('no pack'));
  await open('nim');
  await act(async () => warn.mock.calls[0]![1]());
  expect(routeName()).toBe('Main');
});

test('the small loading view stays until its own game has loaded, whatever a stopped one reports', async () => {
  run.mockImplementation(gameKey => CocosModule.cocosRunSubGame(gameKey, []));
  const reportLoaded = () => act(async () => DeviceEventEmitter.emit('CocosGameEvent', {kind: 'loaded'}));
  await open('fun_practice');
  await open('fun_practice');
  await reportLoaded();
  expect(screen.getByText(Strings.toast_loading_plan)).toBeTruthy();
  await CocosModule._zorCallback('exitGame', {}, []);
  await reportLoaded();
  expect(screen.queryByText(Strings.toast_loading_plan)).toBe(null);
});

test('on HarmonyOS a screen that opens over the game covers the engine until it closes', async () => {
  await open('nim');
  const isCovered = () => useHarmonyCocosStore.getState().isCovered;
  expect(isCovered()).toBe(false);
  await act(async () => GLOBAL.navigator.navigate('Settings'));
  expect(isCovered()).toBe(true);
  await goBack();
  expect(isCovered()).toBe(false);
});
