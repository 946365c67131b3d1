/*
 * Draws flat shapes and everyday things and sorts them into kinds, so that a question can show a
 * shape as a plain figure or as an object that has it. The drawings come first, as lists of nodes
 * in which later ones lie over earlier ones. The kinds then gather them under `things`, beside the
 * figures in `looks`, which get their colour only when they are called. `isAlso` follows the links
 * in `also` to tell whether one kind counts as another. These links are read while the module
 * loads, so a kind must stand below those that it names.
 */
import {C, el, g, ln, type N, rc, sh, shade} from '../art/kit';
import type {ByLanguage} from './types';

/** A kind of shape and everyday things that have it; all in boxes of 40 × 40 units around (0, 0). */
export type Kind = {
  name: ByLanguage;
  /** Figures of this kind, the most usual first. */
  looks: ((colour: string) => N[])[];
  /**
   * Finished drawings in colours of their own, unlike `looks`. The list is empty for some kinds,
   * such as `rhombus`, so check before picking from it.
   */
  things: N[][];
  /** Other kinds to which it belongs: a card with a rhombus would be right where a parallelogram is asked for. */
  also?: Kind[];
};

/**
 * Works in one direction and looks one step deep: a square is also a rectangle, but a rectangle is
 * not also a square. A kind must therefore list every wider kind itself, as `square` lists
 * `parallelogram` although `rectangle` leads there too.
 */
export const isAlso = (kind: Kind, other: Kind) => kind === other || Boolean(kind.also?.includes(other));

/**
 * Turns each path into a function of its own that waits for the colour and uses it for both the
 * figure and its edge.
 */
const outlines = (...paths: string[]) => paths.map(d => (colour: string) => [sh(d, colour, {s: colour, w: 2})]);

/**
 * Belongs to `everyday` alone; `circle` does not have it among its things.
 */
const ball: N[] = [
  el(0, 1.5, 17, 17, shade(C.red)),
  el(0, 0, 17, 16.5, C.white),
  sh('M0 -16.5C-22 -14 -22 14 0 16.5C-9 8 -9 -8 0 -16.5Z', C.red),
  sh('M0 -16.5C22 -14 22 14 0 16.5C9 8 9 -8 0 -16.5Z', C.sky),
  el(0, -13.5, 4, 2.4, C.yellow),
];
const button: N[] = [
  el(0, 1.5, 17, 17, shade(C.pink)),
  el(0, 0, 17, 17, C.pink),
  el(0, 0, 12.5, 12.5, 'none', {s: shade(C.pink), w: 1.4}),
  ...[-4, 4].flatMap(x => [-4, 4].map(y => el(x, y, 2.3, 2.3, C.white))),
];
/**
 * One mark is drawn at the top and turned about the centre to make those for 12, 3, 6 and 9. The
 * hands run from the centre to (0, -9) and (6, 3), which is about four o'clock.
 */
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
/**
 * The panes are 13 wide and start at -14.5 and 1.5, so the frame shows between them as a bar 3
 * wide, from -1.5 to 1.5.
 */
const window: N[] = [
  rc(-18, -17, 36, 36, 3, '#9a5b2c'),
  rc(-18, -18, 36, 35, 3, '#c98442'),
  ...[-14.5, 1.5].flatMap(x => [-14.5, 1].map(y => rc(x, y, 13, 12.5, 1, '#bfe6ff'))),
  ln('M-12 -5L-6 -11M4 -5L10 -11', C.white, 1.8),
];
/**
 * The green ground closes at y = 12, where the blue rectangle ends too (-13 + 25), so it stays
 * inside the frame.
 */
const photo: N[] = [
  rc(-18, -17, 36, 36, 3, shade(C.amber)),
  rc(-18, -18, 36, 35, 3, C.yellow),
  rc(-13, -13, 26, 25, 1, '#bfe6ff'),
  sh('M-13 12V4Q-6 -5 1 5Q6 -1 13 4V12Z', C.green),
  el(7, -7, 3, 3, C.orange),
];
const pizza: N[] = [
  sh('M-17 -13Q0 -15 17 -13L0 18Z', '#d98a3a', {s: '#d98a3a', w: 3}),
  sh('M-14.5 -9Q0 -11 14.5 -9L0 17Z', C.yellow),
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

export const circle: Kind = {
  name: {zh: '圆形', en: 'circle'},
  looks: [17, 14, 11].map(radius => colour => [el(0, 0, radius, radius, colour)]),
  things: [button, clock, biscuit],
};
export const triangle: Kind = {
  name: {zh: '三角形', en: 'triangle'},
  looks: outlines(
    'M0 -14.5L16.5 14L-16.5 14Z',
    'M0 -17L11 17L-11 17Z',
    'M-14 -15L16 15L-14 15Z',
    'M-16.5 -13L16.5 -13L0 15.5Z',
    'M-15 -14L17 0L-15 14Z',
    'M17 -12L7 12L-18 12Z',
  ),
  things: [pizza, tent, hat],
};
export const parallelogram: Kind = {
  name: {zh: '平行四边形', en: 'parallelogram'},
  looks: outlines(
    'M-9 -8L18 -8L9 8L-18 8Z',
    'M-18 -7L8 -7L18 7L-8 7Z',
    'M-8 -9L8 -18L8 9L-8 18Z',
    'M1 -16L15 -16L-1 16L-15 16Z',
  ),
  things: [],
};
export const rectangle: Kind = {
  name: {zh: '长方形', en: 'rectangle'},
  looks: outlines('M-18 -10L18 -10L18 10L-18 10Z', 'M-9 -17L9 -17L9 17L-9 17Z', 'M-18 -7L18 -7L18 7L-18 7Z'),
  things: [door, phone],
  also: [parallelogram],
};
/**
 * The third figure lies on a side and still has four equal ones: the level sides are 22 long, and
 * the slanted ones go 13.2 across and 17.6 down, which is 22 again.
 */
export const rhombus: Kind = {
  name: {zh: '菱形', en: 'rhombus'},
  looks: outlines('M0 -18L11 0L0 18L-11 0Z', 'M0 -10L18 0L0 10L-18 0Z', 'M-4.4 -8.8L17.6 -8.8L4.4 8.8L-17.6 8.8Z'),
  things: [],
  also: [parallelogram],
};
export const square: Kind = {
  name: {zh: '正方形', en: 'square'},
  looks: outlines('M-15 -15L15 -15L15 15L-15 15Z', 'M-12 -12L12 -12L12 12L-12 12Z', 'M-10 -10L10 -10L10 10L-10 10Z'),
  things: [present, window, photo],
  also: [rectangle, rhombus, parallelogram],
};
/**
 * Each figure has just one pair of parallel sides, upright in the last one (34 and 14 long). No
 * other kind lists this one in `also`, so a parallelogram does not count as a trapezium.
 */
export const trapezium: Kind = {
  name: {zh: '梯形', en: 'trapezium'},
  looks: outlines(
    'M-8 -10L8 -10L17.5 10L-17.5 10Z',
    'M-16 -11L2 -11L17 11L-16 11Z',
    'M-18 -10L18 -10L5 10L-10 10Z',
    'M-11 -17L11 -7L11 7L-11 17Z',
  ),
  things: [],
};

/** For questions about their size or price. */
export const everyday = {ball, biscuit, clock, door, hat, phone, photo, present, tent, window};
