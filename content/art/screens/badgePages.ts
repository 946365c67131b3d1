// The badge pages, the award dialog and the badge's poster: a night in which the badge is the light.
import {cast, type Mood, type Who} from '../cast';
import {letter} from '../letter';
import {blankDisc, metals, rays} from '../medals';
import {put} from '../items';
import {C, el, g, ln, mix, rc, type N} from '../kit';
import {cloud, spark, star} from '../parts';
import type {Picture} from '../render';
import {hanging} from './landscapeHome';

/**
 * The ground of the poster. The two hill colours below are mixed from it, so changing this value
 * shifts them too.
 */
const SKY = '#35258f';
const HILL = mix(SKY, C.lilac, 0.28);
const NEAR = mix(SKY, C.lilac, 0.48);

/** The friend's feet stand on (x, y). */
const standing = (who: Who, mood: Mood, x: number, y: number, size: number, left: number, right: number) =>
  g(0, 0, [cast(who, mood, left, right, 4)], {x0: x - 60 * size, y0: y - 181 * size, sc: size});

/**
 * Three see-through discs share one centre, so their light adds up: the middle is covered three
 * times and the outer ring once. A reach of 150 gives radii of 150, 117 and 84, which just fills
 * the 300 square of `badge_light`.
 */
const discs = (x: number, y: number, reach: number): N[] =>
  [1, 0.78, 0.56].map(part => el(x, y, reach * part, reach * part, C.white, {o: 0.07}));

/** Sparks and dots, spread irregularly. */
const sky = (w: number, h: number, count: number): N[] =>
  Array.from({length: count}, (_, i) => {
    // The remainder of `i` times a fraction jumps about yet gives the same places on each run, and
    // the 8 units of margin keep the centres off the edges. For 375 by 250, item 0 is at (8, 8)
    // and item 1 at about (279, 141). Items whose index divides by 3 become sparks, the others
    // dots.
    const [x, y] = [8 + ((i * 0.7549) % 1) * (w - 16), 8 + ((i * 0.5698) % 1) * (h - 16)];
    return i % 3 ? el(x, y, 1.5, 1.5, C.mist, {o: 0.7}) : spark(x, y, 5 + (i % 4), i % 2 ? C.yellow : C.white);
  });

/** Confetti around the poster's badge. */
const scattered = [
  [46, 132, C.pink, 20],
  [78, 92, C.green, -30],
  [70, 214, C.yellow, 40],
  [36, 246, C.blue, -15],
  [252, 94, C.yellow, 35],
  [286, 142, C.green, -20],
  [262, 220, C.pink, 15],
  [298, 250, C.yellow, -40],
].map(([x, y, colour, rot], i) => {
  // Each piece is drawn about (0, 0), so that `put` can move and turn it. The rows mix numbers and
  // strings, so TypeScript sees either type in each column, hence the conversions.
  const piece = i % 2 ? ln('M-6 0H6', String(colour), 9) : star(0, 0, 11, String(colour));
  return put(Number(x), Number(y), [piece], 1, Number(rot));
});

/**
 * Children are painted in order, later ones on top. In the poster NEAR has to come after the red
 * and orange friends: its edge is at about y = 492 below the red one, whose feet at 502 sink
 * behind it, while the rabbit comes later and stands in front.
 */
export const badgePagePictures = {
  /** Behind the header of the page, whose colour shows through. */
  badge_sky: {
    w: 375,
    h: 300,
    kids: [
      ...sky(375, 250, 22),
      ...hanging(36, 92, 11, C.yellow),
      ...hanging(78, 44, 8, C.pink),
      ...hanging(300, 48, 8, C.green),
      ...hanging(341, 84, 11, C.blue),
      cloud(26, 232, 1.5, '#6a54d6'),
      cloud(352, 214, 1.7, '#6a54d6'),
    ],
  },
  badge_light: {w: 300, h: 300, kids: discs(150, 150, 150)},
  badge_halo: {w: 225, h: 225, kids: [g(0, 0, rays(C.white, 110), {x0: 112.5, y0: 112.5, o: 0.16})]},
  /** Shown while there is no earned badge. */
  badge_first: {
    w: 200,
    h: 160,
    kids: [
      standing('rabbit', 'happy', 62, 158, 0.82, 22, 150),
      put(140, 74, [...blankDisc(metals.A), letter('?', 0, 40, 116, C.white)], 0.48, 8),
      spark(186, 26, 8, C.yellow),
      spark(100, 20, 6, C.white),
    ],
  },
  /** The app places the badge and the words on the upper two thirds. */
  badge_poster: {
    w: 330,
    h: 528,
    kids: [
      rc(0, 0, 330, 528, 0, SKY),
      g(0, 0, rays(C.white, 330), {x0: 165, y0: 182, o: 0.06}),
      ...discs(165, 182, 132),
      ...sky(330, 262, 20),
      ...hanging(40, 62, 12, C.yellow),
      ...hanging(92, 32, 8, C.pink),
      ...hanging(242, 36, 8, C.green),
      ...hanging(292, 68, 12, C.blue),
      ...scattered,
      el(60, 560, 210, 120, HILL),
      el(290, 566, 200, 130, HILL),
      standing('blue', 'happy', 46, 492, 0.56, 22, 130),
      standing('green', 'joy', 284, 492, 0.56, 130, 22),
      standing('red', 'joy', 104, 502, 0.62, 150, 30),
      standing('orange', 'happy', 228, 502, 0.62, 30, 150),
      el(165, 610, 300, 120, NEAR),
      standing('rabbit', 'joy', 165, 518, 0.76, 150, 150),
      ...[24, 78, 250, 306].map((x, i) => star(x, 506 + (i % 2) * 10, 5, i % 2 ? C.yellow : C.pink)),
    ],
  },
} satisfies Record<string, Picture>;
