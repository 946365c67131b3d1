import React from 'react';
import {render} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {dialogs} from '#/pages/dialog/DialogScreen';
import {tabPages} from '#/pages/main/Portrait/tabs';
import '#/index';
import {passUntil, routeName} from '#/testing';
import {App} from '.';

/** The modules under `src/pages` that have run. */
const loadedModules = () => Object.keys(require.cache).flatMap(file => file.split('/src/pages/')[1] ?? []);

test('a start runs only the modules of its first page', async () => {
  await startBackend();
  jest.useFakeTimers();
  // The tables of tabs and dialogs load later than the first page, and have to be lazy as well.
  expect({...dialogs, ...tabPages}).toHaveProperty('Home');
  const tables = ['dialog/DialogScreen.tsx', 'main/Portrait/tabs.ts'];

  render(<App />);
  await passUntil(() => GLOBAL.navigator.isReady());
  expect(routeName()).toBe('LoginLaunch');
  const needed = /^(AppLoadingPageNew\/|PageRoot|cocos\/CocosPageOverlay|login\/(LoginLaunchPage|views)\/)/;
  expect(loadedModules().filter(file => !needed.test(file))).toEqual(tables);
});
