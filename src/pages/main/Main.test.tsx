import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {unitTestOf, unitsOf} from '#/common/rules/home';
import {TaskCond} from '#/data/EventNames';
import type {DialogParams} from '#/data/types/dialogs';
import type {TabConfig} from '#/data/types/resources';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {TaskManager} from '#/managers/TaskManager';
import {ToastManager} from '#/managers/ToastManager';
import {dialogs} from '#/pages/dialog/DialogScreen';
import {DataDB} from '#/service/DataDB';
import {OneLoginService} from '#/service/OneLoginService';
import {forgetUser} from '#/service/userChange';
import {
  buildCourse,
  goBack,
  pass,
  renderScreens,
  resetUser,
  setCourse,
  setLayout,
  setProgress,
  setUser,
} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {openDialog} from '#/utils/NavigationUtils';
import {onLessonClicked} from './onLessonClicked';
import {skipToNextUnitTest} from './skipUnit';

const courses = MiniCourseManager.getInstance();
const tree = buildCourse();
const startLesson = jest.spyOn(courses, 'startLesson').mockResolvedValue();
const startSkipTest = jest.spyOn(CocosPackageManager.getInstance(), 'runCourseSkipUnitTest').mockReturnValue();
const toast = jest.spyOn(ToastManager.getInstance(), 'show');
const Dialog = () => null;
Object.assign(dialogs, {SkipUnitWarning: Dialog, FinishCourseTest: Dialog});

/** Ids of the tests of level 7001's first two units. */
const [test1, test2] = [961, 1085];
const route = () => GLOBAL.navigator.getCurrentRoute()!;
const dialog = () => (route().name === 'dialog' ? (route().params as DialogParams) : undefined);
function tap(unitId: number, index: number) {
  const unit = tree.courses[unitId]!;
  return act(async () => onLessonClicked(null, tree.lessons[unit.children[index]!.lesson_id], index, unit));
}
const pressButton = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', {name})));
/** Closes the dialog and calls its callback, as the warning dialogs do. */
async function confirm() {
  const {callback} = dialog() as {callback(result: boolean): void};
  await goBack();
  await act(async () => callback(true));
}
async function comeBack() {
  await act(async () => GLOBAL.navigator.navigate('Settings'));
  await goBack();
  await pass(200);
}
async function show(tabConfig: TabConfig = {default: 'Home', tab: []}) {
  const follow = () => void (GLOBAL.currentScreen = route().name);
  await renderScreens({tabConfig, onStateChange: follow, onRef: follow});
  await pass(0);
}

// The cards of the HD home ask the phone for their pictures.
beforeAll(() => startBackend());
beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  setLayout('portrait');
  resetUser();
  setCourse(tree);
  await setUser({openUnitTest: true});
  await setProgress({1: 'A', 1283: 'A', 213: 'A', 214: 'A', 215: 'A'});
});

test('the phase "home entered" runs once; a unit test is celebrated once, as soon as it has a grade', async () => {
  const onEnter = jest.fn();
  TaskManager.getInstance().registerTask(TaskCond.HomePageEnter, onEnter);
  await show();
  await tap(2101, 5);
  await pressButton('关闭');
  await pass(1000);
  expect([dialog(), startLesson.mock.calls]).toEqual([undefined, []]);
  await tap(2101, 5);
  await pressButton('我已开启');
  expect(startLesson).toHaveBeenCalledWith(test1, tree.lessons[test1]!.sections[0], 7101);

  await comeBack();
  expect(dialog()).toBeUndefined();
  await setProgress({[test1]: 'C'});
  await comeBack();
  expect(dialog()).toMatchObject({
    type: 'FinishCourseTest',
    data: {currentUnitName: '数到10', nextLevelName: undefined},
  });
  await goBack();
  await comeBack();
  expect([route().name, onEnter.mock.calls.length]).toEqual(['Home', 1]);
});

test.each([
  ['its first lesson', () => tap(2102, 0)],
  ['its mark', () => act(async () => skipToNextUnitTest(true))],
])('a skip to the next unit by %s is celebrated, even after a cancelled unit test', async (_, skip) => {
  await show();
  await tap(2101, 5);
  await confirm();
  await skip();
  const data = {index: 1, from_course_node_id: 2101, to_course_node_id: 2102, to_unit_test_lesson_id: test2};
  expect(dialog()).toMatchObject({type: 'SkipUnitWarning', data});
  await confirm();
  expect(startSkipTest.mock.calls).toEqual([[7001, 2101, 2102]]);
  await setProgress({[test2]: 'skipped'});
  await comeBack();
  expect([dialog()?.type, dialog()?.data]).toEqual(['FinishCourseTest', {targetUnitId: 2102}]);
});

