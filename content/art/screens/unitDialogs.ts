// The dialogs around unit tests, and the one that clears the games off the phone.
import {cast, hand, head} from '../cast';
import {coats} from '../heads';
import {pencil, put} from '../items';
import {C, el, g, ln, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {spark, star} from '../parts';
import type {Picture} from '../render';

const WOOD = '#eab27a';
const paw = (x: number, y: number): N[] => [
  el(x, y + 1.5, 8, 5.6, coats.rabbit.edge),
  el(x, y, 7.5, 5.6, coats.rabbit.fur),
];

/** A road sign that asks to slow down. */
const sign: N[] = [
  sh('M0 -22L25 19H-25Z', shade(C.yellow), {s: shade(C.yellow), w: 13}),
  g(0, 0, [sh('M0 -22L25 19H-25Z', C.yellow, {s: C.yellow, w: 12})], {y0: -2.5}),
  rc(-3.6, -14, 7.2, 19, 3.6, C.ink),
  el(0, 13, 4, 4, C.ink),
];

const sheet = (colour: string, marks: N[]): N[] => [
  rc(-20, -23, 40, 50, 7, shade(colour)),
  rc(-20, -26, 40, 50, 7, colour),
  rc(-16, -21, 32, 41, 4, C.white),
  ...marks,
];
const lines = [-10, 0, 10].flatMap(y => [
  rc(-11, y - 2.5, 5, 5, 1.6, C.mist),
  rc(-3, y - 1.5, 14, 3, 1.5, C.cloudEdge),
]);

const box = (colour: string, mark: string): N[] => [
  rc(-15, -12, 30, 28, 6, shade(colour)),
  rc(-15, -15, 30, 28, 6, colour),
  letter(mark, 0, 6, 19, C.white),
];
const broom: N[] = [
  rc(-2.5, -52, 5, 56, 2.5, WOOD),
  sh('M-6 2H6L16 27Q0 33 -16 27Z', C.yellow, {s: C.yellow, w: 3}),
  ln('M-7 12L-10 26M0 12V28M7 12L10 26', shade(C.yellow), 2.4),
  rc(-8, -2, 16, 7, 3, C.red),
];

export const unitDialogPictures = {
  /** Its lowest 33 units lie on the card. */
  skip_unit_warning: {
    w: 118,
    h: 79.67,
    kids: [
      put(6, 5, [head('rabbit', 'calm', -5)], 0.66),
      put(80, 47, sign, 0.86, 7),
      ...paw(58, 64),
      ...paw(101, 67),
      spark(104, 10, 6, C.white),
    ],
  },
  /** Its lower half lies on the card. */
  overwrite_test: {
    w: 100,
    h: 85,
    kids: [
      put(35, 40, sheet(C.line, lines), 0.94, -10),
      put(
        60,
        44,
        sheet(C.sky, [star(0, -9, 7, C.yellow), rc(-10, 4, 20, 3.4, 1.7, C.mist), rc(-10, 11, 14, 3.4, 1.7, C.mist)]),
        1.08,
        7,
      ),
      put(87, 60, pencil, 0.85, 24),
      spark(88, 14, 7, C.yellow),
    ],
  },
  disk_space_tip: {
    w: 180,
    h: 112,
    kids: [
      el(90, 106, 78, 5, C.night, {o: 0.1}),
      put(132, 92, box(C.pink, '3'), 1),
      put(160, 92, box(C.teal, '+'), 0.92),
      put(146, 64, box(C.lilac, '5'), 0.92, -8),
      put(30, 3, [put(hand(70).x - 8, hand(70).y + 8, broom, 1.05, 14), cast('rabbit', 'happy', 70, 30, 5)], 0.56),
      spark(112, 32, 8, C.yellow),
      spark(168, 30, 6, C.mist),
      spark(14, 26, 6, C.mist),
    ],
  },
} satisfies Record<string, Picture>;
