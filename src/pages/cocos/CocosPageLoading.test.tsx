import React, {type ComponentProps} from 'react';
import {DeviceEventEmitter} from 'react-native';
import {act, fireEvent, render, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {CocosLoadingStyle} from '#/data/DataType';
import {ProgressType, sectionGameKey} from '#/data/Enumerations';
import {DeviceEvent} from '#/data/EventNames';
import type {LessonNode} from '#/data/types/course';
import {turnOnTestersTools} from '#/managers/env/testersTools';
import {GameLoadManager} from '#/managers/GameLoadManager';
import {GameManager} from '#/managers/GameManager';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {Strings} from '#/resource/Strings';
import {SoundService} from '#/service/SoundService';
import {appLock} from '#/state/appLock';
import {useHarmonyCocosStore} from '#/state/harmonyCocos';
import {pass, pressBack} from '#/testing';
import {CocosPageLoading, CocosPageOverlay} from '.';
import {sectionType} from './sectionType';

const manager = GameLoadManager.getInstance();
const play = jest.spyOn(SoundService.getInstance(), 'playEffect').mockImplementation();
const {GameLoading, LevelEvaluation, Toast} = CocosLoadingStyle;
const tellReady = (isReady: boolean) => act(async () => DeviceEventEmitter.emit(DeviceEvent.isGameReady, isReady));

function mount(first: Partial<ComponentProps<typeof CocosPageLoading>>) {
  const draw = (props: typeof first) => (
    <CocosPageLoading isLandScape={false} alpha={0} autoCompleteDuration={0} {...first} {...props} />
  );
  const {rerender, unmount} = render(draw({}));
  return {unmount, change: (props: typeof first) => act(async () => rerender(draw(props)))};
}

test('the loading view goes when the game is ready, and comes back with each section', async () => {
  const gameKey = sectionGameKey(12, 7);
  const {change, unmount} = mount({gameKey, loadingType: GameLoading});
  expect(manager.getVisible()).toBe(true);
  const voices: number[] = [];
  for (const levelIdInSection of [1, 2, 3, 0]) {
    await tellReady(true);
    expect(manager.getVisible()).toBeUndefined();
    play.mockClear();
    await change({levelIdInSection});
    expect(manager.getVisible()).toBe(true);
    voices.push(play.mock.calls.length);
  }
  // Only the first of several changes in a row plays a voice.
  expect(voices).toEqual([1, 0, 0, 1]);
  await tellReady(true);
  await tellReady(false);
  expect(manager.getVisible()).toBe(true);
  unmount();
  expect(manager.getVisible()).toBeUndefined();
});

test('without a loading style nothing covers the page', () => {
  mount({gameKey: 'nim'});
  expect(document.body.textContent).toBe('');
});

const bar = () => /width: ([\d.]+)%/.exec(document.body.innerHTML)?.[1];

test('the bar of the small view follows the loading phases, or a timer', async () => {
  jest.useFakeTimers();
  const {change, unmount} = mount({gameKey: 'fun_practice', loadingType: Toast});
  const report = (progress: number, progressType: ProgressType) =>
    act(async () => DeviceEventEmitter.emit(DeviceEvent.loadGameProgress, {progress, progressType}));
  await report(0.5, ProgressType.Download);
  await report(1, ProgressType.Download);
  await report(0.4, ProgressType.Unzip);
  expect(bar()).toBe('70');
  // The manager can't hide it; only the page removes it.
  await act(async () => manager.hide());
  expect(screen.queryByText(Strings.toast_loading_plan)).not.toBe(null);
  await change({alpha: 1});
  expect(document.body.textContent).toBe('');
  unmount();

  mount({gameKey: 'fun_practice', loadingType: LevelEvaluation, autoCompleteDuration: 3000});
  await pass(2900);
  expect(bar()).toBe('0');
  await pass(100);
  expect(bar()).toBe('99');
});

test.each([
  ['the small view', Toast, Strings.warn_back],
  ['the large one', GameLoading, Strings.warn_exit],
])('a game that does not start can be left after 20 seconds, by a button of %s and the back key', async (...given) => {
  const [, loadingType, name] = given;
  jest.useFakeTimers();
  const exit = jest.spyOn(GameManager.getInstance(), 'handleGameExit').mockResolvedValue();
  exit.mockClear();
  const button = () => screen.queryByRole('button', {name});
  mount({gameKey: 'nim', loadingType});
  await pass(15_000);
  // A lock stops the engine, and the time for its start.
  await act(async () => appLock.set(true));
  await act(async () => appLock.set(false));
  await pass(19_900);
  await pressBack();
  expect([button(), exit.mock.calls.length]).toEqual([null, 0]);
  await pass(100);
  fireEvent.click(button()!);
  await pressBack();
  expect(exit).toHaveBeenCalledTimes(2);
  await tellReady(true);
  await pressBack();
  expect(exit).toHaveBeenCalledTimes(2);
});

test('a practice game fills one bar with all phases of its start', async () => {
  jest.useFakeTimers();
  mount({gameKey: 'fun_practice', loadingType: CocosLoadingStyle.PracticeLoading});
  const seen = [];
  for (const [progress, progressType] of [
    [0.5, ProgressType.Download],
    [1, ProgressType.Download],
    [1, ProgressType.Unzip],
    [1, ProgressType.LoadingCocos],
  ] as const) {
    await act(async () => DeviceEventEmitter.emit(DeviceEvent.loadGameProgress, {progress, progressType}));
    seen.push(document.body.textContent);
  }
  expect(seen).toEqual(['35%', '70%', '85%', '']);
});

test('hiding the loading view also closes the warning, even if no view is mounted', () => {
  const dismiss = jest.spyOn(WarnPopupManager.getInstance(), 'dismiss').mockImplementation();
  manager.hide();
  expect(dismiss).toHaveBeenCalledTimes(1);
});

test('only on HarmonyOS the engine covers the app while a game is ready', async () => {
  mount({});
  const {container, rerender} = render(<CocosPageOverlay />);
  await tellReady(true);
  expect(container.innerHTML).toBe('');
  device.set({platform: 'harmony'});
  rerender(<CocosPageOverlay key="harmony" />);
  const overlay = () => {
    const {opacity, zIndex} = (container.firstElementChild as HTMLElement).style;
    return [opacity, zIndex];
  };
  expect(overlay()).toEqual(['1', '0']);
  // The testers' buttons have to lie over the engine, too.
  expect(screen.queryByText('调试')).toBeNull();
  act(turnOnTestersTools);
  expect(container.contains(screen.getByText('调试'))).toBe(true);
  await act(async () => useHarmonyCocosStore.getState().hideHarmonyCocos());
  expect(overlay()).toEqual(['0', '-1']);
  expect(screen.queryByText('调试')).toBeNull();
});

test.each<[string, Partial<LessonNode> | undefined, number]>([
  ['nim', undefined, 0],
  ['section_12_5', undefined, 5],
  ['section_12_5', {}, 5],
  ['section_12_5', {lesson_type: 'calculate', sections: []}, 2005],
  ['section_12_5', {sections: [{id: 6, name: '', short_name: '', children: []}]}, 1005],
])('%s of the lesson %j has the section type %i', (gameKey, lesson, type) => {
  expect(sectionType(gameKey, lesson && {12: lesson as LessonNode})).toBe(type);
});
