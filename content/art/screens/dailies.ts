// Check-ins: the celebration of the day, the calendar, its gift tower and their popups.
import {fit} from '../../data/items/Item';
import {cast} from '../cast';
import {put} from '../items';
import {C, el, g, rc, sh, shade, type N} from '../kit';
import {rays} from '../medals';
import {glyph, plate, spark, star} from '../parts';
import type {Picture} from '../render';
import type {GlyphName} from '../../../src/resource/glyphs';
import {gift} from './banners';

/**
 * Box and lid are joined before fitting, so that they are scaled as one closed gift and the lid
 * keeps its place on the box.
 */
const present = (size: number): Picture => fit([...gift.box, ...gift.lid], size);
/**
 * The pale disc comes first and lies under the sign. Signs are drawn around (14, 14), the middle
 * of the box.
 */
const button = (kids: N[]): Picture => ({w: 28, h: 28, kids: [el(14, 14, 14, 14, C.white, {o: 0.2}), ...kids]});

/** A stand for a gift. Turned over, it is a hanger. */
const stand: N[] = [
  rc(3, 0, 47, 47, 14, C.white, {o: 0.2}),
  rc(6, 3, 41, 41, 11, C.white, {o: 0.16}),
  sh('M16 46H37L42 54H11Z', shade(C.lilac), {s: shade(C.lilac), w: 3}),
  sh('M16 45H37L41 51H12Z', C.mist, {s: C.mist, w: 3}),
];

/**
 * Eight days in two rows of four: `i % 4` gives the column and `Math.floor(i / 4)` the row. Day 4
 * is a star at (36, 54), and day 7 is a dot at x = 82.5. The dots have a fixed y of 54, which is
 * right while at least the first four days are stars. With fewer stars, dots of the first row
 * would land in the second.
 */
const page: N[] = [
  rc(22, 10, 74, 62, 12, shade(C.violet)),
  rc(22, 8, 74, 60, 12, C.white),
  sh('M22 26V20Q22 8 34 8H84Q96 8 96 20V26Z', C.violet),
  ...[38, 74].map(x => rc(x, 2, 6, 13, 3, C.yellow)),
  ...[0, 1, 2, 3, 4, 5, 6, 7].map(i =>
    i < 5
      ? star(36 + (i % 4) * 15.5, 38 + Math.floor(i / 4) * 16, 5, C.yellow)
      : el(36 + (i % 4) * 15.5, 54, 4, 4, C.cloudEdge),
  ),
];

/**
 * The box is the same for the three signs, and the size is set for each glyph. The glyph is
 * centred at half the width and height, so the size can change without moving it.
 */
const sign = (name: GlyphName, size: number): Picture => ({w: 31, h: 27, kids: [glyph(name, 15.5, 13.5, size, C.ink)]});

/**
 * The small round signs put a plate of radius 8 on a white disc of radius 10, which leaves a light
 * rim against any background. Rays get a radius close to half of their picture, 60 of 120 and 64
 * of 130, so that they fill it from the middle. In dailies_had the rows mix numbers and a colour,
 * and TypeScript sees their items as either type. Number() and String() settle that without
 * changing the values.
 */
export const dailiesPictures = {
  daily_gift: present(30),
  daily_finished: {w: 30, h: 30, kids: [...plate(15, 14.4, 14, C.green), glyph('tick', 15, 14.4, 18, C.white)]},

  daily_encouragement: {
    w: 200,
    h: 120,
    kids: [
      g(0, 0, rays(C.white, 60), {x0: 100, y0: 60, o: 0.2}),
      el(100, 112, 62, 7, C.night, {o: 0.25}),
      g(0, 0, [cast('rabbit', 'joy', 150, 150)], {x0: 64, y0: 4, sc: 0.6}),
      star(30, 44, 8, C.yellow),
      star(172, 40, 9, C.pink),
      spark(46, 84, 7, C.white),
      spark(156, 88, 8, C.yellow),
    ],
  },

  dailies_gift_boxed: {w: 52.67, h: 56.33, kids: stand},
  dailies_acquired_sign: {
    w: 20,
    h: 20,
    kids: [el(10, 10, 10, 10, C.white), ...plate(10, 9.7, 8, C.green), glyph('tick', 10, 9.8, 11.5, C.white)],
  },
  dailies_icon_lock: {
    w: 20,
    h: 20,
    kids: [el(10, 10, 10, 10, C.white), ...plate(10, 9.7, 8, C.lilac), glyph('lock', 10, 9.2, 11, C.white)],
  },
  dailies_date: button([
    rc(6.5, 7.5, 15, 14, 3.4, C.white),
    rc(6.5, 7.5, 15, 4.6, 2.3, C.yellow),
    ...[9, 17].map(x => rc(x, 5.4, 2, 4, 1, C.white)),
    ...[10.5, 14, 17.5].flatMap(x => [el(x, 15, 1.1, 1.1, C.violet), el(x, 18.4, 1.1, 1.1, C.violet)]),
  ]),
  dailies_rules: button([glyph('question', 14, 14, 19, C.white)]),
  dailies_close: {w: 28, h: 28, kids: [el(14, 14, 14, 14, C.cloud), glyph('close', 14, 14, 17, C.mute)]},

  /** Behind a gift's picture. */
  dailies_frame: {
    w: 127,
    h: 130,
    kids: [
      g(0, 0, rays('#ffe27a', 64), {x0: 63.5, y0: 65, o: 0.75}),
      el(63.5, 65, 51, 51, C.white),
      el(63.5, 65, 47, 47, '#fff3c4'),
    ],
  },
  /** The card of a gift that the kid has. */
  dailies_had: {
    w: 284,
    h: 325,
    kids: [
      rc(0, 6, 284, 319, 24, shade(C.lilac)),
      rc(0, 0, 284, 320, 24, C.white),
      sh('M0 62V24Q0 0 24 0H260Q284 0 284 24V62Q142 88 0 62Z', C.lilac),
      sh('M0 56V24Q0 0 24 0H260Q284 0 284 24V56Q142 82 0 56Z', '#a693ff'),
      star(34, 30, 9, C.yellow),
      star(252, 28, 8, C.pink),
      spark(62, 50, 7, C.white),
      spark(224, 52, 8, C.white),
      el(92, 20, 2.6, 2.6, C.white),
      el(196, 18, 2.6, 2.6, C.white),
      ...[
        [28, 214, C.mist],
        [256, 206, '#ffe88a'],
        [40, 120, '#ffd9e2'],
        [246, 118, C.mist],
      ].map(([x, y, colour]) => star(Number(x), Number(y), 6, String(colour))),
    ],
  },
  dailies_rules_header: {
    w: 117,
    h: 75,
    kids: [put(0, 0, page), g(0, 0, [cast('rabbit', 'happy', 22, 100)], {x0: 2, y0: 28, sc: 0.25})],
  },
  dailies_dress: sign('hanger', 30),
  dailies_furniture: sign('sofa', 33),
  dailies_badge: sign('medal', 28),
} satisfies Record<string, Picture>;
