import {C, el, g, ln, type N, rc, sh, shade} from '../art/kit';
import type {ByLanguage} from './types';

/** A flat shape and everyday things that have it; all in boxes of 40 × 40 units around (0, 0). */
export type FlatShape = {
  name: ByLanguage;
  draw: (colour: string) => N[];
  things: N[][];
  /** What it is too: a card with a rhombus would be right where a parallelogram is asked for. */
  also?: string;
};

const outline = (d: string, colour: string) => [sh(d, colour, {s: colour, w: 3})];

const ball: N[] = [
  el(0, 1.5, 17, 17, shade(C.red)),
  el(0, 0, 17, 16.5, C.white),
  sh('M0 -16.5C-22 -14 -22 14 0 16.5C-9 8 -9 -8 0 -16.5Z', C.red),
  sh('M0 -16.5C22 -14 22 14 0 16.5C9 8 9 -8 0 -16.5Z', C.sky),
  el(0, -13.5, 4, 2.4, C.yellow),
];
const clock: N[] = [
  el(0, 1.5, 18, 17.5, shade(C.teal)),
  el(0, 0, 18, 17.5, C.teal),
  el(0, 0, 14, 13.5, C.white),
  ln('M0 0V-9M0 0L6 3', C.ink, 2.4),
  ...[0, 90, 180, 270].map(rot => g(0, 0, [rc(-0.8, -12, 1.6, 3, 0.8, C.mute)], {rot})),
];
const biscuit: N[] = [
  el(0, 1.5, 17.5, 17, '#c98442'),
  el(0, 0, 17.5, 16.8, '#f0b56a'),
  ...[
    [-7, -6],
    [5, -8],
    [9, 2],
    [-2, 2],
    [-9, 6],
    [3, 10],
  ].map(([x, y]) => el(x!, y!, 2.5, 2.3, '#7a4a22')),
];
const present: N[] = [
  rc(-17, -14, 34, 32, 3, shade(C.violet)),
  rc(-17, -14, 34, 30, 3, C.lilac),
  rc(-3, -14, 6, 30, 0, C.yellow),
  rc(-17, -2, 34, 6, 0, C.yellow),
  ln('M0 -14Q-10 -22 -8 -14M0 -14Q10 -22 8 -14', C.amber, 3),
];
const window: N[] = [
  rc(-18, -17, 36, 36, 3, '#9a5b2c'),
  rc(-18, -18, 36, 35, 3, '#c98442'),
  ...[-14.5, 1.5].flatMap(x => [-14.5, 1].map(y => rc(x, y, 13, 12.5, 1, '#bfe6ff'))),
  ln('M-12 -5L-6 -11M4 -5L10 -11', C.white, 1.8),
];
const photo: N[] = [
  rc(-18, -17, 36, 36, 3, shade(C.amber)),
  rc(-18, -18, 36, 35, 3, C.yellow),
  rc(-13, -13, 26, 25, 1, '#bfe6ff'),
  sh('M-13 12V4Q-6 -5 1 5Q6 -1 13 4V12Z', C.green),
  el(7, -7, 3, 3, C.orange),
];
const pizza: N[] = [
  sh('M-17 -11Q0 -20 17 -11L0 19Z', '#d98a3a', {s: '#d98a3a', w: 3}),
  sh('M-14 -8Q0 -15 14 -8L0 16Z', C.yellow),
  el(-4, -6, 3.5, 3.2, C.red),
  el(5, -4, 3.5, 3.2, C.red),
  el(0, 5, 3.2, 3, C.red),
];
const tent: N[] = [
  sh('M0 -15L18 16H-18Z', C.orange, {s: C.orange, w: 3}),
  sh('M0 -6L7 17.5H-7Z', shade(C.orange, 0.5)),
  ln('M0 -15V-19', C.mute, 2),
];
const hat: N[] = [
  sh('M0 -15L14 16H-14Z', C.sky, {s: C.sky, w: 3}),
  sh('M-7.5 2L-10 8L12.5 13L10.5 7Z', C.white, {o: 0.8}),
  el(0, -16, 4, 4, C.yellow),
];
const door: N[] = [
  rc(-11, -19, 22, 38, 2, '#c98442'),
  rc(-7, -15, 14, 12, 1, '#e9b77c'),
  rc(-7, 2, 14, 13, 1, '#e9b77c'),
  el(7.5, 0, 1.6, 1.6, C.yellow),
];
const phone: N[] = [
  rc(-10.5, -19, 21, 38, 4, C.ink),
  rc(-8.5, -15, 17, 29, 1, '#bfe6ff'),
  el(0, 16.5, 1.4, 1.4, C.white),
];

const circle: FlatShape = {
  name: {zh: '圆形', en: 'circle'},
  draw: colour => [el(0, 0, 17, 17, colour)],
  things: [ball, clock, biscuit],
};
const square: FlatShape = {
  name: {zh: '正方形', en: 'square'},
  draw: colour => [rc(-15.5, -15.5, 31, 31, 1.5, colour)],
  things: [present, window, photo],
  also: 'rectangle',
};
const triangle: FlatShape = {
  name: {zh: '三角形', en: 'triangle'},
  draw: colour => outline('M0 -14.5L16.5 14H-16.5Z', colour),
  things: [pizza, tent, hat],
};
const rectangle: FlatShape = {
  name: {zh: '长方形', en: 'rectangle'},
  draw: colour => [rc(-18.5, -10.5, 37, 21, 1.5, colour)],
  things: [door, phone],
  also: 'parallelogram',
};
const parallelogram: FlatShape = {
  name: {zh: '平行四边形', en: 'parallelogram'},
  draw: colour => outline('M-8 -9.5H18L8 9.5H-18Z', colour),
  things: [],
};
const trapezium: FlatShape = {
  name: {zh: '梯形', en: 'trapezium'},
  draw: colour => outline('M-8 -10H8L17.5 10H-17.5Z', colour),
  things: [],
};
const rhombus: FlatShape = {
  name: {zh: '菱形', en: 'rhombus'},
  draw: colour => outline('M0 -16.5L12 0L0 16.5L-12 0Z', colour),
  things: [],
  also: 'parallelogram',
};

/** What is taught at each step, and what else lies on the cards. */
export const shapeSteps: Record<string, {taught: FlatShape[]; beside: FlatShape[]}> = {
  2: {taught: [circle, square], beside: [triangle]},
  3: {taught: [triangle, circle, square], beside: [rectangle]},
  4: {taught: [parallelogram, trapezium, rhombus, rectangle], beside: [triangle]},
};
