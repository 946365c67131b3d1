// The page of one game: its icons, the level buttons' stars, and the rabbit that marks the next level.
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {head} from '../cast';
import {glyph, plate, star} from '../parts';
import type {Picture} from '../render';

/**
 * Builds small pictures as a size plus a list of shapes, where a later shape covers an earlier
 * one. The helpers hold layouts that recur, and the object at the end calls them with a sign, a
 * path or a colour for each name. Depth mostly comes from drawing one shape twice: first in a
 * darker colour, then in the main colour slightly higher.
 */
const round = (sign: 'close' | 'share'): Picture => ({
  w: 28,
  h: 28,
  kids: [el(14, 14, 14, 14, C.white, {o: 0.28}), glyph(sign, 14, sign === 'share' ? 13.6 : 14, 17, C.white)],
});
/**
 * The path must leave room for half the line's width, 2.2, inside the box. Both arrows run from
 * 3.6 to 12.4 across, so 1.4 stays free on either side.
 */
const arrow = (way: string): Picture => ({w: 16, h: 31, kids: [ln(way, C.white, 4.4)]});
const tip = (colour: string): Picture => ({
  w: 40,
  h: 40,
  kids: [...plate(20, 19.4, 19, colour), el(20, 17.4, 11, 11, C.white, {o: 0.2}), glyph('bulb', 20, 18.8, 25, C.white)],
});

const GOLD = '#e79a12';
/**
 * The stone is smaller than its setting and 0.6 higher, so the gold rim is 1.4 wide below but only
 * 0.2 above.
 */
const gem = (x: number, y: number, colour: string): N[] => [el(x, y, 4.4, 4.4, GOLD), el(x, y - 0.6, 3.6, 3.6, colour)];
/**
 * The gold outline comes first and the yellow one about 2 units higher, which leaves a gold lower
 * edge. Stones come last, or the yellow would hide them.
 */
const crown: N[] = [
  el(30, 43, 22, 2.4, C.night, {o: 0.1}),
  sh('M10 37L6.5 16L18.5 23.5L30 9L41.5 23.5L53.5 16L50 37Z', GOLD, {s: GOLD, w: 5}),
  sh('M10 34.5L6.5 14L18.5 21.5L30 7L41.5 21.5L53.5 14L50 34.5Z', C.yellow, {s: C.yellow, w: 5}),
  ln('M12.5 30.5H47.5', '#fff0a8', 2.6, 0.9),
  ...[6.5, 53.5].flatMap(x => [el(x, 13.6, 4, 4, GOLD), el(x, 13, 3.6, 3.6, C.pink)]),
  el(30, 6.4, 4.6, 4.6, GOLD),
  el(30, 5.8, 4.2, 4.2, C.pink),
  ...gem(19, 25.5, C.sky),
  ...gem(30, 23.5, C.red),
  ...gem(41, 25.5, C.green),
];

const EMPTY = '#bcd3f5';
const small = (face: string, edge: string): Picture => ({
  w: 13,
  h: 12,
  kids: [star(6.5, 6.9, 4.6, edge), star(6.5, 6.1, 4.6, face)],
});

/**
 * `satisfies` checks each entry but keeps the exact names for callers. In the map pin the head is
 * shifted by 17.5 - 60 × 0.325 = -2, which puts its middle, 60 in its own units, on the pin's
 * axis.
 */
export const gameDetailPictures = {
  detail_close: round('close'),
  detail_share: round('share'),
  detail_left: arrow('M12.4 4L3.6 15.5L12.4 27'),
  detail_right: arrow('M3.6 4L12.4 15.5L3.6 27'),
  detail_lock: {
    w: 12,
    h: 14,
    kids: [ln('M3.4 6.6V4.4C3.4 1.2 8.6 1.2 8.6 4.4V6.6', '#7b829b', 1.8), rc(1.2, 6, 9.6, 7.4, 2, '#7b829b')],
  },
  detail_crown: {w: 60, h: 46, kids: crown},
  detail_light: {w: 18, h: 18, kids: [el(9, 9, 9, 9, C.yellow, {o: 0.35}), glyph('bulb', 9, 9, 15, C.orange)]},
  detail_hat: {
    w: 18,
    h: 18,
    kids: [
      sh('M4.6 9V13C6.8 15 11.2 15 13.4 13V9Z', shade(C.lilac), {s: shade(C.lilac), w: 1}),
      sh('M9 3.6L16.6 7.4L9 11.2L1.4 7.4Z', C.lilac, {s: C.lilac, w: 1.6}),
      ln('M15.4 8V12.6', C.amber, 1.4),
      el(15.4, 13.4, 1.5, 1.7, C.amber),
    ],
  },
  detail_tip_1: tip('#68b0ff'),
  detail_tip_2: tip('#4ccbb0'),
  detail_tip_3: tip('#fb87a2'),
  detail_tip_4: tip('#ffa55d'),
  detail_tip_5: tip('#74cf56'),
  detail_tip_6: tip('#8c7cfe'),
  /** Dashes from one tip to the next. */
  detail_tip_line: {w: 2, h: 27, kids: [0, 6, 12, 18, 24].map(y => rc(0.2, y, 1.6, 3, 0.8, C.line))},

  level_star: small(C.yellow, '#f59a12'),
  level_star_empty: small(EMPTY, mix(EMPTY, C.night, 0.25)),
  /** A map pin. Three units stay free above it, because the list crops what rises higher above its first row. */
  level_rabbit: {
    w: 35,
    h: 43,
    kids: [
      ...[C.yellowEdge, C.yellow].flatMap((colour, i): N[] => [
        ln('M11.4 19L9 9.4M23.6 19L26 9.4', colour, 10.6),
        el(17.5, 25 - i, 16.4, 13.2, colour),
        sh(`M11 ${35 - i}H24L17.5 ${41.4 - i}Z`, colour, {s: colour, w: 2}),
      ]),
      g(0, 0, [head('rabbit', 'joy')], {x0: 17.5 - 60 * 0.325, y0: 6.4, sc: 0.325}),
    ],
  },
} satisfies Record<string, Picture>;
