import {act, fireEvent, screen} from '@testing-library/react';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {ToastManager} from '#/managers/ToastManager';
import {changeInitialAppRouteName} from '#/Navigator';
import {GLOBAL} from '#/common/Global';
import {
  blankPages,
  buildCourse,
  connectBackend,
  pass,
  renderScreens,
  resetUser,
  routeName,
  setCourse,
  setProgress,
  setUser,
  stack,
} from '#/testing';

blankPages('Settings');
const tree = buildCourse();
const toast = jest.spyOn(ToastManager.getInstance(), 'show');
const startTest = jest.spyOn(CocosPackageManager.getInstance(), 'runCourseSkipUnitTest').mockReturnValue();

const press = (name: string, place = 0) =>
  act(async () => void fireEvent.click(screen.getAllByRole('button', {name})[place]!));

beforeEach(async () => {
  await connectBackend();
  jest.useFakeTimers();
  jest.clearAllMocks();
  resetUser();
  setCourse(tree);
  await setProgress({1: 'A'});
  changeInitialAppRouteName('Settings');
  await renderScreens();
  await act(async () => GLOBAL.navigator.navigate('unit-list'));
});

test.each([
  ['goes back where tests are closed', {openUnitTest: false}, false, 'Settings', 0],
  ['offers the test', {openUnitTest: true}, false, 'dialog', 0],
  ['offers the test to a guest', {openUnitTest: undefined}, false, 'dialog', 0],
  ['goes back for testers, who need none', {openUnitTest: true}, true, 'Settings', 1],
])('"skip to here" %s', async (_, user, isUnlocked, route, toasts) => {
  jest.spyOn(EnvManager.getInstance(), 'isUnLockJourney').mockReturnValue(isUnlocked);
  await setUser(user);
  await press('跳到这里');
  expect([routeName(), toast.mock.calls.length]).toEqual([route, toasts]);
});

test('a confirmed test closes the list before it starts', async () => {
  jest.spyOn(EnvManager.getInstance(), 'isUnLockJourney').mockReturnValue(false);
  await setUser({openUnitTest: true});
  await press('跳到这里', 1);
  await press('进行测试');
  await pass(100);
  expect([stack(), startTest.mock.calls]).toEqual([['Settings'], [[7001, 2101, 2103]]]);
});

test('a unit’s details show a card for each lesson except the exam, and a tick for each finished one', async () => {
  await press('单元详情');
  expect(routeName()).toBe('course-detail');
  expect([screen.getAllByText('数6和7').length, screen.getAllByLabelText('已完成').length]).toEqual([2, 1]);
  await press('开始学习');
  expect(routeName()).toBe('unit-list');
  const {children} = tree.category[512]!;
  await act(async () =>
    GLOBAL.navigator.navigate('course-detail', {
      id: children[0]!.node_id,
      presentation: 'containedTransparentModal',
      animation: 'fade',
    }),
  );
  expect(screen.queryByText('结业测试')).toBe(null);
});
