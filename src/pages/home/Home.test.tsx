import React from 'react';
import {fireEvent, screen, within} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import type {ById} from '#/data/types/ById';
import type {LessonStatus} from '#/data/types/course';
import {ApolloManager} from '#/managers/ApolloManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {SoundService} from '#/service/SoundService';
import {store} from '#/state/DataStore';
import {buildCourse, pass, renderPages, resetUser, routeName, setCourse, setProgress, setUser} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Home} from '.';

const tree = buildCourse();
const onLessonClicked = jest.fn();
const sound = jest.spyOn(SoundService.getInstance(), 'playEffect').mockImplementation();
const clicks = jest.spyOn(AnalyticsModule, 'appClick').mockImplementation();

const util = () => store.getState().util;
const card = (name: string) => within(screen.getByTestId('home-path')).getByText(name).closest('button')!;
const named = () => screen.getByTestId('unit-in-view').textContent;
async function scrollTo(y: number) {
  fireEvent.scroll(screen.getByTestId('home-path'), {target: {scrollTop: y}});
  await pass(20);
}
const scrollToUnit = (index: number) => scrollTo(util().unitLocationByLevelId[7001]![index]!);

const Page = () => <Home onLessonClicked={onLessonClicked} />;

async function show(look: 'V8' | 'classic', statuses: ById<LessonStatus> = {}, levelId?: number) {
  jest.spyOn(UserExpGroupManager.getInstance(), 'checkV8HomeStyleSync').mockReturnValue(look === 'V8');
  setCourse({...tree});
  await setProgress(statuses, levelId);
  await renderPages({Home: Page, 'course-stage': null, 'course-detail': null});
  await pass(500);
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  resetUser();
});

test('cards show medals, the current lesson, locks and the skip bubble, and report taps', async () => {
  await show('V8', {1: 'B-', 213: 'skipped'});
  within(card('数6和7')).getByLabelText('奖牌 B-');
  expect(card('数8和9').getAttribute('aria-selected')).toBe('true');
  within(card('数到10')).getByLabelText('未解锁');
  expect(screen.getAllByLabelText('跳到这里')).toHaveLength(1);

  fireEvent.click(card('数到10'));
  expect(onLessonClicked).toHaveBeenCalledWith(tree.lessons[213], 2, tree.courses[2101]);

  await setProgress({1: 'B-', 1283: 'A+'});
  within(card('数8和9')).getByLabelText('奖牌 A+');
  expect(card('数到10').getAttribute('aria-selected')).toBe('true');
  const whiteListStatus = {...store.getState().user.whiteListStatus!, is_home_level_unlock: true};
  await setUser({whiteListStatus});
  expect(screen.queryByLabelText('未解锁')).toBeNull();
});

test('a finger invites a new child to the first lesson, until it has been tapped', async () => {
  await show('V8');
  const seen = () => within(card('数6和7')).queryByTestId('finger-guide') !== null;
  await pass(1500);
  expect(seen()).toBe(true);
  fireEvent.click(card('数6和7'));
  expect([seen(), LocalStorageHelper.finishedVipFingerLottie]).toEqual([false, true]);
  DataDB.login(false, 1, 'sibling');
  await setProgress({});
  await pass(1500);
  expect(seen()).toBe(true);
});

test('the bar starts on the current unit without a sound, and names another unit once it has stayed in view', async () => {
  await show('classic', {961: 'A'});
  expect(named()).toBe('第 2 单元数字排队');
  await scrollToUnit(0);
  await pass(100);
  await scrollToUnit(1);
  await pass(500);
  expect(sound).not.toHaveBeenCalled();

  for (const index of [2, 3, 4]) await scrollToUnit(index);
  expect([named(), util().isHomeScrolling]).toEqual(['第 2 单元数字排队', true]);
  await pass(200);
  expect([named(), util().isHomeScrolling]).toEqual(['第 5 单元找规律', false]);
  expect(sound).toHaveBeenCalledTimes(1);

  fireEvent.click(screen.getByLabelText('单元详情'));
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({name: 'course-detail', params: {id: 2105}});

  await scrollToUnit(1);
  await pass(300);
  expect(named()).toBe('第 2 单元数字排队');
});

test('the scroll button shows while the current lesson is out of view, above or below', async () => {
  await show('classic', {961: 'A', 1085: 'A'});
  const middle = util().currentLessonOffsetInPageByLevelId[7001]!;
  const seen = [];
  for (const y of [0, middle - 200, middle + 100]) {
    await scrollTo(y);
    seen.push([util().currentLessonInViewport, Boolean(screen.queryByLabelText('回到当前的课'))]);
  }
  expect(seen).toEqual([
    [-1, true],
    [0, false],
    [1, true],
  ]);
});

test.each([
  ['V8', true],
  ['classic', false],
] as const)('%s: another level shows at once: %s', async (look, isAtOnce) => {
  await show(look);
  await setProgress({}, 7002);
  expect(screen.queryByText('数6和7') === null).toBe(isAtOnce);
  await pass(1000);
  expect(named()).toBe(`第 1 单元${tree.courses[2201]!.label}`);
  expect(sound).not.toHaveBeenCalled();
});

describe('the end of the path', () => {
  const lastLessonOf = (levelId: number) => {
    const units = tree.category[tree.levels[levelId]!.children[1]!.node_id]!.children;
    return tree.courses[units.at(-1)!.node_id]!.children.at(-1)!.lesson_id;
  };

  test('leads to the next level once the last lesson has a grade', async () => {
    const setUserInfo = jest.spyOn(ApolloManager.getInstance(), 'setUserInfo').mockResolvedValue(undefined);
    await show('V8', {[lastLessonOf(7001)]: 'history_completed'});
    expect(screen.queryByLabelText('去下一级')).toBeNull();
    await setProgress({[lastLessonOf(7001)]: 'C'});
    fireEvent.click(screen.getByLabelText('去下一级'));
    expect(setUserInfo).toHaveBeenCalledWith({level: 7002});
    expect(clicks).toHaveBeenCalledWith({
      $element_name: 'go_next_mini_course_stage',
      level_id: 7001,
      $element_content: 7002,
    });
    setUserInfo.mockRestore();
  });

  test('a double tap on the next level opens no list of levels', async () => {
    await show('classic', {[lastLessonOf(7001)]: 'A'});
    fireEvent.click(screen.getByLabelText('去下一级'));
    await pass(100);
    fireEvent.click(screen.getByLabelText('去下一级'));
    expect([routeName(), store.getState().user.miniCourse?.currentLevelId]).toEqual(['Home', 7002]);
  });

  test.each([
    ['the last level', 7014],
    ['a level that the tree lacks', 7500],
  ])('of %s leads to the list of levels', async (_, levelId) => {
    await show('V8', {[lastLessonOf(7014)]: 'A'}, levelId);
    fireEvent.click(screen.getByLabelText('看看其他级别'));
    expect(routeName()).toBe('course-stage');
  });
});
