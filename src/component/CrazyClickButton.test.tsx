/*
 * Checks with fake timers that CrazyClickButton counts taps per period, and that it stays silent
 * without a count.
 */
import React from 'react';
import {Text} from 'react-native';
import {fireEvent, render, screen} from '@testing-library/react';
import {CrazyClickButton} from './CrazyClickButton';

test('only taps in quick succession count', () => {
  jest.useFakeTimers();
  const onPress = jest.fn();
  const {unmount} = render(
    <CrazyClickButton crazyClickCount={5} onPress={onPress}>
      <Text>logo</Text>
    </CrazyClickButton>,
  );
  const tap = (times: number) => {
    for (let i = 0; i < times; i++) fireEvent.click(screen.getByText('logo'));
    return onPress.mock.calls.length;
  };
  expect(tap(4)).toBe(0);
  jest.advanceTimersByTime(3000);
  // The period has ended, so the four earlier taps are forgotten. Now 1 + 4 taps reach five and
  // fire once, which resets the count; the next 4 + 1 fire again.
  expect([tap(1), tap(4), tap(4), tap(1)]).toEqual([0, 1, 1, 2]);
  unmount();
  expect(jest.getTimerCount()).toBe(0);
});

test('without a count it never fires', () => {
  const onPress = jest.fn();
  render(<CrazyClickButton testID="logo" onPress={onPress} />);
  fireEvent.click(screen.getByTestId('logo'));
  expect(onPress).not.toHaveBeenCalled();
});
