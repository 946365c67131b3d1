import type {UnknownAction} from '@reduxjs/toolkit';
import type {UserState} from '#/data/types/store';
import {device} from '../../host/libraries/device';
import type * as Plain from '../../common/storege';
import {initDevicesInfo, resetDevicesInfo, switchSound} from './actions/DevicesActions';
import {resetAllGameData, toggleBGM, updateGameInfo, updateOneGameInfo} from './actions/GameActions';
import {changeGradeIndex, initUserInfo, initUserToken, resetUserInfo} from './actions/UserActions';
import {RootReducer} from './RootReducer';
import type * as Trees from './reducers/MiniCourseReducer';
import {utilSlice} from './reducers/utilSlice';

const after = (...actions: UnknownAction[]) => actions.reduce(RootReducer, RootReducer(undefined, {type: ''}));
const update = (slice: string, payload: object) => ({type: `${slice}/update`, payload});

test('the next kid inherits nothing of the former one', () => {
  const first = after();
  const former = after(
    initUserToken('token', 'code'),
    changeGradeIndex(3),
    update('user', {favoriteTexts: ['a'], explain_history: [1], lenovo_openid: 'id', is_first_login: true}),
  );
  former.user.kids!.push({subid: 1, user_token: 'token', user_info: {nickname: 'Mia'}});
  const {user} = RootReducer(former, resetUserInfo());
  expect(user).toEqual({...first.user, lenovo_openid: 'id', is_first_login: true});
  expect(user.kids).toEqual([]);
});

test('a kid without a grade gets the first one of the build', () => {
  const gradeOf = (build: 'zh' | 'en') => {
    device.set({build});
    return after().user.grade_sem_id;
  };
  expect([gradeOf('en'), gradeOf('zh')]).toEqual(['10_0', '11_0']);
});

test('a stored user without a level begins at the first one', () => {
  const lessonsFinishedStatus = {5: 'A'} as const;
  const cases: [UserState, UserState['miniCourse']][] = [
    [{}, {currentLevelId: 7001}],
    [{miniCourse: {currentLevelId: 0, lessonsFinishedStatus}}, {currentLevelId: 7001}],
    [{miniCourse: {currentLevelId: 7003, lessonsFinishedStatus}}, {currentLevelId: 7003, lessonsFinishedStatus}],
  ];
  for (const [user, miniCourse] of cases) {
    expect(after(initUserInfo(user)).user.miniCourse).toEqual(miniCourse);
    expect(user.miniCourse).toEqual(miniCourse);
  }
});

test('devices: a reset clears the limits, and restoring merges the stored fields', () => {
  const stored = {isVibrate: false, limitDurationItem: {label: 'a', value: 15}, other: 1};
  const restored = after(switchSound(false), initDevicesInfo(stored));
  expect(restored.devices).toMatchObject({...stored, isSound: false});
  expect(RootReducer(restored, resetDevicesInfo()).devices).toEqual({...after().devices, other: 1});
});

test('games: records are merged by key, settings are set one by one', () => {
  const [a, b, c] = [1, 2, 3].map(max_score => ({1: {max_score}}));
  const state = after(updateGameInfo({a: a!, b: b!}), updateOneGameInfo({b: c!, a: c!}), toggleBGM(false));
  expect(state.game).toMatchObject({gameData: {a, b: c}, global_config: {bgm: false, vibrate: true}});
  const played = {...state, game: {...state.game, gameChapterLastPlay: {schema: 'a.1'}}};
  expect(RootReducer(played, resetAllGameData()).game).toEqual({...played.game, gameData: {}});
});

test('unknown actions return the same state', () => {
  const state = after();
  for (const type of ['change_limit_remain_time', 'constructor', 'miniCourse/finishSection367/pending', 'util/other']) {
    expect(RootReducer(state, {type})).toBe(state);
  }
});

test('home: dispatched records can still be changed, and other levels stay', () => {
  const {updateUnitLocation, banners, savedCocosData} = utilSlice.actions;
  const location = [0, 10];
  const records = {'1_2': {star: 3}};
  const {util} = after(
    updateUnitLocation({levelId: 7002, location: [0]}),
    updateUnitLocation({levelId: 7001, location}),
    savedCocosData({key: '', value: records}),
    savedCocosData({key: '1_3', value: {star: 1}}),
    banners([]),
  );
  location.push(20);
  expect(util).toMatchObject({
    unitLocationByLevelId: {7001: [0, 10, 20], 7002: [0]},
    savedCocosData: {'1_2': {star: 3}, '1_3': {star: 1}},
  });
});

test('the course trees are restored from storage, and unreadable ones are ignored', () => {
  jest.spyOn(console, 'error').mockImplementation();
  const start = (text: string) => {
    let state: unknown;
    jest.isolateModules(() => {
      const {storage}: typeof Plain = require('../../common/storege');
      storage.set('miniCourseState', text);
      const {MiniCourseReducer}: typeof Trees = require('./reducers/MiniCourseReducer');
      state = MiniCourseReducer(undefined, {type: ''});
    });
    return state;
  };
  expect(start('{"miniCourseTree":{"version":1}}')).toEqual({miniCourseTree: {version: 1}});
  expect(start('{"miniCourse')).toBeNull();
});
