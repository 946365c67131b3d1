import React from 'react';
import {FlatList} from 'react-native';
import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {BigLevelItem} from '#/component/BigLevelItem';
import {OverFullScreen} from '#/component/OverFullScreen';
import {ProblemSetEntry} from '#/data/DataType';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {StoreManager} from '#/managers/StoreManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {
  blankPages,
  connectBackend,
  goBack,
  loadPractice,
  pass,
  playSets,
  pressBack,
  renderScreens,
  routeName,
  setLanguage,
  settle,
  signInGuest,
  stack,
} from '#/testing';
import {accuracyOf} from './accuracy';

blankPages('Main', 'Cocos', 'CommonWeb');
const SECTION = 210101;
const SETS = [1, 2, 3, 4, 5, 6].map(i => 100 * SECTION + i);
const practice = KnowledgeManager.getInstance();

beforeEach(async () => {
  setLanguage('zh');
  await connectBackend();
  // A kid who has not practised yet.
  DataDB.removeAllItems();
  await signInGuest();
  await loadPractice();
  jest.useFakeTimers();
});

const open = async (params: object = {nodeId: SECTION}) => {
  await renderScreens(undefined, <OverFullScreen />);
  await act(async () => GLOBAL.navigator.navigate('PracticeCategory', params as {nodeId: number}));
};
/** Stars and state of each skill's card. */
const skills = () =>
  screen
    .getAllByRole('button', {name: /^\d\. /})
    .map(card => card.getAttribute('aria-label')!.split(', ').slice(1).join(' '));
const press = (name: string | RegExp) => act(async () => void fireEvent.click(screen.getByRole('button', {name})));
const hasNews = () => screen.queryByTestId('news') !== null;
/** Plays as the engine does: the manager sends no updates while the game runs. */
async function playInGame(stars: number[], rest = 2000) {
  await act(async () => {
    practice.stopDispatch();
    playSets(SECTION, stars);
  });
  await goBack();
  await act(async () => practice.resumeDispatch());
  await pass(rest);
  await settle();
}

test('each star unlocks the next skill, and the last one shows the report and the red dot, once', async () => {
  await open();
  expect(skills()).toEqual(['0/3 可以练习', ...Array(5).fill('0/3 未解锁')]);
  await press(/^3\. /);
  expect([routeName(), screen.queryByText(Strings.toast_finish_previous_lesson)]).toEqual([
    'PracticeCategory',
    expect.anything(),
  ]);

  const first = screen.getByRole('button', {name: /^1\. /});
  await act(async () => [1, 2].forEach(() => fireEvent.click(first)));
  expect(stack()).toEqual(['Main', 'PracticeCategory', 'Cocos']);
  expect(GLOBAL.navigator.getCurrentRoute()?.params).toMatchObject({
    gameKey: 'fun_practice',
    resourceId: 9,
    loadingType: 'toast',
    isLandScape: false,
    extra: {actionsBeforeRunGame: {showExercise: [SETS[0]]}},
  });
  expect(GLOBAL.problemSetEntry).toBe(ProblemSetEntry.FunPractice);
  await playInGame([2]);
  expect(skills().slice(0, 3)).toEqual(['2/3 已完成', '0/3 可以练习', '0/3 未解锁']);
  expect([hasNews(), screen.queryByText(Strings.learning_finish_exercise)]).toEqual([false, null]);

  await press(/^2\. /);
  await playInGame([2, 3, 3, 3, 3, 1], 100);
  // The kid starts another game before the report opens.
  await press(/^1\. /);
  await playInGame([]);
  expect(skills().at(-1)).toBe('1/3 已完成');
  expect([hasNews(), screen.getAllByText(Strings.learning_finish_exercise).length]).toEqual([true, 2]);
  await pressBack();
  expect([routeName(), screen.queryByText(Strings.learning_finish_exercise)]).toEqual(['PracticeCategory', null]);

  // Another game in the finished section does not show the report again.
  await press(/^6\. /);
  await playInGame([3]);
  expect(screen.queryByText(Strings.learning_finish_exercise)).toBeNull();
});

