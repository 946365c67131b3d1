import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {storage} from '../../../common/storege';
import {envKEY} from '#/common/StorageKeys';
import {Env} from '#/data/Enumerations';
import {EnvManager} from '#/managers/env/EnvManager';
import {PackageManager} from '#/managers/PackageManager';
import {DataDB} from '#/service/DataDB';
import {changeCurCoins} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {buildCourse, pass, renderView, setCourse, setUser} from '#/testing';
import {DebugOverlayEntry} from '.';

const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', {name})));
const record = (lesson: number, section: number) =>
  PackageManager.getInstance().getGamePrivateData(`section_${lesson}_${section}`, 'user_data');
const user = () => store.getState().user;
const states = () => user().miniCourse?.lessonsFinishedStatus;
const lastLog = () => user().lastLocalSectionLogUpdateTimestamp;

beforeEach(async () => {
  DataDB.init();
  await setUser({
    miniCourse: {currentLevelId: 7001, lessonsFinishedStatus: {1283: 'B', 961: 'A'}},
    lastLocalSectionLogUpdateTimestamp: 5,
  });
  await renderView(<DebugOverlayEntry />);
  await press('调试');
});

test('each button sets its lesson to the state in its label', async () => {
  jest.spyOn(EnvManager.getInstance(), 'getAppTime').mockReturnValue(1_750_000_000_600);

  await press('完成课节 1283（仅游戏数据）');
  const result = {star: 3, duration: 2, un_answer: 0, score: 100, right: 8, wrong: 0, combo: 8, retry: 0};
  const levels = [1001, 1002, 1003].map(id => ({id, ...result}));
  expect(record(1283, 1)).toStrictEqual({1: {star: 3, progress: [], levels}});
  expect(record(1283, 2)).toMatchObject({2: {levels: [{id: 2001, score: 150, questionCount: 10}]}});
  expect(record(1283, 3)).toMatchObject({3: {levels: [{id: 3001, duration: 0}]}});
  expect(states()).toEqual({1283: 'B', 961: 'A'});

  await press('完成课节 10543');
  expect(record(10543, 3)).toMatchObject({3: {star: 3, levels: [{id: 3001, maxRight: 8}]}});
  expect([states(), lastLog()]).toEqual([{1283: 'B', 961: 'A', 10543: 'A+'}, 5]);
  await press('重置课节 10543');
  expect([record(10543, 3), states()?.[10543]]).toEqual([{}, '']);

  await press('课节 1085 已跳过，本地最新');
  expect([states()?.[1085], lastLog()]).toEqual(['skipped', 1_750_000_001]);
  await press('课节 1085 未完成，本地最新');
  expect(states()?.[1085]).toBe('');

  await press('重置课节 961，服务器最新');
  expect([record(961, 7), states()?.[961], lastLog()]).toEqual([{__id__: 44444}, '', 0]);

  await press('重置课节 1283');
  expect([1, 2, 3].map(section => record(1283, section))).toEqual(Array(3).fill({__id__: 44444}));
  expect([states(), user().miniCourse?.currentLevelId]).toEqual([{}, 7001]);
});

test('the walk opens the next level every five seconds, and the first one after the last', async () => {
  jest.useFakeTimers();
  const level = () => user().miniCourse?.currentLevelId;
  await press('逐个切换级别');
  await pass(5000);
  expect(level()).toBe(7001);

  await setCourse(buildCourse());
  const levels = store.getState().miniCourse!.miniCourseTree!.root.children.map(({level_id}) => level_id);
  await pass(3000);
  await press('逐个切换级别');
  await pass(4900);
  expect(level()).toBe(7001);
  await pass(100);
  expect(level()).toBe(7002);
  await setUser({miniCourse: {currentLevelId: Math.max(...levels)}});
  await pass(5000);
  expect(level()).toBe(7000);
});

test('clearing the data keeps only the environment, ignores late writes and ends the app', async () => {
  jest.useFakeTimers();
  DataDB.setItem(envKEY, Env.develop);
  await press('清理数据并重启');
  store.dispatch(changeCurCoins(8));
  DataDB.setItem('late', 'reply');
  await pass(500);
  expect(device.running).toBe(false);
  expect(storage.getAllKeys().map(key => [key, storage.getString(key)])).toEqual([[envKEY, Env.develop]]);
});
