// My page, which speaks to parents: an evening sky behind the kid, and plates with signs on white rows.
import {cast, head} from '../cast';
import {put} from '../items';
import {C, el, mix, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {cloud, glyph, plate, spark, star} from '../parts';
import type {Picture} from '../render';
import {field} from '../scenes';
import type {GlyphName} from '../../../src/resource/glyphs';

const SKY = '#6253e8';
/**
 * Colours the clouds and the farthest hill. Mixed half with `PAPER` it gives the middle hill, so
 * the sky fades in steps to the ground of the page.
 */
const PALE = '#8277f2';
/** Ground of the page below the picture. */
const PAPER = '#f8f8f8';

/**
 * The sign is typed by name, so one that does not exist fails to compile. It is drawn after the
 * plate to lie on top.
 */
const row = (sign: GlyphName, colour: string): Picture => ({
  w: 26,
  h: 26,
  kids: [...plate(13, 12.4, 12.2, colour), glyph(sign, 13, 12.2, 16, C.white)],
});

/**
 * Face and edge of the bubble. The edge is the same shape 2 units lower and is drawn first, so a
 * strip of it stays visible below; the tail has its colour in order to continue that strip.
 */
const [PILL, PILL_EDGE] = ['#dd4f1d', '#b93c10'];
/** Points down, at the tab. */
const bubble: N[] = [
  sh('M73 41H87L80 50Z', PILL_EDGE, {s: PILL_EDGE, w: 2}),
  rc(0, 2, 160, 42, 16, PILL_EDGE),
  rc(0, 0, 160, 42, 16, PILL),
];
/** Points left, at the name of its row. */
const hint = (words: string): Picture => ({
  w: 120,
  h: 40,
  kids: [
    sh('M12 15V25L3 20Z', C.red, {s: C.red, w: 2}),
    rc(9, 6, 111, 30, 15, shade(C.red)),
    rc(9, 4, 111, 30, 15, C.red),
    letter(words, 64.5, 24, 14, C.white),
  ],
});

/**
 * Uses the size of `my_sky`, so the hills line up with that picture only. Larger numbers lie
 * lower, so the lists go from the farthest hill to the nearest, and the last one is in `PAPER` to
 * run into the page.
 */
const hills = (heights: number[], colour: string) => field(375, 812, heights, colour).node;

/**
 * Edges are made by drawing a shape twice: the card is 80.25 high and its face 77.5, which leaves
 * a strip of 2.75. The words of the two setting hints have a fixed size of 14 and are not shrunk
 * to fit, so a longer text can run out of the pill of 111 units.
 */
export const myPagePictures = {
  my_sky: {
    w: 375,
    h: 812,
    kids: [
      rc(0, 0, 375, 812, 0, SKY),
      el(318, 62, 120, 120, C.white, {o: 0.05}),
      el(318, 62, 78, 78, C.white, {o: 0.06}),
      ...[
        [24, 40],
        [120, 26],
        [214, 52],
        [232, 20],
      ].map(([x, y], i) => (i % 2 ? spark(x!, y!, 6, C.yellow) : el(x!, y!, 1.8, 1.8, C.mist))),
      cloud(352, 196, 1.1, PALE),
      cloud(18, 206, 0.9, PALE),
      hills([214, 196, 224, 200, 214], PALE),
      hills([246, 232, 218, 244, 226], mix(PALE, PAPER, 0.5)),
      hills([268, 284, 262, 280, 266], PAPER),
    ],
  },
  my_card: {
    w: 318,
    h: 80.25,
    kids: [
      rc(0, 0, 318, 80.25, 16, shade('#6468f0', 0.4)),
      rc(0, 0, 318, 77.5, 16, '#6468f0'),
      el(262, 34, 34, 34, C.white, {o: 0.06}),
      el(262, 34, 22, 22, C.white, {o: 0.08}),
      cloud(196, 70, 0.45, '#8185f6'),
      spark(232, 18, 4.5, C.yellow),
      spark(178, 26, 3, C.white),
      star(222, 56, 2.4, C.mist),
    ],
  },
  my_mascot: {w: 56, h: 88, kids: [put(-1, 2.5, [cast('rabbit', 'joy', 22, 150, 4)], 0.47)]},
  my_hi: {
    w: 24,
    h: 22,
    kids: [
      // The button beside the mascot covers the lower half.
      sh('M4 9L1.5 14.5L9 11Z', C.white, {s: C.white, w: 1}),
      rc(1, 0, 22, 12.5, 6.2, C.white),
      letter('Hi', 12, 9.6, 9.5, C.violet),
    ],
  },

  my_account: row('user', C.violet),
  my_messages: row('mail', C.amber),
  my_report: row('chart', C.sky),
  my_invite: row('share', C.green),
  my_questionnaire: row('sheet', C.lilac),
  my_gifts: row('gift', C.red),
  my_orders: row('list', C.orange),
  my_invitation: row('heart', C.pink),
  my_contact: row('chat', C.teal),
  my_settings: row('gear', '#7d8bb0'),
  my_setting_hint_zh: hint('家长设置在这里'),
  my_setting_hint_en: hint('For parents'),

  parent_class_bubble: {w: 160, h: 53, kids: bubble},
  parent_class_owl: {w: 34, h: 38, kids: [put(-3.4, 1.4, [head('blue', 'happy')], 0.34)]},
} satisfies Record<string, Picture>;
