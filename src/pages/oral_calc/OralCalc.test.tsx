import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import type {OralType} from '#/data/types/practice';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {OralCalcManager} from '#/managers/OralCalcManager';
import {ResManager, ResType} from '#/managers/ResManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {blankPages, goBack, renderScreens, resetUser, setLanguage, setUser} from '#/testing';
import {medalOf} from './sets';
import {pictures} from '#/resource/generated';

const practice = KnowledgeManager.getInstance();
const clickEvent = jest.spyOn(AnalyticsModule, 'clickEvent');
const route = () => GLOBAL.navigator.getCurrentRoute();
const tap = (label: string, times = 1) =>
  act(async () => {
    const [button] = screen.getAllByRole('button', {name: label});
    for (let i = 0; i < times; i++) fireEvent.click(button!);
  });
const finish = (node_id: number, right: number, learning_type: LearningType) =>
  act(async () =>
    practice.addProblemSetLog([{node_id, type: ProblemSetLogType.FINISH, learning_type, right, updateTime: right}]),
  );

beforeAll(async () => {
  await startBackend();
  setLanguage('zh');
  blankPages('Main', 'Cocos');
  await ResManager.getInstance().loadLocalRes(ResType.fun_practice_press_tree);
});
beforeEach(async () => {
  resetUser();
  await practice.init();
  await setUser({grade_sem_id: '21_0', miniCourse: {currentLevelId: 7004}});
  await renderScreens();
  await act(async () => GLOBAL.navigator.resetRoot({routes: [{name: 'Main'}]}));
});

test.each<[OralType, string, LearningType]>([
  ['kousuan', 'KousuanEntry', LearningType.OralCalculation],
  ['tingsuan', 'TingsuanEntry', LearningType.Tingsuan],
])('%s: from the level’s list into one game, and back to a new record', async (type, entry, learningType) => {
  const set = practice.getLevelOralInfo(7004, type)!.children[2]!;
  const name = `${type}_${set.label}_${set.node_id}`;
  await act(async () => GLOBAL.navigator.navigate('OralCalcList', {type}));
  await tap(set.label, 2);
  expect(route()).toMatchObject({name: 'OralCalcEntry', params: {type, node_id: set.node_id}});
  await tap('开始', 2);
  expect(route()).toMatchObject({
    name: 'Cocos',
    params: {gameKey: 'fun_practice', extra: {actionsBeforeRunGame: {showOralExercise: [set.node_id, type]}}},
  });
  expect(clickEvent.mock.calls).toEqual([
    [{eventName: 'Click_OralCalaListItem', eventDetail: name}],
    [{eventName: 'Start_OralCalaListItem', eventDetail: name}],
    [{eventName: `${entry}_OralCalc_Start`, eventDetail: String(set.node_id)}],
  ]);
  clickEvent.mockClear();

  await finish(set.node_id, 11, learningType);
  await goBack();
  // On the set's page, and in the list below it.
  expect(screen.getAllByText('11')).toHaveLength(2);
});

test('without a set, the page browses those of the grade, and reopens on the last one', async () => {
  const sets = practice.getGradeOralInfo(21)!.children;
  const open = () => act(async () => GLOBAL.navigator.navigate('OralCalc'));
  const title = () => screen.getAllByRole('heading').at(-1)?.textContent;
  await open();
  expect(title()).toBe(sets[0]!.label);
  await tap('下一组');
  await tap('下一组');
  await tap('上一组');
  expect(title()).toBe(sets[1]!.label);
  await goBack();
  await open();
  expect([title(), OralCalcManager.getInstance().getGradeRecentDisplayOralNodeId()]).toEqual([
    sets[1]!.label,
    sets[1]!.node_id,
  ]);
});

test('a set that is not in the content cannot be started', async () => {
  await act(async () => GLOBAL.navigator.navigate('OralCalcEntry', {type: 'kousuan', node_id: 7}));
  expect(screen.getByText('暂时没有内容哦')).toBeTruthy();
  expect(screen.queryByText('开始')).toBeNull();
});

test.each([
  [{max_right: 12}, 'oral_medal_2'],
  [{max_right: 16}, 'oral_medal_1'],
  [{max_right: 0}, 'oral_medal_0'],
  [{max_right: undefined, level_b: 0}, 'oral_medal_3'],
  [{max_right: 9, level_b: undefined}, 'oral_medal_0'],
] as const)('the medal for %j is %s', (set, medal) => {
  expect(medalOf({level_b: 8, level_a: 12, level_a_plus: 16, ...set})).toBe(pictures[medal]);
});
