import React from 'react';
import {act, render} from '@testing-library/react';
import {TranslationAnimate} from './animate';
import {orbitAt} from './FadeInView';

test('the ring counts from 4 to 100, and then shows a tick', () => {
  jest.useFakeTimers();
  const {container} = render(<TranslationAnimate isLandscape={false} />);
  const start = Date.now();
  const shownAt = (time: number) => {
    act(() => jest.advanceTimersByTime(start + time - Date.now()));
    return container.querySelector('svg') ? 'tick' : container.textContent;
  };
  expect([0, 239, 240, 2999, 3000, 3499, 3500].map(shownAt)).toEqual(['4', '4', '8', '96', '100', '100', 'tick']);
});

test('a circle moves down on the right and up on the left, and shrinks where it stops', () => {
  const places = [0, 450, 900, 1350]
    .map(time => orbitAt(time, 900))
    .map(({x, y}) => [Math.round(x) || 0, Math.round(y) || 0]);
  expect(places).toEqual([
    [0, -5],
    [5, 0],
    [0, 5],
    [-5, 0],
  ]);
  expect(orbitAt(3400, 900)).toEqual({...orbitAt(3000, 900), scale: 0});
});
