/*
 * Runs the eye protection tint through its manager on a fake clock. After each switch the test
 * compares what is drawn, what the manager reports and what is stored, so the three cannot drift
 * apart unnoticed.
 */
import React from 'react';
import {act, render, screen} from '@testing-library/react';
import {storage} from '../../common/storege';
import {IS_EYE_PROTECTION_OPEN} from '#/common/StorageKeys';
import {EyeProtectionManager} from '#/managers/EyeProtectionManager';
import {pass} from '#/testing';
import {EyeProtectionView} from './EyeProtectionView';

// In the test environment the browser's UI kit skips animations.
process.env.NODE_ENV = 'development';

const manager = EyeProtectionManager.getInstance();
const ref = (view: typeof manager.viewRef) => manager.setViewRef(view);
const switchTo = (isOn: boolean) => act(async () => (isOn ? manager.show() : manager.hide()));
/**
 * Null means that no tint is drawn at all, which is what a finished fade-out must leave.
 */
const strength = () => {
  const tint = screen.queryByTestId('tint');
  return tint && Number(Number(tint.style.opacity).toFixed(2));
};
const state = () => [strength(), manager.getOpenState(), storage.getString(IS_EYE_PROTECTION_OPEN)];

beforeEach(() => jest.useFakeTimers());

test('the tint fades in and out, a new fade starts from the current strength, and the last call wins', async () => {
  const {unmount} = render(<EyeProtectionView ref={ref} />);
  await act(async () => manager.init());
  expect(state()).toEqual([null, false, 'false']);
  await switchTo(true);
  await pass(500);
  const half = strength()!;
  expect(half).toBeGreaterThan(0.05);
  expect(half).toBeLessThan(0.2);
  await switchTo(false);
  await pass(50);
  // Shortly after the reversal the tint must still be near `half`. A fade-out that began at the
  // full 0.25 would be visibly stronger.
  expect(Math.abs(strength()! - half)).toBeLessThan(0.05);
  await switchTo(true);
  await pass(1100);
  expect(state()).toEqual([0.25, true, 'true']);

  // After a restart the tint is visible at once.
  unmount();
  render(<EyeProtectionView ref={ref} />);
  // No time passes after this second mount, so a fade from zero would fail here.
  expect(strength()).toBe(0.25);
  await switchTo(false);
  await pass(1100);
  expect(state()).toEqual([null, false, 'false']);
});
