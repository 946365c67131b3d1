import {Config} from '#/common/Config';
import {HEAD_IMG_BASE_URL} from '#/common/Constants';
import {MergeActionType} from '#/data/actionTypes';
import type {GameTree} from '#/data/types/game';
import {updateAllGames} from '#/state/actions/GameActions';
import {updateUser} from '#/state/actions/UserActions';
import {StoreManager} from './StoreManager';

const manager = StoreManager.getInstance();

test('the head picture shows what is worn, and the standard parts elsewhere', () => {
  const cases: [worn: number[], picture: string][] = [
    [[1012, 3005], '1012_2000_3005_4000_5000'],
    [[], '1000_2000_3000_4000_5000'],
    [[7002], '1000_2000_3000_4000_5000__7002'],
  ];
  for (const [cur_dress, picture] of cases) {
    manager.dispatch(updateUser({cur_dress}));
    expect(manager.getUserInfo().headimgurl).toBe(`${Config.CDN_URL}${HEAD_IMG_BASE_URL}${picture}.png`);
  }
});

test('the user info has the grade, and the level with its label', () => {
  manager.dispatch(updateUser({grade_sem_id: '21_1', miniCourse: {currentLevelId: 7002}}));
  const user = () => manager.getUserInfo();
  expect(user()).toMatchObject({gradeId: 21, semIdx: 1, currentLevelId: 7002, currentLevelLabel: ''});
  const miniCourseTree = {levels: {7002: {label: 'L2'}}, courses: {}, lessons: {}};
  manager.dispatch({type: MergeActionType.miniCourse, payload: {miniCourseTree}});
  expect(user().currentLevelLabel).toBe('L2');
});

test('a game is found by its key or schema, in the list of the grade or in any, skipping malformed nodes', () => {
  expect([manager.getGameListInfoByGameSchema('Count'), manager.getGamePopupInfo('count')]).toEqual([null, undefined]);

  const popup = Object.fromEntries(
    [
      ['a', 'Count', 'count.1', 'count.2'],
      ['b', 'Nim', 'nim.2'],
      ['c', 'Count21', 'count.21'],
    ].map(([id, game_schema, ...games]) => [id, {game_schema, children: games.map(game_id => ({game_id}))}]),
  );
  const grade = (id: number, ...ids: string[]) => {
    const children = ids.map(popup_id => ({popup_id}));
    return {grade_id: id, level_id: id, children: [{children: [{children}]}]};
  };
  const broken = {...grade(21), children: [null, {children: 'text'}, {children: [null, {children: [null]}]}]};
  const tree = {children: [null, broken, grade(11, 'c'), grade(21, 'missing', 'bare', 'b', 'a')]};
  manager.dispatch(updateAllGames({tree, popup: {bare: {children: [null, {}]}, ...popup}} as object as GameTree));

  expect(manager.getGameListInfo('count', 2)?.popup_id).toBe('a');
  expect(manager.getGameListInfo('count', 21)).toBeUndefined();
  expect(manager.getGameListInfo('ni')?.popup_id).toBe('b');
  expect(manager.getGameListInfoByGameSchema('Count')?.popup_id).toBe('a');
  expect(manager.getGameByGameSchema('Count21')).toBeUndefined();
  expect(manager.getGamePopupInfo('count')).toBe(popup.c);
});
