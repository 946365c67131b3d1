// The corners of the course mall on tablets: a fair in the night sky.
import {bunting} from '../bunting';
import {cast, hand} from '../cast';
import {ball, put, trophy} from '../items';
import {C, el, ln, mix, rc, sh, shade, type N} from '../kit';
import {cloud, spark, star} from '../parts';
import type {Picture} from '../render';
import {hanging} from './landscapeHome';

const CLOUD = '#6f5bd6';

/**
 * Drawn around (0, 0), so `put` names the ball's centre. The ring comes last and is an open line:
 * it starts at the left edge, passes in front and stops at the right, and its gap looks like the
 * part behind the ball.
 */
const planet: N[] = [
  el(0, 0, 52, 52, C.white, {o: 0.06}),
  el(0, 2, 34, 34, shade(C.orange)),
  el(0, 0, 34, 33, C.orange),
  ln('M-29 -12Q0 -4 30 -14M-33 5Q0 14 33 2', '#ffc07c', 5, 0.7),
  el(-12, -17, 8, 5, C.white, {o: 0.35}),
  ln('M-33 -4C-60 10 -56 24 -20 20C18 16 62 -8 52 -20C48 -25 40 -23 33 -20', C.mist, 5),
];

const AWNING = [C.red, C.white, C.red, C.white, C.red, C.white, C.red];
const stall: N[] = [
  rc(-62, -70, 8, 74, 3, '#b97b4b'),
  rc(54, -70, 8, 74, 3, '#b97b4b'),
  rc(-54, -64, 108, 62, 2, '#2a1e69'),
  ...AWNING.flatMap((colour, i): N[] => {
    // Seven stripes of 20 run from -70 to 70, just inside the yellow bar from -73 to 73. Another
    // number of stripes needs a new start here and new widths around it.
    const x = -70 + i * 20;
    return [
      rc(x, -92, 20, 34, 0, colour === C.red ? shade(C.red) : C.mist),
      el(x + 10, -58, 10, 8, colour === C.red ? shade(C.red) : C.mist),
      rc(x, -95, 20, 34, 0, colour),
      el(x + 10, -61, 10, 8, colour),
    ];
  }),
  rc(-73, -99, 146, 9, 4.5, C.yellow),
];
/**
 * Kept apart from the stall so that the rabbit can stand between the two. Both have to be put at
 * the same point and scale, here (146, 146) and 1.05, or the counter slides off its posts.
 */
const counter: N[] = [
  rc(-66, -24, 132, 32, 6, '#b97b4b'),
  rc(-66, -26, 132, 26, 6, '#d98b62'),
  rc(-70, -30, 140, 9, 4.5, '#eab27a'),
  star(0, -10, 8, C.yellow),
];

/**
 * (x, y) is the front corner of the top face, where the three faces meet. In the pile the upper
 * cube stands at 61, halfway between 42 and 80, and is drawn last, so that it covers part of the
 * lower ones.
 */
const cube = (x: number, y: number, colour: string): N =>
  put(x, y, [
    sh('M-18 -9L0 -18L18 -9L0 0Z', mix(colour, C.white, 0.35), {s: mix(colour, C.white, 0.35), w: 2}),
    sh('M-18 -7L-1 1.5V21L-18 12.5Z', colour, {s: colour, w: 2}),
    sh('M18 -7L1 1.5V21L18 12.5Z', shade(colour), {s: shade(colour), w: 2}),
  ]);

/** The bottom ones stand on the hills of the tablet's home. */
export const mallPictures = {
  mall_top_left: {
    w: 400,
    h: 150,
    kids: [
      cloud(30, 126, 1.3, CLOUD),
      ...hanging(150, 112, 14, C.yellow),
      ...hanging(262, 122, 11, C.blue),
      ...bunting(84, 2, 384, 2, 10, 26),
    ],
  },
  mall_top_right: {
    w: 250,
    h: 170,
    kids: [
      put(146, 84, planet),
      cloud(212, 138, 1.2, CLOUD),
      cloud(60, 118, 0.7, CLOUD),
      spark(46, 46, 9, C.yellow),
      spark(218, 40, 6, C.white),
    ],
  },
  mall_bottom_left: {
    w: 260,
    h: 170,
    kids: [
      el(146, 156, 96, 9, '#2a1e69', {o: 0.5}),
      put(146, 146, stall, 1.05),
      put(108, 30, [cast('rabbit', 'joy', 150, 40, 4)], 0.62),
      put(108 + hand(150).x * 0.62, 20 + hand(150).y * 0.62, [star(0, 0, 10, C.yellow)]),
      put(146, 146, counter, 1.05),
      put(196, 104, trophy, 0.72),
      put(100, 106, ball, 0.6),
    ],
  },
  mall_bottom_right: {
    w: 205,
    h: 160,
    kids: [
      el(146, 146, 44, 7, '#2a1e69', {o: 0.5}),
      el(62, 142, 48, 7, '#2a1e69', {o: 0.5}),
      put(108, 32, [cast('blue', 'happy', 40, 130, -4)], 0.64),
      cube(42, 118, C.teal),
      cube(80, 118, C.pink),
      cube(61, 91, C.yellow),
    ],
  },
} satisfies Record<string, Picture>;