test('only the test of a level’s last unit leads to the next level', async () => {
  const units = unitsOf(tree, 7001).map(({node_id}) => node_id);
  await show();
  for (const [unitId, level] of [
    [units.at(-2)!, undefined],
    [units.at(-1)!, 'L2'],
  ] as const) {
    const place = tree.courses[unitId]!.children.findIndex(({lesson_id}) => lesson_id === unitTestOf(tree, unitId));
    await setProgress({[tree.courses[unitId]!.children[place - 1]!.lesson_id]: 'A'});
    await tap(unitId, place);
    await pressButton('我已开启');
    await setProgress({[unitTestOf(tree, unitId)!]: 'A'});
    await comeBack();
    expect(dialog()).toMatchObject({type: 'FinishCourseTest', data: {nextLevelName: level}});
    await goBack();
  }
});

test('the celebration waits for a dialog that has opened at the same focus', async () => {
  await show();
  await tap(2101, 5);
  await confirm();
  await setProgress({[test1]: 'A'});
  await act(async () => GLOBAL.navigator.navigate('Settings'));
  await goBack();
  await act(async () => openDialog({type: 'LoginWall', callback() {}}));
  await pass(200);
  expect(dialog()?.type).toBe('LoginWall');
  await goBack();
  await pass(200);
  expect(dialog()?.type).toBe('FinishCourseTest');
});

test.each(['portrait', 'HD'] as const)('popups follow the celebration: %s', async layout => {
  setLayout(layout);
  const showPopUps = jest.spyOn(RootPopUpManager.getInstance(), 'showPopUps').mockResolvedValue();
  await show();
  await tap(2101, 5);
  await confirm();
  await setProgress({[test1]: 'A'});
  showPopUps.mockClear();
  await comeBack();
  expect([dialog()?.type, showPopUps.mock.calls.length]).toEqual(['FinishCourseTest', 0]);
  await goBack();
  await pass(200);
  expect(showPopUps).toHaveBeenCalledTimes(1);
});

test('one kid’s test is not celebrated for the next kid', async () => {
  await show();
  await tap(2101, 5);
  await confirm();
  forgetUser();
  await setProgress({[test1]: 'A'});
  await comeBack();
  expect(dialog()).toBeUndefined();
});

test('a report that is not ready names the lesson to finish first', async () => {
  await setProgress({1: 'A', [test1]: 'A'});
  await show();
  await tap(2101, 6);
  expect(toast.mock.calls).toEqual([[{contentText: expect.stringContaining('数8和9')}]]);
  expect(route().name).toBe('Home');
});

test('a dialog above a tab gives it no back button', async () => {
  const types = ['Explore', 'MyTab', 'Catalog', 'ChallengeListPage', 'SpecializedPractice', 'Growing'] as const;
  await show({default: 'Explore', tab: types.map(type => ({type, label: type}))});
  for (const type of types) {
    fireEvent.click(screen.getByText(type));
    await pass(100);
    await act(async () => openDialog({type: 'LoginWall', callback() {}}));
    await pass(100);
    expect([type, screen.queryAllByLabelText('返回')]).toEqual([type, []]);
    await goBack();
  }
});

test('the tabs follow their configuration; the course tab ends its tip, and "MyTab" offers the login with one tap', async () => {
  const oneLogin = jest.spyOn(OneLoginService, 'oneLogin').mockResolvedValue(undefined);
  jest.spyOn(OneLoginService, 'canGetOneLoginToken').mockReturnValue(true);
  const tab = (['Course', 'GameList', 'MyTab'] as const).map(type => ({type, label: type}));
  await show({default: 'GameList', tab});
  const press = async (name: string) => {
    fireEvent.click(screen.getByText(name));
    await pass(300);
  };
  expect([route().name, Boolean(screen.queryByLabelText('来这里学'))]).toEqual(['GameList', true]);

  await press('Course');
  expect([screen.queryByLabelText('来这里学'), LocalStorageHelper.miniCourseTabBarAnimation]).toEqual([null, true]);
  await press('MyTab');
  await press('MyTab');
  expect([route().name, oneLogin.mock.calls.length]).toEqual(['MyTab', 1]);

  // The carrier's token can still be valid after a login by code.
  await setUser({is_registered_user: true});
  await press('Course');
  await press('MyTab');
  expect([route().name, oneLogin.mock.calls.length]).toEqual(['MyTab', 1]);

  DataDB.login(false, 2, 'parent');
  expect(LocalStorageHelper.miniCourseTabBarAnimation).toBe(true);
});
