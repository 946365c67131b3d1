// Axes, bars and lines of charts.
import {C, el, ln, type N, rc, round, shade, tx} from '../../../art/kit';
import {thingAt} from '../../groups';
import type {Box} from '../../types';
import {paintAt, sheet} from '../arithmetic/drawing';
import {range} from '../shared/lists';

type Plot = {nodes: N[]; x: (index: number) => number; y: (value: number) => number; slot: number};

/** A white sheet with a scale of `steps` lines, `unit` apart; `foot` is the room for labels below the axis. */
export function plot(box: Box, count: number, steps: number, unit: number, foot = 42, head = 14): Plot {
  const [left, right, base] = [box.x + 30, box.x + box.w - 10, box.y + box.h - foot];
  const slot = (right - left) / count;
  const y = (value: number) => round(base - ((base - box.y - head) * value) / (steps * unit));
  const marks = range(steps + 1).map(step => step * unit);
  return {
    nodes: [
      sheet(box),
      ...marks.flatMap(mark => [
        ln(`M${left} ${y(mark)}H${right}`, mark ? C.cloudEdge : C.mute, mark ? 1.2 : 2),
        tx(mark, left - 6, y(mark), 12, C.body, 'end'),
      ]),
    ],
    x: index => round(left + slot * (index + 0.5)),
    y,
    slot,
  };
}

export function bar({x, y, slot}: Plot, index: number, value: number): N[] {
  const [width, paint] = [Math.min(36, slot * 0.62), paintAt(index)];
  const [left, high] = [x(index) - width / 2, round(y(0) - y(value))];
  return [rc(left, y(value), width, high, 3, paint), rc(left + width - 5, y(value), 5, high, 2.5, shade(paint, 0.12))];
}

/** A drawing of 40 × 40 units below a bar. */
export const footIcon = ({x, y}: Plot, index: number, icon: N[]) => thingAt(icon, x(index), y(0) + 22, 33);

export const polyline = ({x, y}: Plot, values: number[], paint: string): N[] => [
  ln(`M${values.map((value, i) => `${x(i)} ${y(value)}`).join('L')}`, paint, 3),
  ...values.map((value, i) => el(x(i), y(value), 4.5, 4.5, C.white, {s: shade(paint), w: 3})),
];

export const chartBox: Box = {x: 8, y: 8, w: 304, h: 184};
