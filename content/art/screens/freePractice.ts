// The practice by chapters: its header, the cards of a chapter's review and test, and the tip at the chapter list.
import {cast} from '../cast';
import {pencil, put} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {cloud, glyph, spark, star} from '../parts';
import type {Picture} from '../render';
import {bush, flower, SKY, sun} from '../scenes';
import {testSheet} from './notices';

/** Light enough for dark words. The page has the same colour beside the picture. */
const DAWN = mix(SKY, C.white, 0.45);
/**
 * The near hill has this colour in full, the far one is mixed with white so that it seems more
 * distant.
 */
const MEADOW = '#a5e8a8';

/** The friend looks over the edge of the page, which begins somewhere between 140 and 175. */
const top: Picture = {
  w: 375,
  h: 265,
  kids: [
    rc(0, 0, 375, 265, 0, DAWN),
    put(322, 96, [sun(0, 0, 0.62)]),
    cloud(56, 26, 0.5),
    cloud(214, 44, 0.62),
    cloud(352, 122, 0.55),
    sh('M0 128C60 108 120 116 180 132C240 148 300 116 375 124V265H0Z', mix(MEADOW, C.white, 0.35)),
    sh('M0 150C80 138 130 152 200 146C270 140 320 152 375 142V265H0Z', MEADOW),
    put(352, 152, [bush(0, 0, 0.62)]),
    flower(196, 138, 0.7, C.pink),
    flower(300, 140, 0.7, C.yellow),
    put(246 - 60 * 0.56, 88, [cast('rabbit', 'joy', 22, 138, 4)], 0.56),
  ],
};

/**
 * The cover ends at 57 and its darker copy at 60, which leaves an edge of 3 below. The lighter
 * strip at the left is the spine.
 */
const review: N[] = [
  rc(6, 8, 43, 52, 8, shade(C.violet)),
  rc(6, 6, 43, 51, 8, C.violet),
  rc(12, 6, 4, 51, 0, C.lilac),
  rc(20, 14, 24, 27, 5, C.white),
  glyph('refresh', 32, 27.5, 20, C.teal),
  rc(22, 47, 20, 3.5, 1.75, C.mist),
  spark(49, 8, 7, C.yellow),
];

const CROWN = 'M2 4.2L5.2 7L8 2.2L10.8 7L14 4.2L12.8 12H3.2Z';
/**
 * The same outline twice, the edge with a wider stroke and the face 0.7 higher, so the edge shows
 * mainly below. Both crowns share the shape and differ in their two colours.
 */
const crown = (colour: string, edge: string): Picture => ({
  w: 16,
  h: 14,
  kids: [
    sh(CROWN, edge, {s: edge, w: 2}),
    g(0, 0, [sh(CROWN, colour, {s: colour, w: 1.6})], {y0: -0.7}),
    ln('M4.6 9.6H11.4', C.white, 1.2, 0.7),
  ],
});

const INK = '#12b57c';
/**
 * Drawn upright and then turned by 10° around the middle of the picture. The turned frame of 52 by
 * 25 takes up about 55.6 by 33.7, so 60 by 39 leaves little room for a wider frame or a steeper
 * turn. The inner outline keeps 3.4 from the outer one on all sides.
 */
const stamp = (words: string, size: number): Picture => ({
  w: 60,
  h: 39,
  kids: [
    g(
      30,
      19.5,
      [
        rc(4, 7, 52, 25, 7, C.white, {o: 0.85}),
        rc(4, 7, 52, 25, 7, 'none', {s: INK, line: 2.4}),
        rc(7.4, 10.4, 45.2, 18.2, 4.5, 'none', {s: INK, line: 0.9, o: 0.7}),
        letter(words, 30, 19.5 + size * 0.36, size, INK),
      ],
      {rot: -10},
    ),
  ],
});

/**
 * The radius is half the height, which makes the ends round. Width and letter size are fixed and,
 * unlike in `ribbon`, nothing shrinks: longer words need a wider picture and a new middle in place
 * of 44.
 */
const tip = (words: string): Picture => ({
  w: 88,
  h: 28,
  kids: [rc(0, 0, 88, 28, 14, C.red), letter(words, 44, 18.8, 13.5, C.white)],
});

/**
 * In the test's card the pencil follows the sheet so that it lies on top of it. The stamps and
 * tips have one picture per language, each with the same size, so a page can exchange them without
 * moving anything.
 */
export const freePracticePictures = {
  catalog_top: top,
  catalog_review: {w: 55, h: 64, kids: review},
  catalog_test: {
    w: 67,
    h: 61,
    kids: [
      put(27, 32, testSheet, 1.12, -6),
      put(53, 36, pencil, 0.98, 22),
      star(59, 8, 5, C.yellow),
      el(5, 8, 2.4, 2.4, C.pink),
    ],
  },
  catalog_crown: crown(C.yellow, C.amber),
  catalog_crown_empty: crown('#dfe4ee', '#c9cfdd'),
  catalog_passed_zh: stamp('通过啦', 13),
  catalog_passed_en: stamp('Passed', 13),
  catalog_tip_zh: tip('全部章节'),
  catalog_tip_en: tip('All chapters'),
} satisfies Record<string, Picture>;
