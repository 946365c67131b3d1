import React from 'react';
import {act, screen} from '@testing-library/react';
import {OverFullScreen} from '#/component/OverFullScreen';
import {pass, pressBack, renderView} from '#/testing';
import {ImageProgressLoadingManager} from './ImageProgressLoadingManager';

const loading = ImageProgressLoadingManager.getInstance();
const shown = () => document.body.textContent;

beforeEach(async () => {
  jest.useFakeTimers();
  await renderView(<OverFullScreen />);
});
afterEach(() => {
  act(() => loading.hide());
  jest.restoreAllMocks();
});

test.each([
  {step: 5, isRandom: false, second: 15, last: 95},
  {step: 29, isRandom: false, second: 63, last: 92},
  {step: 10, isRandom: true, second: 11, last: 95},
])('advances by $step (random: $isRandom) and rests at $last', async ({step, isRandom, second, last}) => {
  jest.spyOn(Math, 'random').mockReturnValue(0.21);
  // The timer of an earlier call must not go on adding.
  act(() => loading.show(true, 1, 50));
  act(() => loading.show(true, step, 200, isRandom));
  await pass(400);
  expect(shown()).toBe(`已加载${second}%`);
  await pass(10_000);
  expect(shown()).toBe(`已加载${last}%`);
});

test('takes progress up to 100 and a note; the back key hides it, and the next showing starts afresh', async () => {
  act(() => loading.show(false, 5, 200));
  expect(shown()).toBe('');
  act(() => {
    loading.show(true, 5, 200);
    loading.updateProgress(100);
    loading.updateProgress(120);
  });
  screen.getByText('已加载100%');
  act(() => loading.setProgressNote('almost'));
  expect(shown()).toBe('almost');
  await pressBack();
  expect(shown()).toBe('');
  act(() => loading.show(true, 5, 200));
  expect(shown()).toBe('已加载5%');
});

test('hides the overlay that it showed, also after a newer host has taken over', async () => {
  for (const again of [false, true]) {
    act(() => loading.show(true, 5, 200));
    await renderView(<OverFullScreen />);
    act(() => loading.show(again, 5, 200));
    act(() => loading.hide());
    expect(shown()).toBe('');
  }
});
