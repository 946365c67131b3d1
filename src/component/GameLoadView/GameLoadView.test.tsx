import React, {createRef, type ComponentProps} from 'react';
import {act, fireEvent, render, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {CocosLoadingStyle} from '#/data/DataType';
import {ProgressType, VoiceType} from '#/data/Enumerations';
import {GameManager} from '#/managers/GameManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {ToastManager} from '#/managers/ToastManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {Strings} from '#/resource/Strings';
import {SoundService} from '#/service/SoundService';
import {GameLoadView} from '.';

const {Download, Unzip, LoadingCocos, UnzipCourseTopic, UnzipCourseOthers} = ProgressType;
const play = jest.spyOn(SoundService.getInstance(), 'playEffect').mockImplementation();
const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();
const leave = jest.spyOn(GameManager.getInstance(), 'handleGameExit').mockResolvedValue();
jest.spyOn(ResourceManager.getInstance(), 'getResourceFilePath').mockResolvedValue('icon');
const isNewList = jest
  .spyOn(UserExpGroupManager.getInstance(), 'newSectionListPageExpGroupSync')
  .mockReturnValue(false);
const text = () => document.body.textContent;
const closeButton = () => screen.queryByRole('button', {name: Strings.warn_exit});

beforeEach(() => {
  jest.useFakeTimers();
  device.set({network: 'wifi'});
});

function mount(props: Partial<ComponentProps<typeof GameLoadView>> = {}) {
  const ref = createRef<GameLoadView>();
  const {unmount} = render(<GameLoadView ref={ref} visible type={0} isLandscape={false} {...props} />);
  const view = ref.current!;
  return {view, unmount, run: (work: () => void) => act(async () => work())};
}
async function after(ms: number) {
  for (let left = ms; left > 0; left -= 300) await act(() => jest.advanceTimersByTimeAsync(300));
}

test('the bar follows the phases of a start and never goes back', async () => {
  const {view, run} = mount();
  const note = (key: 'loading' | 'loading_downloading' | 'loading_unzipping' | 'loading_loading', percent: number) =>
    `${Strings[key]} (${percent}%)`;
  const steps: ['Game' | 'Course', number, ProgressType, string, boolean][] = [
    ['Game', 0.333, Download, note('loading_downloading', 24), true],
    ['Game', 1, Download, note('loading_downloading', 70), true],
    ['Game', 0, Unzip, note('loading_unzipping', 70), false],
    // The note changes only with the next percent.
    ['Game', 1.1, LoadingCocos, note('loading_unzipping', 70), false],
    ['Game', 1, LoadingCocos, note('loading_loading', 100), false],
  ];
  expect(text()).toBe(note('loading', 10));
  for (const [road, fraction, phase, shown, isClosable] of steps) {
    await run(() => view[`update${road}Progress`](fraction, phase));
    expect([text(), closeButton() !== null]).toEqual([shown, isClosable]);
  }

  await run(() => view.dismiss());
  expect([text(), view.getVisible()]).toEqual(['', false]);
  // Lessons: the download takes the whole bar, and the fractions are inexact in binary.
  await run(() => {
    view.show();
    view.updateCourseProgress(0.28, UnzipCourseTopic);
  });
  expect(text()).toBe(note('loading_unzipping', 10));
  await run(() => {
    view.updateCourseProgress(0.5, UnzipCourseOthers);
    view.updateCourseProgress(0.42, Download);
  });
  expect(text()).toBe(note('loading_unzipping', 55));
});

test('the close button ends the game', async () => {
  const {view, run} = mount();
  await run(() => view.setCloseBtnVisible(true));
  await run(() => void fireEvent.click(closeButton()!));
  expect(text()).toBe('');
  expect(leave).toHaveBeenCalledTimes(1);
});

test('a slow start is reported once, unless there is another reason for it', async () => {
  const {view, run} = mount();
  const slow = {contentText: Strings.loading_net_slow, delay: 3000};
  const situations: [() => void, object[]][] = [
    [() => view.updateCourseProgress(0.14, Download), [slow]],
    [() => view.updateCourseProgress(0.15, Download), []],
    [() => (GLOBAL.isShowingRestorePopup = true), []],
    [() => view.dismiss(), []],
  ];
  for (const [arrange, expected] of situations) {
    await run(() => {
      view.dismiss();
      view.show();
      arrange();
    });
    await after(9000);
    expect(toast.mock.calls.flat()).toEqual(expected);
    toast.mockClear();
    GLOBAL.isShowingRestorePopup = false;
  }
});

test('the bar can advance by itself, and a lost network is shown', async () => {
  const {view, run, unmount} = mount();
  await run(() => {
    view.setAutoUpdateProgress(4);
    view.show();
  });
  await after(600);
  expect(text()).toContain('(18%)');
  await run(() => void device.set({network: 'none'}));
  expect(text()).toContain(Strings.loading_no_net);
  await run(() => void device.set({network: 'cellular'}));
  expect(text()).not.toContain(Strings.loading_no_net);
  await after(9000);
  expect(text()).toContain('(94%)');
  unmount();
  expect(jest.getTimerCount()).toBe(0);
});

test.each<[string, Partial<ComponentProps<typeof GameLoadView>>, string[], string]>([
  ['a game', {}, [], Strings.loading],
  ['a unit test', {type: 7}, [VoiceType.CALCULATE_TEST], '算力测试'],
  ['a section', {type: 2}, [VoiceType.MINI_COURSE_SECTION_2], '趣味训练'],
  ['the last one of a calculation lesson', {type: 2006}, [VoiceType.PRACTICAL_TRAINING], '实战训练'],
  ['a section without a name', {type: 1007}, [], ''],
  ['the next stage', {type: 2, isChangedGameKey: true}, [], '趣味训练'],
  ['recommended practice', {loadingType: CocosLoadingStyle.AIOral}, [VoiceType.AI_oral], '口算加练'],
  ['a test of mistakes', {loadingType: CocosLoadingStyle.WrongProblems}, [VoiceType.Wrong_Problems], '错题消灭'],
])('%s shows its title and plays its voice', async (_, props, voices, title) => {
  play.mockClear();
  mount(props);
  expect(play.mock.calls.flat()).toEqual(voices);
  expect(text()).toContain(title);
});

test('the new list of sections has its own titles, and the English build plays no voice', () => {
  isNewList.mockReturnValue(true);
  play.mockClear();
  GLOBAL.shortLang = 'en';
  mount({type: 1});
  GLOBAL.shortLang = 'zh';
  expect(text()).toContain('Explore');
  expect(play).not.toHaveBeenCalled();
});

test('the status bar is hidden while a test loads, and only then', () => {
  const isHidden = () => device.settings.statusBar.hidden;
  const {unmount} = mount({loadingType: CocosLoadingStyle.AIReview});
  expect(isHidden()).toBe(true);
  unmount();
  expect(isHidden()).toBe(false);
});
