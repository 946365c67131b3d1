// A practice section: the path of its skills, and the card that leads there.
import {cast} from '../cast';
import {pencil, put} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {cloud, glyph, plate, spark, star} from '../parts';
import type {Picture} from '../render';
import {bush, flower} from '../scenes';
import type {GlyphName} from '../../../src/resource/glyphs';

/**
 * Draws the small parts of a skill path: beads for progress, round signs, stars and label chips,
 * along with the page's corner decorations, the report pictures and the scene shown on leaving.
 * Variants of a part come from one function with other colours or fillings, so they keep the same
 * size and can replace each other. One drawn report sheet serves both the small round button and
 * the larger card.
 */
const GOLD = '#f2b705';
const FAINT = '#d3d8e4';

/**
 * The words have a fixed size of 10 and are not shrunk, so a long text would run over the 32 wide
 * chip. The shaded shape ends 1 below the coloured one.
 */
const chip = (words: string, colour: string): Picture => ({
  w: 32,
  h: 16,
  kids: [rc(0, 0.8, 32, 15.2, 7.6, shade(colour)), rc(0, 0, 32, 15, 7.5, colour), letter(words, 16, 11.2, 10, C.white)],
});

/** A bead on the path, `part` of it filled from below. */
const bead = (colour: string, fill: N[]): Picture => ({
  w: 24,
  h: 24,
  kids: [el(12, 12, 12, 12, C.white), el(12, 12, 9, 9, C.white, {s: colour, w: 3.6}), ...fill],
});
/**
 * Sizes follow from the side: for 40 the plate has a radius of 18.4 around y = 18.8, and the sign
 * measures 24.8. The centre lies slightly above the middle, which leaves room at the foot for the
 * plate's edge.
 */
const sign = (name: GlyphName, colour: string, side: number, size = 0.62): Picture => ({
  w: side,
  h: side,
  kids: [
    ...plate(side / 2, side * 0.47, side * 0.46, colour),
    glyph(name, side / 2, side * 0.46, side * size, C.white),
  ],
});
/**
 * The same star in the edge colour lies 0.8 lower, so filled and empty stars differ in colour
 * alone.
 */
const small = (colour: string, edge: string): Picture => ({
  w: 16,
  h: 16,
  kids: [star(8, 9, 5.9, edge), star(8, 8.2, 5.9, colour)],
});

/**
 * The three bars grow to the right but share one base: their tops are at 12, 6 and 0, their
 * heights 8, 14 and 20, and each ends at 20. The clip at the top comes after the paper that it
 * holds.
 */
const sheet: N[] = [
  rc(-19, -23, 38, 49, 7, shade(C.sky)),
  rc(-19, -25, 38, 49, 7, C.white),
  rc(-9, -29, 18, 9, 4, C.sky),
  rc(-12, -14, 16, 4, 2, C.cloudEdge),
  ...[C.red, C.yellow, C.green].map((colour, i) => rc(-12 + i * 9, 12 - i * 6, 6.5, 8 + i * 6, 2, colour)),
];

/**
 * The ring of a bead covers radius 7.2 to 10.8. The filling of skill_half has a radius of 5.8 and
 * starts at the middle line, so a white gap stays around it, while skill_full covers the ring's
 * inner half. The corner pictures centre their large ellipses on or beyond a corner of the box, so
 * that only a curved part is seen.
 */
export const practiceSectionPictures = {
  practice_new_zh: chip('新', C.red),
  practice_new: chip('NEW', C.red),
  practice_updated_zh: chip('更新', '#17b57c'),
  practice_updated: chip('UP', '#17b57c'),

  skill_full: bead(GOLD, [el(12, 12, 9, 9, C.yellow), glyph('tick', 12, 12, 14, C.white)]),
  skill_half: bead(GOLD, [sh('M6.2 12H17.8C17.8 15.4 15.2 17.8 12 17.8C8.8 17.8 6.2 15.4 6.2 12Z', C.yellow)]),
  skill_empty: bead(FAINT, []),
  skill_play: sign('play', C.orange, 40),
  skill_check: sign('tick', C.green, 28),
  skill_lock: sign('lock', '#a9b1c6', 28),
  skill_star: small(C.yellow, '#f59a12'),
  skill_star_empty: small('#dde2ee', '#c3cada'),

  /** The page's upper left corner, under its header. */
  skill_corner_top: {
    w: 150,
    h: 150,
    kids: [
      el(0, 0, 148, 148, '#e9f5ff'),
      el(0, 0, 104, 104, '#d5ecff'),
      cloud(76, 104, 0.6),
      spark(122, 44, 6, '#bfe2ff'),
      star(30, 126, 5, '#ffe89a'),
    ],
  },
  skill_corner_foot: {
    w: 150,
    h: 150,
    kids: [
      g(0, 0, [bush(112, 70, 0.62)], {o: 0.45}),
      el(160, 172, 154, 120, '#dff7e8'),
      el(168, 190, 120, 106, '#c5f0d5'),
      flower(88, 116, 0.8, C.white),
      flower(122, 106, 0.9, '#ffc4d2'),
    ],
  },
  skill_report: {w: 32, h: 32, kids: [...plate(16, 15.4, 15.2, C.orange), put(16, 16.2, sheet, 0.36)]},
  skill_report_card: {
    w: 64,
    h: 64,
    kids: [
      rc(0, 2, 64, 62, 16, '#f0b429', {o: 0.45}),
      rc(0, 0, 64, 61, 16, mix(C.yellow, C.white, 0.72)),
      put(30, 33, sheet, 0.94, -5),
      spark(53, 14, 6, C.white),
    ],
  },
  skill_arrow: {w: 18, h: 18, kids: [ln('M5.5 2.2L12.3 9L5.5 15.8', C.white, 3.2)]},
  /** Asks a child who wants to leave to stay. */
  skill_leave: {
    w: 200,
    h: 140,
    kids: [
      el(100, 74, 84, 62, '#eef7ff'),
      el(100, 132, 92, 7, C.night, {o: 0.1}),
      cloud(34, 40, 0.55, '#cfe8ff'),
      cloud(170, 26, 0.45, '#cfe8ff'),
      put(52, 6, [cast('rabbit', 'sad', 118, 118, -5)], 0.69),
      put(30, 110, [star(0, 0, 13, shade(C.yellow)), star(0, -2, 13, C.yellow)], 1, -12),
      put(174, 108, pencil, 1, 24),
    ],
  },
} satisfies Record<string, Picture>;
