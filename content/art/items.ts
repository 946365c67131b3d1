// Things that a friend holds or that lie around, each drawn around (0, 0).
import {C, el, g, ln, rc, sh, shade, type N} from './kit';
import {glyph, star} from './parts';

/** Places an item with its middle at (x, y), scaled by `size` and turned by `rot` degrees. */
export const put = (x: number, y: number, kids: N[], size = 1, rot?: number): N =>
  g(0, 0, [g(0, 0, kids, {rot})], {x0: x, y0: y, sc: size});

const CARD = '#eab27a';
const card = shade(CARD);
/** An open, empty box with a sad face. */
export const emptyBox: N[] = [
  sh('M-30 -10L-44 -24L-14 -24L-6 -10Z', card),
  sh('M30 -10L44 -24L14 -24L6 -10Z', card),
  sh('M-30 -10H30L24 -20H-24Z', '#9a6337'),
  rc(-32, -11, 64, 46, 6, card),
  rc(-32, -11, 64, 42, 6, CARD),
  rc(-7, -11, 14, 16, 2, '#f8d3a8'),
  ln('M-10 18Q0 12 10 18', '#a8703f', 2.6),
  el(-13, 11, 2, 2.6, '#a8703f'),
  el(13, 11, 2, 2.6, '#a8703f'),
];
export const shield: N[] = [
  sh('M0 -22Q10 -15 20 -15Q21 12 0 23Q-21 12 -20 -15Q-10 -15 0 -22Z', shade(C.green)),
  sh('M0 -24Q10 -17 20 -17Q21 9 0 20Q-21 9 -20 -17Q-10 -17 0 -24Z', C.green),
  ln('M-8 -3L-2 4L9 -8', C.white, 4.5),
];
/** A plug pulled out of its socket. */
export const plug: N[] = [
  ln('M0 12Q0 26 -14 26', C.mute, 4),
  rc(-7, -18, 4, 12, 2, C.line),
  rc(3, -18, 4, 12, 2, C.line),
  rc(-12, -9, 24, 23, 8, shade(C.red)),
  rc(-12, -9, 24, 20, 8, C.red),
];

export const magnifier: N[] = [
  ln('M10 11L22 23', shade(C.violet), 7.5),
  ln('M10 10L21.5 21.5', C.violet, 6),
  el(-2, -2, 15, 15, '#e6f4ff', {s: C.amber, w: 4.5}),
  ln('M-11 -3Q-10 -10 -3 -11', C.white, 3),
];
export const bulb: N[] = [
  el(0, -4, 24, 24, C.yellow, {o: 0.3}),
  rc(-6, 8, 12, 10, 3, C.mute),
  el(0, -4, 14, 14, shade(C.yellow)),
  el(0, -5, 14, 13.5, C.yellow),
  el(-5, -10, 4, 3, C.white, {o: 0.7}),
];
export const dumbbell: N[] = [
  rc(-22, -3, 44, 6, 3, C.mute),
  ...[-1, 1].flatMap(side => [
    rc(side * 24 - 4, -8, 8, 18, 4, shade(C.sky)),
    rc(side * 24 - 4, -9, 8, 17, 4, C.sky),
    rc(side * 16 - 5, -13, 10, 28, 5, shade(C.violet)),
    rc(side * 16 - 5, -14, 10, 27, 5, C.violet),
  ]),
];
export const trophy: N[] = [
  ln('M-13 -13Q-24 -14 -22 -6Q-20 2 -10 2M13 -13Q24 -14 22 -6Q20 2 10 2', shade(C.yellow), 4),
  rc(-3.5, 4, 7, 12, 2, shade(C.yellow)),
  rc(-12, 14, 24, 9, 4, shade(C.violet)),
  rc(-12, 13, 24, 8, 4, C.violet),
  sh('M-15 -19H15Q17 9 0 9Q-17 9 -15 -19Z', shade(C.yellow)),
  sh('M-15 -20H15Q17 6 0 6Q-17 6 -15 -20Z', C.yellow),
  star(0, -8, 6, C.white),
];
export const pencil: N[] = [
  rc(-6, -22, 12, 8, 4, C.pink),
  rc(-6, -17, 12, 26, 1, C.yellow),
  rc(-2, -17, 4, 26, 0, '#ffe88a'),
  rc(-6, -18, 12, 4, 0, C.line),
  sh('M-6 9H6L0 22Z', '#ffe0bd'),
  sh('M-2.4 17H2.4L0 22Z', C.ink),
];
/** Drawn without its hand, which turns about (0, 0). */
export const stopwatch: N[] = [
  rc(-4, -30, 8, 10, 2, C.mute),
  rc(-8, -33, 16, 7, 3.5, shade(C.red)),
  g(0, 0, [rc(-3, -28, 6, 8, 3, shade(C.red))], {rot: 42}),
  el(0, 1.5, 23, 23, shade(C.red)),
  el(0, 0, 23, 22.5, C.red),
  el(0, 0, 17, 17, C.white),
  ...[0, 90, 180, 270].map(rot => g(0, 0, [rc(-1, -15, 2, 4, 1, C.mute)], {rot})),
];
export const hand: N[] = [ln('M0 3V-12', C.ink, 2.6), el(0, 0, 2.8, 2.8, C.red)];
export const screen: N[] = [
  rc(-24, -16, 48, 35, 8, shade(C.violet)),
  rc(-24, -18, 48, 35, 8, C.violet),
  rc(-20, -14, 40, 27, 5, C.white),
  glyph('play', 0.5, -0.5, 22, C.red),
];
export const ball: N[] = [
  el(0, 1.5, 18, 18, shade(C.red)),
  el(0, 0, 18, 17.5, C.red),
  sh('M-17 -5Q0 5 17 -5Q19 0 17.5 4Q0 14 -17.5 4Q-19 0 -17 -5Z', C.white),
  star(0, 4, 4, C.yellow),
  el(-7, -10, 4.5, 3, C.white, {o: 0.5}),
];
