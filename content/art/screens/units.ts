// The pages about the units of a level.
import {cast} from '../cast';
import {coats} from '../heads';
import {put} from '../items';
import {C, el, ln, rc, sh, shade, type N} from '../kit';
import type {Picture} from '../render';

/** An open book seen from behind, so that the reader looks over its edge. */
const openBook: N[] = [
  sh('M0 -16Q-18 -24 -40 -17V20Q-18 13 0 21Q18 13 40 20V-17Q18 -24 0 -16Z', shade(C.violet)),
  sh('M0 -19Q-18 -27 -40 -20V16Q-18 9 0 17Q18 9 40 16V-20Q18 -27 0 -19Z', C.violet),
  rc(-3, -20, 6, 37, 3, shade(C.violet, 0.3)),
  ln('M-30 -8H-14M14 -8H30M-30 0H-18M18 0H30', C.mist, 3),
];

/** Distance of the sheet's upper edge from that of the picture. */
const EDGE = 70;

export const unitPictures = {
  /** A friend who reads behind the white sheet, with the book on its upper edge. */
  unit_reader: {
    w: 104,
    h: 104,
    kids: [
      put(5, 5, [cast('rabbit', 'happy', 60, 60)], 0.78),
      rc(0, EDGE, 104, 40, 0, C.white),
      put(52, 84, openBook, 0.9),
      ...[23, 81].flatMap(x => [el(x, 90, 7.5, 7, coats.rabbit.edge), el(x, 89, 7, 6.5, coats.rabbit.fur)]),
    ],
  },
} satisfies Record<string, Picture>;
