import React, {createRef} from 'react';
import {Text} from 'react-native';
import {makeMutable} from 'react-native-reanimated';
import {act, fireEvent, render, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {Pager, type PagerHandle} from '.';

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const point = (type: string, clientX: number, clientY = 0) =>
  fireEvent(screen.getByText('b'), new MouseEvent(type, {bubbles: true, clientX, clientY}));

/** Opens the middle one of three pages, each 400 points wide. */
function open(scrollEnabled = true) {
  const pager = createRef<PagerHandle>();
  const position = makeMutable(1);
  const told: string[] = [];
  render(
    <Pager
      ref={pager}
      initialPage={1}
      scrollEnabled={scrollEnabled}
      position={position}
      onSelect={page => told.push(`select ${page}`)}
      onSettle={page => told.push(`settle ${page}`)}
    >
      {['a', 'b', 'c'].map(name => (
        <Text key={name}>{name}</Text>
      ))}
    </Pager>,
  );
  return {pager, position, told};
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(400);
});
afterEach(() => jest.useRealTimers());

test.each([
  {drag: 'a long one', x: -200, ms: 600, held: 1.5, told: ['select 2', 'settle 2']},
  {drag: 'a short one', x: -40, ms: 600, held: 1.1, told: ['settle 1']},
  {drag: 'a flick', x: 40, ms: 50, held: 0.9, told: ['select 0', 'settle 0']},
  {drag: 'beyond the end', x: -900, ms: 600, held: 2, told: ['select 2', 'settle 2']},
  {drag: 'more down than across', x: -200, y: 300, ms: 50, held: 1, told: []},
  {drag: 'switched off', x: -200, ms: 50, scrollEnabled: false, held: 1, told: []},
])('drag: $drag', ({x, y, ms, scrollEnabled, held, told}) => {
  const pager = open(scrollEnabled);
  point('pointerdown', 0);
  point('pointermove', x, y);
  pass(ms);
  expect(pager.position.get()).toBeCloseTo(held);
  point('pointerup', x, y);
  pass(400);
  expect(pager.told).toEqual(told);
});

test.each(['android', 'ios'] as const)('%s: a page is selected when it is requested, and settles', platform => {
  device.set({platform});
  const {pager, position, told} = open();
  pager.current!.setPage(0);
  pass(100);
  pager.current!.setPage(2);
  pass(100);
  // Back to the middle page, before the others have been reached.
  point('pointerdown', 0);
  point('pointermove', 150);
  point('pointerup', 150);
  pass(400);
  expect([position.get(), told]).toEqual([1, ['select 0', 'select 2', 'select 1', 'settle 1']]);
});
