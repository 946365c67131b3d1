/*
 * Follows the opacity of a child through fades in both directions, with fake timers and the
 * default duration of 600 ms.
 */
import React from 'react';
import {Text} from 'react-native';
import {act, render, screen} from '@testing-library/react';
import {SimpleAnimations} from './SimpleAnimations';

// In the test environment the browser's UI kit skips animations.
process.env.NODE_ENV = 'development';

/**
 * Gives null once the child is unmounted, which tells a finished fade-out from a child that is
 * merely transparent.
 */
const opacity = () => {
  const text = screen.queryByText('bubble');
  return text && Number(text.parentElement!.style.opacity).toFixed(1);
};

test('children fade in and out, and stay visible if they are shown again during the fade-out', async () => {
  jest.useFakeTimers();
  const draw = (isVisible: boolean) => (
    <SimpleAnimations isVisible={isVisible}>
      <Text>bubble</Text>
    </SimpleAnimations>
  );
  const {rerender} = render(draw(false));
  // Passing the same `isVisible` again lets the running fade go on, so 300 and 400 ms add up to
  // more than the 600 needed.
  const after = async (isVisible: boolean, ms: number) => {
    rerender(draw(isVisible));
    await act(() => jest.advanceTimersByTimeAsync(ms));
    return opacity();
  };
  expect(opacity()).toBe(null);
  expect([await after(true, 300), await after(true, 400), await after(true, 100)]).toEqual(['0.5', '1.0', '1.0']);
  // Interrupting the fade-out must also keep its end from unmounting the child.
  expect([await after(false, 300), await after(true, 700)]).toEqual(['0.5', '1.0']);
  expect([await after(false, 300), await after(false, 400)]).toEqual(['0.5', null]);
});
