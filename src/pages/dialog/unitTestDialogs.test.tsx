import {act, fireEvent, screen} from '@testing-library/react';
import {homeFinishMark} from '#/common/screenRecords';
import type {DialogParams} from '#/data/types/dialogs';
import {ApolloManager} from '#/managers/ApolloManager';
import {ToastManager} from '#/managers/ToastManager';
import {SoundService} from '#/service/SoundService';
import {store} from '#/state/DataStore';
import {
  blankPages,
  buildCourse,
  passUntil,
  renderPages,
  renderScreens,
  resetUser,
  setCourse,
  setLayout,
  setProgress,
  stack,
} from '#/testing';
import {Log} from '#/utils/LogUtils';
import {openDialog} from '#/utils/NavigationUtils';
import {DialogScreen} from './DialogScreen';

blankPages('Main');
const BELOW = ['Main', 'Settings'];
const send = jest.spyOn(ApolloManager.getInstance(), 'mutateGraphQL').mockRejectedValue(new Error('offline'));
const sound = jest.spyOn(SoundService.getInstance(), 'playEffect').mockImplementation();
const tree = buildCourse();
const skip = {from_course_node_id: 2101, to_course_node_id: 2102, to_unit_test_lesson_id: 1085};

async function open(params: DialogParams) {
  await renderPages({Main: null, Settings: null, dialog: DialogScreen}, [{name: 'Main'}, {name: 'Settings'}]);
  await act(async () => openDialog(params));
}
function press(name: string, times = 1) {
  const button = screen.getByRole('button', {name});
  return act(async () => {
    for (let i = 0; i < times; i++) fireEvent.click(button);
  });
}

// One clock for all tests: the animations keep the clock with which they started.
beforeAll(() => void jest.useFakeTimers());
beforeEach(async () => {
  jest.clearAllMocks();
  setLayout('portrait');
  resetUser();
  setCourse(tree);
  await setProgress({961: 'A'});
});

test.each([
  ['SkipUnitWarning', '进行测试', [[BELOW, true]]],
  ['SkipUnitWarning', '关闭', []],
  ['ConfirmParentSkip', '进行测试', [[BELOW, true]]],
  ['OverwriteUnitTestWarning', '确定', [[BELOW]]],
  ['OverwriteUnitTestWarning', '取消', []],
] as const)('%s: a double tap on "%s" closes it once; only a confirmation calls back', async (type, button, calls) => {
  const heard: unknown[] = [];
  const callback = (...result: unknown[]) => heard.push([stack(), ...result]);
  await open({type, data: skip, callback} as DialogParams);
  await press(button, 2);
  expect([stack(), heard]).toEqual([BELOW, calls]);
});

test.each(['SkipUnitWarning', 'ConfirmParentSkip'] as const)('%s lets a parent skip offline, once', async type => {
  homeFinishMark.lesson = tree.lessons[961];
  await renderScreens();
  await act(async () => openDialog({type, data: skip}));
  await press('确认跳过测试', 2);
  const {miniCourse, lastLocalSectionLogUpdateTimestamp: client_timestamp} = store.getState().user;
  const {to_unit_test_lesson_id: test, ...units} = skip;
  expect(send.mock.calls.map(([, variables]) => variables)).toEqual([
    {...units, level_id: 7001, is_parent: true, client_timestamp},
  ]);
  expect(miniCourse?.lessonsFinishedStatus).toEqual({961: 'A', [test]: 'skipped'});
  expect([stack(), homeFinishMark]).toEqual([['Main'], {unit: tree.courses[2102], lesson: undefined}]);
});

test('a skip to an unknown unit test keeps the dialog open and changes nothing', async () => {
  jest.spyOn(Log, 'e').mockImplementation();
  const toast = jest.spyOn(ToastManager.getInstance(), 'show');
  await open({type: 'ConfirmParentSkip', data: {...skip, to_unit_test_lesson_id: 961}});
  await press('确认跳过测试');
  expect([stack()?.at(-1), send.mock.calls]).toEqual(['dialog', []]);
  expect(toast).toHaveBeenCalledWith({contentText: '网络异常，请重试'});
  expect(store.getState().user.miniCourse?.lessonsFinishedStatus).toEqual({961: 'A'});
});

describe('FinishCourseTest', () => {
  // Hidden, because the button fades in and jsdom has no animations.
  const button = () => screen.queryByRole('button', {hidden: true});
  async function pressNext(label: string) {
    await passUntil(button);
    expect(button()!.textContent).toBe(label);
    await act(async () => void fireEvent.click(button()!));
  }

  test.each([
    ['the next unit', undefined, ['新单元解锁', '数字排队']],
    ['the next level', 'L2', ['新级别解锁', 'L2']],
  ])('a test opens %s', async (_, nextLevelName, opened) => {
    const callback = jest.fn();
    await open({type: 'FinishCourseTest', data: {currentUnitName: '"5" \\ 5', nextLevelName}, callback});
    await pressNext('太棒啦');
    expect(button()).toBeNull();
    await passUntil(button);
    for (const words of ['"5" \\ 5', ...opened]) expect(document.querySelector('svg')?.textContent).toContain(words);
    await pressNext('好的');
    expect([callback.mock.calls, stack()]).toEqual([[[{targetUnitId: undefined}]], BELOW]);
    expect(sound.mock.calls).toEqual([
      ['unit_done', false],
      ['new_unit_unlock', false],
    ]);
  });

  test('after a skip the animation begins with the lock', async () => {
    const callback = jest.fn();
    await open({type: 'FinishCourseTest', data: {targetUnitId: 2102}, callback});
    await pressNext('跳转到该单元');
    expect(callback.mock.calls).toEqual([[{targetUnitId: 2102}]]);
    expect(sound.mock.calls).toEqual([['new_unit_unlock', false]]);
  });
});
