/*
 * Turns a rendered picker by mouse, keys and scroll wheel under fake timers, with the real
 * animations running. `Picker` feeds each reported value back as the selection, as an app would,
 * and `told` records the reports. Each test advances the clock past the end of the turn before it
 * checks them.
 */
import React, {useState} from 'react';
import {act, fireEvent, render, screen} from '@testing-library/react';
import {WheelPicker} from '.';

// In the test environment the UI kit ends every animation at once, so this restores the real ones.
jest.mock('react-native-web/dist/cjs/vendor/react-native/Animated/AnimatedMock', () =>
  jest.requireActual('react-native-web/dist/cjs/vendor/react-native/Animated/AnimatedImplementation'),
);

/**
 * Drags are given in rows and converted with this height: 1.6 rows are 64 points.
 */
const ROW = 40;
const items = [...'abcdefgh'].map(label => ({label, value: label}));
const told = jest.fn();

function Picker({first}: {first?: string}) {
  const [value, setValue] = useState(first);
  function onValueChange(chosen: string, index: number) {
    told(chosen, index);
    setValue(chosen);
  }
  return <WheelPicker items={items} selectedValue={value} height={200} rowHeight={ROW} onValueChange={onValueChange} />;
}

const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms));
const wheel = () => screen.getByRole('slider');
const keys = (...names: string[]) => names.forEach(key => fireEvent.keyDown(wheel(), {key}));

/** Drags a row upwards by `rows` in `ms`, and waits for `rest` ms before letting go. */
function drag(label: string, rows: number, ms: number, rest = 0) {
  // Waits before each event, so the points of a 100 ms drag lie 25 ms apart. A smaller `clientY`
  // is higher up, hence negative `rows` drag downwards.
  function mouse(type: string, part: number) {
    pass(ms / 4);
    fireEvent(
      screen.getByText(label),
      new MouseEvent(type, {bubbles: true, buttons: 1, clientY: 500 - part * rows * ROW}),
    );
  }
  mouse('mousedown', 0);
  for (const part of [0.25, 0.5, 0.75, 1]) mouse('mousemove', part);
  // A rest of more than 100 ms outdates all earlier points, which makes the release speed 0.
  pass(rest);
  mouse('mouseup', 1);
}

beforeEach(() => {
  jest.useFakeTimers();
  told.mockClear();
});

// Row 1 is "b". Dragging by 1.6 rows leads to 2.6, which rounds to 3 after a rest. Without the
// rest, the last 100 ms cover 1.2 rows, a speed of 0.012, and 2.6 + 0.012 * 180 = 4.76 lands on 5.
// A drag by 0.4 rounds back to 1, the selected row, so nothing is reported. The keys add up to 1 +
// 3 - 1 = 3, and each interrupted turn stays silent.
test.each<[string, string | undefined, () => unknown, [string, number][]]>([
  ['a tap on a row', 'b', () => drag('d', 0, 40), [['d', 3]]],
  ['a drag that comes to a stop', 'b', () => drag('b', 1.6, 100, 300), [['d', 3]]],
  ['the same drag, let go at full speed', 'b', () => drag('b', 1.6, 100), [['f', 5]]],
  ['a fling beyond the end', 'b', () => drag('b', -3, 40), [['a', 0]]],
  ['a drag that falls back', 'b', () => drag('c', 0.4, 100, 300), []],
  ['keys in quick succession', 'b', () => keys('ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowUp'), [['d', 3]]],
  ['a notch of the mouse wheel', 'b', () => fireEvent.wheel(wheel(), {deltaY: 120}), [['c', 2]]],
  ['the first turn of a wheel without a selection', undefined, () => keys('ArrowUp'), [['a', 0]]],
])('%s is reported once, when the wheel has stopped on another row', (_, first, turn, calls) => {
  render(<Picker first={first} />);
  pass(1000);
  turn();
  expect(told).not.toHaveBeenCalled();
  pass(1000);
  expect(told.mock.calls).toEqual(calls);
});

test('a wheel that unmounts while turning reports nothing', () => {
  const {unmount} = render(<Picker first="a" />);
  // `End` turns by Infinity, which is clamped to the last row.
  keys('End');
  unmount();
  pass(1000);
  expect(told).not.toHaveBeenCalled();
});
