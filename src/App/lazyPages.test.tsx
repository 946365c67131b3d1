import React from 'react';
import {act, render} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {dialogs} from '#/pages/dialog/DialogScreen';
import {tabPages} from '#/pages/main/Portrait/tabs';
import '#/index';
import {App} from '.';

/** The modules under `src/pages` that have run. */
const loadedModules = () => Object.keys(require.cache).flatMap(file => file.split('/src/pages/')[1] ?? []);

test('a start runs the modules of its first page and of no other', async () => {
  await startBackend();
  jest.useFakeTimers();
  // The tables of tabs and dialogs load later than the first page, and have to be lazy as well.
  expect({...dialogs, ...tabPages}).toHaveProperty('Home');
  const tables = ['dialog/DialogScreen.tsx', 'main/Portrait/tabs.ts'];

  render(<App />);
  for (let ms = 0; ms < 30_000 && !GLOBAL.navigator.isReady(); ms += 50)
    await act(() => jest.advanceTimersByTimeAsync(50));
  expect(GLOBAL.navigator.getCurrentRoute()?.name).toBe('LoginLaunch');
  const needed = /^(AppLoadingPageNew\/|PageRoot|cocos\/CocosPageOverlay|login\/(LoginLaunchPage|views)\/)/;
  expect(loadedModules().filter(file => !needed.test(file))).toEqual(tables);
});
