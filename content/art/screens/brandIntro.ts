// The slides with which the app introduces itself.
import {cast, type Who} from '../cast';
import {ball, put, trophy} from '../items';
import {C, el, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {cloud, spark, star} from '../parts';
import type {Picture} from '../render';
import {bush, flower} from '../scenes';

/** A round window onto a meadow; the page around it is white. */
const slide = (sky: string, kids: N[]): Picture => ({
  w: 375,
  h: 387,
  kids: [
    el(187.5, 200, 166, 166, sky),
    cloud(96, 116, 1.1),
    cloud(286, 92, 0.8),
    sh('M29.2 250Q110 224 196 248Q286 272 345.8 250A166 166 0 0 1 29.2 250Z', '#b9ecc8'),
    ...kids,
  ],
});

/**
 * Moves the point (60, 176) of the friend's drawing to (`x`, `foot`), whatever the size. For (187,
 * 346) at size 1.22 the drawing starts at about (113.8, 131.3). The mood follows from the arms:
 * with both at their default of 22 the friend is 'happy', and with either one moved it is 'joy'.
 */
const friend = (who: Who, x: number, foot: number, size: number, left = 22, right = 22, tilt = 0): N =>
  put(
    x - 60 * size,
    foot - 176 * size,
    [cast(who, left === 22 && right === 22 ? 'happy' : 'joy', left, right, tilt)],
    size,
  );

/**
 * The face is 6 units shorter than the darker shape behind it, which leaves a lower edge. The sign
 * scales with the block: a side of 54 gives a size of about 30, with the baseline about 36 below
 * the top.
 */
const block = (x: number, y: number, side: number, colour: string, sign: string): N[] => [
  rc(x, y, side, side, 8, shade(colour)),
  rc(x, y, side, side - 6, 8, colour),
  letter(sign, x + side / 2, y + side * 0.66, side * 0.56, C.white),
];

/**
 * Each row holds the friend, its x, the height of its feet and its size. The rows run from back to
 * front: feet get lower and sizes larger, and each friend is painted over those before it. A new
 * row has to be put in at its depth.
 */
const family: [Who, number, number, number][] = [
  ['orange', 70, 318, 0.78],
  ['red', 305, 318, 0.78],
  ['green', 122, 338, 0.92],
  ['blue', 253, 338, 0.92],
  ['rabbit', 187, 352, 1.12],
];

/**
 * What a slide adds is painted over the round window and isn't clipped by it. The spark at (92,
 * 62), for instance, has its centre about 168 from the middle of a circle with a radius of 166. In
 * the last slide the rabbit alone gets raised arms, and with them the mood 'joy'.
 */
export const brandIntroPictures = {
  brand_intro_1: slide('#cfeaff', [
    bush(72, 292, 0.9),
    friend('rabbit', 187, 346, 1.22, 150, 150),
    put(187, 88, trophy, 1.5),
    spark(92, 62, 15, C.yellow),
    spark(292, 150, 12, C.amber),
    star(278, 52, 11, C.yellow),
    star(76, 190, 8, C.pink),
    flower(302, 316, 0.9, C.pink),
  ]),
  brand_intro_2: slide('#ffe7b8', [
    friend('blue', 118, 334, 1.2, 150, 22, -4),
    friend('red', 262, 338, 1.2, 22, 150, 4),
    put(190, 318, ball, 1.3),
    ...block(160, 66, 54, C.violet, '5'),
    ...block(96, 92, 40, C.teal, '+'),
    ...block(238, 92, 40, C.red, '2'),
  ]),
  brand_intro_3: slide('#e5dcff', [
    friend('rabbit', 134, 346, 1.08, 150, 150, -3),
    friend('green', 250, 346, 1.02, 150, 150, 3),
    sh('M74 132L104 78L134 132Z', C.amber, {s: C.amber, w: 10}),
    el(188, 82, 30, 30, C.sky),
    rc(242, 80, 56, 56, 11, C.pink),
    spark(146, 60, 9, C.yellow),
    spark(318, 160, 11, C.yellow),
    star(60, 196, 9, C.yellow),
  ]),
  brand_intro_4: slide('#d3f3e6', [
    ...family.map(([who, x, foot, size]) =>
      friend(who, x, foot, size, who === 'rabbit' ? 150 : 22, who === 'rabbit' ? 150 : 22),
    ),
    star(187, 62, 14, C.yellow),
    star(132, 84, 9, C.pink),
    star(242, 84, 9, C.sky),
  ]),
} satisfies Record<string, Picture>;
