import React, {createRef} from 'react';
import {act, render, screen} from '@testing-library/react';
import {TOAST_DEFAULT_DELAY, TOAST_LINEARTIME} from '#/common/Constants';
import {ToastManager} from '#/managers/ToastManager';
import {ToastView} from './ToastView';

const FADING = 2 * TOAST_LINEARTIME;
const toast = ToastManager.getInstance();
const show = (options: Parameters<typeof toast.show>[0]) => act(async () => toast.show(options));
const hideInstantly = () => act(async () => toast.hideInstantly());
const wait = (ms: number) => act(async () => jest.advanceTimersByTime(ms));
const shown = () => document.body.textContent;

beforeEach(() => {
  jest.useFakeTimers();
  const view = createRef<ToastView>();
  render(<ToastView ref={view} visible={false} contentText="" />);
  toast.setViewRef(view.current);
});
afterEach(() => jest.useRealTimers());

test('a toast shows for its own delay, also when it replaces another one', async () => {
  await show({contentText: 'first', delay: 0});
  await wait(TOAST_DEFAULT_DELAY + FADING - 1);
  expect(shown()).toBe('first');
  await show({contentText: 'second', delay: 300});
  await wait(300 + FADING - 1);
  expect(shown()).toBe('second');
  await wait(1);
  expect(shown()).toBe('');
});

test('a number is shown as text, and null as an empty text', async () => {
  await show({contentText: 0});
  expect(shown()).toBe('0');
  await show({contentText: null});
  expect(shown()).toBe('');
});

test('only a toast that allows it can be hidden early', async () => {
  await show({contentText: 'welcome', delay: 1500, needHideInstantly: false});
  await hideInstantly();
  expect(shown()).toBe('welcome');
  await wait(1500 + FADING);
  expect(shown()).toBe('');

  await show({contentText: 'saved'});
  await hideInstantly();
  expect(shown()).toBe('');
  // Both calls come in one update, as with a second press of the back key.
  await act(async () => {
    toast.hideInstantly();
    toast.show({contentText: 'press again'});
  });
  expect(shown()).toBe('press again');
});

test('a loading toast shows its dots one by one', async () => {
  const dots = () => screen.getAllByText('.').map(({style}) => Number(style.opacity));
  await show({contentText: 'loading...', isLoadingText: true, delay: 5000});
  expect(shown()).toBe('loading...');
  const seen = [dots()];
  for (let i = 0; i < 5; i++) {
    await wait(500);
    seen.push(dots());
  }
  expect(seen.map(opacities => opacities.join(''))).toEqual(['000', '100', '110', '111', '000', '100']);
  await show({contentText: 'loading...'});
  expect(shown()).toBe('loading');
  await show({isLoadingText: true});
  expect(shown()).toBe('');
});

test('the screen below gets touches unless the toast disables them', async () => {
  const letsTouchesThrough = () =>
    getComputedStyle(screen.getByText('wait').closest('[style*="opacity"]')!).pointerEvents === 'none';
  await show({contentText: 'wait'});
  expect(letsTouchesThrough()).toBe(true);
  await show({contentText: 'wait', disableClick: true});
  expect(letsTouchesThrough()).toBe(false);
});
