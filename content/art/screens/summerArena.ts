// Icons of what teammates do for each other in the summer contest, for its page and its notices.
import {put} from '../items';
import {C, el, g, ln, rc, sh, shade, type N} from '../kit';
import {coin, spark, star} from '../parts';
import type {Picture} from '../render';

/**
 * Draws four square icons by laying a motif on a coloured tile. The motifs are drawn around (0,
 * 0), and the tile moves that point to its own middle, so a motif needs no knowledge of the tile's
 * size.
 */
const SIDE = 96;
/**
 * The shaded plate ends at y = 96 and the coloured one at 91, which leaves a rim of 5 at the foot.
 * The motif's 47 is close to the middle of the coloured plate, 46.5.
 */
const tile = (colour: string, kids: N[]): Picture => ({
  w: SIDE,
  h: SIDE,
  kids: [rc(2, 6, 92, 90, 28, shade(colour)), rc(2, 2, 92, 89, 28, colour), put(SIDE / 2, 47, kids)],
});

const horn: N[] = [
  ln('M-12 16L-6 32', shade(C.red), 9),
  rc(-30, -10, 18, 26, 8, C.red),
  sh('M-14 -10L20 -28V34L-14 16Z', C.white, {s: C.white, w: 5}),
  sh('M20 -28Q32 3 20 34Q10 3 20 -28Z', C.yellow, {s: C.yellow, w: 4}),
  ln('M36 -16L42 -22M39 3H46M36 22L42 28', C.white, 4.5),
];

const rocketTrail = (turn: number, colour: string): N =>
  g(0, 0, [ln('M0 -9V-25', colour, 5.5), el(0, -34, 3.4, 3.4, colour)], {rot: turn});
/**
 * Eight steps of 45 degrees close the circle. The four colours go round twice, so opposite trails
 * match: 0 and 4 are yellow, and the diagonals are white.
 */
const firework: N[] = [
  ...Array.from({length: 8}, (_, i) => rocketTrail(i * 45, [C.yellow, C.white, C.pink, C.white][i % 4]!)),
  star(0, 0, 6, C.yellow),
];

const moneyTree: N[] = [
  sh('M-5 4L-8 26H8L5 4Z', '#b8733f', {s: '#b8733f', w: 4}),
  el(-17, -6, 17, 16, '#18a468'),
  el(17, -6, 17, 16, '#18a468'),
  el(0, -18, 20, 18, '#22c07c'),
  ...coin(-17, -4, 8),
  ...coin(17, -6, 8),
  ...coin(0, -22, 9),
  sh('M-18 24H18L14 36H-14Z', C.red, {s: C.red, w: 4}),
];

const thumb: N[] = [
  rc(-32, -4, 15, 36, 6, C.yellow),
  sh('M-11 -4L2 -32Q13 -32 11 -16L9 -7H25Q33 -6 31 3L26 25Q24 31 17 31H-11Z', C.white, {s: C.white, w: 5}),
  spark(30, -24, 11, C.yellow),
];

export const arenaPictures: Record<string, Picture> = {
  arena_reminder: tile(C.sky, [put(-4, 0, horn, 0.78)]),
  arena_firework: tile(C.night, firework),
  arena_tree: tile('#ffc83d', moneyTree),
  arena_like: tile(C.pink, thumb),
};
