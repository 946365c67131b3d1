/*
 * Calculates points on the plane and turns them into drawings for the geometry questions. The y
 * axis runs downwards while degrees run anticlockwise, so `polar` subtracts the sine and the other
 * helpers build on it. Raw points usually go through `turned`, then `fitted`, and then `path`. A
 * path stays open until the caller adds Z, and it begins with its own M, so several can be joined
 * into one string.
 */
import {C, g, ln, mix, type N, rc, round, sh, shade} from '../../../art/kit';
import type {Box} from '../../types';
import {range} from '../shared/lists';

export type Point = [x: number, y: number];

export const paints: string[] = [C.red, C.sky, C.green, C.amber, C.lilac, C.pink];
export const tint = (colour: string, part = 0.55) => mix(colour, C.white, part);
export const radians = (degrees: number) => (degrees * Math.PI) / 180;

export const path = (points: Point[]) => `M${points.map(([x, y]) => `${round(x)} ${round(y)}`).join('L')}`;
/** Degrees run anticlockwise from three o'clock. */
export const polar = ([x, y]: Point, reach: number, degrees: number): Point => [
  round(x + reach * Math.cos(radians(degrees))),
  round(y - reach * Math.sin(radians(degrees))),
];
export function arc(middle: Point, reach: number, from: number, to: number): Point[] {
  // No step is wider than 7.5°, so the corners hardly show: a half circle takes 24 steps and 25
  // points. `from` and `to` must differ, as the number of steps is a divisor.
  const steps = Math.ceil(Math.abs(to - from) / 7.5);
  return range(steps + 1).map(i => polar(middle, reach, from + ((to - from) * i) / steps));
}
/**
 * Turns about the origin by walking x along the turned level axis and then y along the axis at
 * right angles to it. Turned by 90°, the point 10, 4 becomes 4, -10.
 */
export const turned = (points: Point[], degrees: number) =>
  points.map(([x, y]) => polar(polar([0, 0], x, degrees), y, degrees - 90));
/** Reads "0,0 4,0 4,3". */
export const pointsOf = (written: string) =>
  written.split(' ').map((pair): Point => {
    const [x, y] = pair.split(',');
    return [Number(x), Number(y)];
  });

/** Scales the points evenly, by `most` at most, and centres them in the box. */
export function fitted(points: Point[], box: Box, most = Infinity): Point[] {
  const [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)];
  const [left, right, top, bottom] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
  // The tighter direction decides: points 100 wide and 50 high get 0.6 in a box of 60 by 60. A
  // level or upright line has no extent one way, which gives Infinity there, so the other way
  // counts. The points must not all coincide unless `most` is finite.
  const scale = Math.min(most, box.w / (right - left), box.h / (bottom - top));
  return points.map(([x, y]) => [
    round(box.x + box.w / 2 + (x - (left + right) / 2) * scale),
    round(box.y + box.h / 2 + (y - (top + bottom) / 2) * scale),
  ]);
}

/** A light figure with a strong rim, so that its sides and corners can be counted. */
export const figure = (corners: Point[], colour: string, rim = 3.5): N =>
  sh(`${path(corners)}Z`, tint(colour), {s: shade(colour, 0.1), w: rim});

export function dashed([x, y]: Point, [toX, toY]: Point, colour: string = C.mute, width = 2): N {
  // An odd number of steps, so the line both begins and ends with a dash. A length of 30 gives 7
  // steps, which are 4 dashes and 3 gaps.
  const steps = 2 * Math.max(1, Math.round(Math.hypot(toX - x, toY - y) / 10)) + 1;
  const at = (i: number): Point => [x + ((toX - x) * i) / steps, y + ((toY - y) * i) / steps];
  const dashes = range((steps + 1) / 2).map(i => path([at(2 * i), at(2 * i + 0.9)]));
  return ln(dashes.join(''), colour, width);
}

/** An arrow whose tip is at the point. */
export function arrow(tip: Point, degrees: number, length: number, colour: string = C.violet): N {
  // The two strokes of the head point backwards, 40° to either side of the shaft.
  const head = [polar(tip, 9, degrees + 140), tip, polar(tip, 9, degrees - 140)];
  return ln(path([polar(tip, -length, degrees), tip]) + path(head), colour, 3.5);
}

/** Squared paper; its upper left corner is at the point. */
export function paper([x, y]: Point, across: number, down: number, cell: number): N {
  const [w, h] = [across * cell, down * cell];
  // One line more than there are squares each way, so that the paper is closed on all sides.
  const lines = [
    ...range(across + 1).map(i => `M${round(x + i * cell)} ${y}V${y + h}`),
    ...range(down + 1).map(i => `M${x} ${round(y + i * cell)}H${x + w}`),
  ];
  return g(0, 0, [rc(x, y, w, h, 0, C.white), ln(lines.join(''), C.cloudEdge, 1)]);
}

/** Coloured squares of a grid, each given by column and row. */
export const squares = (cells: Point[], [x, y]: Point, cell: number, colour: string): N[] =>
  cells.map(([column, row]) =>
    rc(round(x + column * cell), round(y + row * cell), cell, cell, 1, tint(colour, 0.35), {
      s: shade(colour),
      line: 1.5,
    }),
  );
