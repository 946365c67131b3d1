// Melons around (0, 0), 50 units wide, with room above for a stem or a crown.
import {C, el, g, ln, rc, sh, shade, type N} from './kit';

const body = (skin: string, stripe: string): N[] => [
  el(0, 3, 24, 22.5, shade(skin, 0.35)),
  el(0, 0, 24, 22.5, skin),
  ln('M0 -21Q-3 -10 0 0Q3 10 0 21', stripe, 5),
  ...[1, -1].map(side =>
    ln(`M${side * 11} -18Q${side * 13} -8 ${side * 15} 0Q${side * 13} 9 ${side * 11} 17.5`, stripe, 4),
  ),
  el(-9, -11, 6.5, 4.5, C.white, {o: 0.4}),
];
export const greenMelon: N[] = [ln('M0 -21Q0 -27 6 -28', '#2a9d57', 4), ...body('#4fce74', '#2fae5c')];

const eye = (x: number) => el(x, -1, 2.6, 3.2, C.ink);
/** The last melon of the heap: the player who takes it wins. */
export const kingMelon: N[] = [
  ...body('#ffd84a', '#ffbd2e'),
  eye(-8),
  eye(8),
  ln('M-5 6Q0 11 5 6', C.ink, 2.6),
  el(-13, 6, 3.4, 2.4, C.red, {o: 0.5}),
  el(13, 6, 3.4, 2.4, C.red, {o: 0.5}),
  g(0, -18, [
    sh('M-14 -18L-17 -33L-8 -26L0 -37L8 -26L17 -33L14 -18Q0 -14 -14 -18Z', C.red, {s: C.red, w: 3}),
    rc(-14, -22, 28, 6, 3, '#ff8d6f'),
    ...[-17, 0, 17].map((x, i) => el(x, i === 1 ? -38 : -34, 3, 3, C.white)),
  ]),
];
