// Things that a friend holds or that stand about, each around (0, 0).
import {C, el, g, ln, rc, sh, shade, type N} from './kit';

/** Puts an item somewhere: its middle, size and turn. */
export const put = (x: number, y: number, kids: N[], size = 1, rot?: number): N =>
  g(0, 0, [g(0, 0, kids, {rot})], {x0: x, y0: y, sc: size});

const CARD = '#eab27a';
const card = shade(CARD);
/** An open box that is sorry to have nothing in it. */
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
