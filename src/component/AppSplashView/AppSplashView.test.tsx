import React from 'react';
import blob from 'react-native-blob-util';
import {fireEvent, screen} from '@testing-library/react';
import {splashDebugKEY, splashIpKEY, splashPortKEY} from '#/common/StorageKeys';
import {EnvManager} from '#/managers/env/EnvManager';
import {SplashManager} from '#/managers/SplashManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {connectBackend, pass, passUntil, renderView, settle} from '#/testing';
import {getWritablePath} from '#/utils/FileUtils';
import * as layouts from '../RemoteView/layout';
import {AppSplashView} from '.';

const LAYOUT = JSON.stringify({normal: {children: [{type: 'Text', text: 'Hello'}]}});
const onFinish = jest.fn();

async function show(config: object = {}, layout = LAYOUT) {
  DataDB.init();
  SplashManager.getInstance().setCurrentConfig({id: 1, resource_id: 5, ...config});
  await blob.fs.writeFile(getWritablePath('ResourcePack/resource_5/config.json'), layout);
  const view = await renderView(<AppSplashView onFinish={onFinish} />);
  await settle();
  return view;
}

/** Returns the numbers on the button, one per second, until `onFinish` is called. */
async function countDown() {
  let seen = '';
  while (!onFinish.mock.calls.length && seen.length < 10) {
    seen += screen.queryByRole('button')?.textContent.replace(/^跳过 (\d+) s$/, '$1') ?? '-';
    await pass(1000);
  }
  await pass(3000);
  expect(onFinish).toHaveBeenCalledTimes(1);
  return seen;
}

beforeEach(() => {
  jest.useFakeTimers();
  onFinish.mockClear();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each([
  [undefined, '543210'],
  [0, '543210'],
  ['', '543210'],
  ['soon', '543210'],
  ['Infinity', '543210'],
  ['3', '3210'],
  ['0', '0'],
])('a length of %j counts %s', async (total_seconds, expected) => {
  await show({total_seconds});
  expect(await countDown()).toBe(expected);
});

test('an unreadable layout shows nothing, and the splash ends after the default length', async () => {
  await show({total_seconds: 2}, '{"cut');
  expect(await countDown()).toBe('------');
});

test('a layout that throws draws nothing, and the count-down goes on', async () => {
  jest.spyOn(layouts, 'placeNodes').mockImplementation(() => {
    throw new Error('broken');
  });
  await show({total_seconds: 2});
  expect(screen.queryByText('Hello')).toBeNull();
  expect(await countDown()).toBe('210');
});

test.each([
  [0, 1],
  ['3', 3],
])('with a skip delay of %j the button works once, from second %d on', async (min_skip_seconds, second) => {
  const track = jest.spyOn(AnalyticsModule, 'track');
  const before = SplashManager.getInstance().getSplashShowCountObj(1).count;
  const {unmount} = await show({min_skip_seconds});
  for (let i = 0; i < 8; i++) {
    fireEvent.click(screen.getByRole('button'));
    fireEvent.click(screen.getByRole('button'));
    await pass(1000);
  }
  unmount();
  expect(onFinish).toHaveBeenCalledTimes(1);
  expect(SplashManager.getInstance().getSplashShowCountObj(1).count).toBe(before + 1);
  expect(track.mock.calls).toMatchObject([
    ['ta_app_view', {$title: 'AppSplashView', module_name: 'splashId_5'}],
    ['ta_app_click', {$element_id: 'app-splash-view-skip', $element_content: second}],
    ['debug', {fail_reason: 'AppSplashView dismiss'}],
  ]);
});

test("in debug mode the layout comes from the designer's machine", async () => {
  const {hostname, port} = new URL(await connectBackend());
  const values: Record<string, string> = {[splashDebugKEY]: 'on', [splashIpKEY]: hostname, [splashPortKEY]: port};
  jest.spyOn(EnvManager.getInstance(), 'getDevData').mockImplementation(key => values[key]);
  await show();
  expect(screen.getByText('Hello')).toBeTruthy();
  await passUntil(() => screen.queryByText('每天十分钟，天天有进步'), 1100);
});
