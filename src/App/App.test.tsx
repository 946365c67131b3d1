import React from 'react';
import {act, cleanup, render} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import type {Platform} from '../../host/page/Device';
import {storage} from '../../common/storege';
import {
  EN_USER_DATA_CACHE_KEY,
  STORE_DEVICES,
  STORE_TAB_CONFIG,
  STORE_USER,
  STORE_USER_TAGS,
  STORE_WATCHED_VIDEOS_ID,
} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {TaskCond} from '#/data/EventNames';
import '#/managers';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {App} from '.';
import {currentTabConfig} from './tabConfig';

const {navigator} = GLOBAL;
const phases: string[] = [];

beforeAll(async () => {
  // It brings the files that ship with the app.
  await startBackend();
  for (const level of ['log', 'debug', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  for (const phase of Object.values(TaskCond)) {
    TaskManager.getInstance().registerTask(phase, () => phases.push(phase));
  }
});
beforeEach(() => {
  jest.useFakeTimers();
  phases.length = 0;
});
afterEach(() => {
  cleanup();
  jest.useRealTimers();
});

/** Starts the app on a phone that holds these records of its user, and gives the first screen. */
async function start(records: Record<string, string> = {}) {
  DataDB.init();
  for (const [key, text] of Object.entries(records)) DataDB.setUserItem(key, text);
  render(<App />);
  const began = Date.now();
  while (!navigator.isReady() && Date.now() - began < 10_000) await act(() => jest.advanceTimersByTimeAsync(50));
  return navigator.getCurrentRoute()?.name;
}

test.each<[Platform, 'zh' | 'en', string]>([
  ['android', 'zh', 'LoginLaunch'],
  ['ios', 'en', 'brand-intro'],
  ['android', 'en', 'novice-questionnaire'],
])('a first start on %s in %s begins with %s', async (platform, build, route) => {
  device.set({platform, build});
  expect(await start()).toBe(route);
  expect(phases).toEqual(['AppLaunch', 'AppLoading', 'PermissionInit', 'WillShowNavigation', 'ShowNavigation']);
});

test('a start brings back what is stored, and gets by without what cannot be read', async () => {
  device.set({platform: 'android', build: 'zh'});
  const user = {is_finish_guide: true, user_tags: ['new'], watched_videos_id: ['1']};
  const route = await start({
    [STORE_DEVICES]: '{"isSound": fal',
    [STORE_USER]: JSON.stringify(user),
    [STORE_WATCHED_VIDEOS_ID]: '["2"]',
    [EN_USER_DATA_CACHE_KEY]: '{"user_token": "token", "user_code": "code"}',
  });
  expect(route).toBe('Home');
  expect(store.getState().user).toMatchObject({user_token: 'token', miniCourse: {currentLevelId: 7001}});
  expect(store.getState().devices.isSound).toBe(true);
  // Each item of an old record gets a place of its own, once.
  expect([STORE_USER_TAGS, STORE_WATCHED_VIDEOS_ID].map(DataDB.getUserItemList)).toEqual([['new'], ['2']]);
});

test('the newer tabs count, without those that this version does not know', async () => {
  const tabsWith = async (stored: object) => {
    storage.set(STORE_TAB_CONFIG, JSON.stringify(stored));
    return (await currentTabConfig()).tab.map(({type}) => type);
  };
  const tab = [{type: 'Home'}, {type: 'Moon'}, null];
  const shipped = await tabsWith({});
  expect(shipped.length).toBeGreaterThan(1);
  expect(await tabsWith({version: 0.5, tab})).toEqual(shipped);
  expect(await tabsWith({version: Date.now(), tab})).toEqual(['Home']);
  expect(await tabsWith({version: Date.now()})).toEqual([]);
});
