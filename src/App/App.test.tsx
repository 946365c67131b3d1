import React from 'react';
import blob from 'react-native-blob-util';
import {cleanup, render, screen} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import type {Platform, Settings} from '../../host/page/Device';
import {storage} from '../../common/storege';
import {
  COCOS_MUTATE_LIST,
  EN_USER_DATA_CACHE_KEY,
  STORE_DEVICES,
  STORE_GAME,
  STORE_TAB_CONFIG,
  STORE_USER,
  STORE_USER_TAGS,
  STORE_WATCHED_VIDEOS_ID,
} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {STORE_SPLASH_CONFIG, privateDataKey, splashDebugKEY} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import '#/managers';
import {ApolloManager} from '#/managers/ApolloManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {PackageManager} from '#/managers/PackageManager';
import {TaskManager} from '#/managers/TaskManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {DataDB} from '#/service/DataDB';
import {UserData} from '#/service/UserData';
import {store} from '#/state/DataStore';
import {pass, passUntil, routeName} from '#/testing';
import {getWritablePath} from '#/utils/FileUtils';
import {App} from '.';
import {currentTabConfig} from './tabConfig';

const {navigator} = GLOBAL;
const phases: string[] = [];

beforeAll(async () => {
  // The backend provides the files that ship with the app.
  await startBackend();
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
  device.set({freeBytes: 9_000_000_000});
  jest.useRealTimers();
});

/** Starts the app with these stored records of its user, and returns the first screen. */
async function start(records: Record<string, string> = {}, phone: Partial<Settings> = {}) {
  DataDB.init();
  for (const [key, text] of Object.entries(records)) DataDB.setUserItem(key, text);
  device.set(phone);
  render(<App />);
  await passUntil(() => navigator.isReady());
  return routeName();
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

test('a start restores what is stored, and ignores what cannot be read', async () => {
  device.set({platform: 'android', build: 'zh'});
  const user = {is_finish_guide: true, user_tags: ['new'], watched_videos_id: ['1']};
  const route = await start({
    [STORE_DEVICES]: '{"isSound": fal',
    [STORE_USER]: JSON.stringify(user),
    [STORE_WATCHED_VIDEOS_ID]: '["2"]',
    [EN_USER_DATA_CACHE_KEY]: '{"user_token": "token", "user_code": "code"}',
    // Stored by older versions when the app was closed during an explanation.
    [STORE_GAME]: '{"global_config": {"bgm": false}}',
  });
  expect(route).toBe('Home');
  expect(store.getState().game.global_config.bgm).toBe(true);
  expect(store.getState().user).toMatchObject({user_token: 'token', miniCourse: {currentLevelId: 7001}});
  expect(store.getState().devices.isSound).toBe(true);
  // Each field of an old record becomes an item of its own, unless that exists already.
  expect([STORE_USER_TAGS, STORE_WATCHED_VIDEOS_ID].map(DataDB.getUserItemList)).toEqual([['new'], ['2']]);
});

describe('a returning kid reaches the home', () => {
  const kid = {[STORE_USER]: JSON.stringify({is_finish_guide: true, user_token: 'token'})};
  const expectHome = async () => {
    // The home's tasks begin after its first frame.
    await pass(0);
    expect(phases).toEqual(expect.arrayContaining(['PermissionInit', 'HomePageEnter']));
    expect([routeName(), screen.queryByText('这个页面打不开')]).toEqual(['Home', null]);
  };
  beforeEach(() => device.set({platform: 'android', build: 'zh'}));

  test.each(['{"cut', 'null', '7', '[null]'])('with the stored text %s in its lists and settings', async text => {
    for (const key of [STORE_TAB_CONFIG, 'localUserExpGroups']) storage.set(key, text);
    await start({...kid, [COCOS_MUTATE_LIST]: text, [privateDataKey('section_1_1')]: text});
    await expectHome();
    expect(PackageManager.getInstance().getGamePrivateData('section_1_1', 'user_data')).toBeFalsy();
    expect(UserExpGroupManager.getInstance().getClientUserExpGroupsSync()).toMatchObject([{log_name: 'exp_2'}]);
    expect(await new ApolloManager().flushGraphQLTask()).toMatchObject({code: 1});
  });

  test('when a step of loading throws', async () => {
    jest.spyOn(UserData, 'registerRedux').mockImplementationOnce(() => {
      throw new Error('broken');
    });
    await start(kid);
    expect([routeName(), phases.includes('ShowNavigation')]).toEqual(['Home', true]);
  });

  test('with a store that refuses writes', async () => {
    for (const key of [STORE_TAB_CONFIG, 'localUserExpGroups']) storage.remove(key);
    await start(kid, {freeBytes: 0});
    await expectHome();
    expect((await currentTabConfig()).tab.length).toBeGreaterThan(1);
    const groups = UserExpGroupManager.getInstance();
    expect(groups.getClientUserExpGroupsSync()).toEqual(groups.getClientUserExpGroupsSync());
  });
});

test.each([false, true])('a due splash comes before the navigation; in debug mode (%s) it stays', async isDebugMode => {
  const devData = jest.spyOn(EnvManager.getInstance(), 'getDevData');
  devData.mockImplementation(key => (isDebugMode && key === splashDebugKEY) || undefined);
  await blob.fs.writeFile(getWritablePath('ResourcePack/resource_5/config.json'), '{}');
  DataDB.setUserItemObj(STORE_SPLASH_CONFIG, {id: 1, resource_id: 5, total_seconds: 1});
  render(<App />);
  await passUntil(() => screen.queryByText('跳过 1 s'));
  expect(phases).not.toContain('WillShowNavigation');
  for (const ms of [2000, 200]) await pass(ms);
  const stays = [screen.queryByText('跳过 0 s'), screen.queryByText('开屏调试中'), !navigator.isReady()];
  expect(stays.map(Boolean)).toEqual([isDebugMode, isDebugMode, isDebugMode]);
  devData.mockRestore();
});

test('the newer tabs are used, without duplicates and unknown types; an empty list is ignored', async () => {
  const tabsWith = async (stored: object) => {
    storage.set(STORE_TAB_CONFIG, JSON.stringify(stored));
    return (await currentTabConfig()).tab;
  };
  const tab = [{type: 'Home', label: {}}, {type: 'Moon'}, null, {type: 'Home'}];
  const shipped = await tabsWith({});
  expect(shipped.length).toBeGreaterThan(1);
  expect(await tabsWith({version: 0.5, tab})).toEqual(shipped);
  expect(await tabsWith({version: Date.now(), tab})).toEqual([{type: 'Home', label: ''}]);
  expect(await tabsWith({version: Date.now()})).toEqual(shipped);
});