test('the list scrolls to the next skill when that changes, and otherwise stays where it is', async () => {
  const scroll = jest.spyOn(FlatList.prototype, 'scrollToOffset');
  playSets(SECTION, [1, 1]);
  await open();
  const row = scaleSize_portrait(105 + 105 / 5);
  expect(scroll).toHaveBeenLastCalledWith({offset: 2 * row, animated: true});
  scroll.mockClear();
  await press(/^6\. /);
  await press(/^3\. /);
  await playInGame([]);
  expect(scroll).not.toHaveBeenCalled();
  await press(/^3\. /);
  await playInGame([1, 1, 1]);
  expect(scroll).toHaveBeenLastCalledWith({offset: 3 * row, animated: true});
});

test('the dot disappears once the report was opened, and returns with a better accuracy', async () => {
  playSets(SECTION, [1, 1, 1, 1, 1, 1]);
  await open();
  expect(hasNews()).toBe(true);
  await press(Strings.learn_report);
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({
    name: 'CommonWeb',
    params: {source: expect.stringContaining(`practice-report.html?nodeId=${SECTION}&isCloseFrontPage=0`), title: ''},
  });
  const seen = [];
  for (const stars of [[], [0], [3, 3]]) {
    await goBack();
    await act(async () => playSets(SECTION, stars));
    await goBack();
    await act(async () => GLOBAL.navigator.navigate('PracticeCategory', {nodeId: SECTION}));
    seen.push(hasNews());
    await act(async () => GLOBAL.navigator.navigate('Settings'));
  }
  expect(seen).toEqual([false, false, true]);
  expect([
    accuracyOf({right: 29, answeredNum: 200}),
    accuracyOf({right: 2, answeredNum: 3}),
    accuracyOf({right: 0, answeredNum: 0}),
  ]).toEqual([0.15, 0.67, 0]);
});

test("the header's back button asks before leaving an unfinished section, the back key does not", async () => {
  await open();
  await press(Strings.warn_back);
  await press(Strings.practice_leave_button_right);
  expect([routeName(), screen.queryByText(Strings.practice_leave_title)]).toEqual(['PracticeCategory', null]);
  await pass(1000);
  await press(Strings.warn_back);
  const leave = screen.getByText(Strings.practice_leave_button_left);
  await act(async () => [1, 2].forEach(() => fireEvent.click(leave)));
  expect(stack()).toEqual(['Main']);

  await act(async () => GLOBAL.navigator.navigate('PracticeCategory', {nodeId: SECTION}));
  await press(Strings.warn_back);
  await pressBack();
  expect(routeName()).toBe('Main');

  playSets(SECTION, [1, 1, 1, 1, 1, 1]);
  await act(async () => GLOBAL.navigator.navigate('PracticeCategory', {nodeId: SECTION}));
  await press(Strings.warn_back);
  expect(routeName()).toBe('Main');
});

test('with the login wall, a guest cannot start a game', async () => {
  jest.spyOn(UserExpGroupManager.getInstance(), 'hasLoginWallSync').mockReturnValue(true);
  jest.spyOn(StoreManager.getInstance(), 'getIsRegisteredUser').mockReturnValue(false);
  await open();
  GLOBAL.problemSetEntry = ProblemSetEntry.Tingsuan;
  await press(/^1\. /);
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({name: 'dialog', params: {type: 'LoginWall'}});
  expect(GLOBAL.problemSetEntry).toBe(ProblemSetEntry.Tingsuan);
});

test('older links with another parameter for the section work; the page of an unknown section can be left', async () => {
  await open({categoryInfo: {node_id: SECTION}});
  expect(skills()).toHaveLength(6);
  await goBack();
  await act(async () => GLOBAL.navigator.navigate('PracticeCategory', {nodeId: 7}));
  expect(screen.getByText('暂时没有内容哦')).toBeTruthy();
  await press(Strings.warn_back);
  expect(routeName()).toBe('Main');
});

test("a section's card follows its progress and opens its page", async () => {
  await renderScreens(undefined, <BigLevelItem node_id={SECTION} />);
  const width = () => screen.getByTestId('progress').style.width;
  const seen = [width()];
  await act(async () => playSets(SECTION, [1]));
  seen.push(width());
  await act(async () => playSets(SECTION, [3, 3, 3, 3, 3, 3]));
  expect([...seen, width()]).toEqual(['0%', '10%', '100%']);
  const {label, academicStage} = practice.getSectionInfo(SECTION)!;
  expect(screen.getByText(label)).toBeTruthy();
  expect(screen.getByText(`6个技能 | ${academicStage}`)).toBeTruthy();
  fireEvent.click(screen.getByText(label));
  await act(async () => {});
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({name: 'PracticeCategory', params: {nodeId: SECTION}});
});
