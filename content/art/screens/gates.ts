// The parent gates, the small dialogs and the progress overlay.
import {head, type Mood, type Who} from '../cast';
import {coats} from '../heads';
import {put} from '../items';
import {C, el, ln, rc, shade, type N} from '../kit';
import {spark} from '../parts';
import type {Picture} from '../render';

const padlock: N[] = [
  ln('M-11 -4V-13C-11 -28 11 -28 11 -13V-4', C.lilac, 6),
  rc(-20, -5, 40, 33, 10, shade(C.yellow)),
  rc(-20, -8, 40, 32, 10, C.yellow),
  rc(-12, -5, 24, 2.5, 1.25, C.white, {o: 0.45}),
  el(0, 5, 4.6, 4.6, C.night),
  rc(-2, 6, 4, 10, 2, C.night),
];

/** A friend who looks over an edge at `y`, with both paws on it. */
function peeking(who: Who, mood: Mood, x: number, y: number, size: number): N {
  const {fur, edge} = coats[who];
  const paw = (side: number) => [el(side * 44, 1.5, 12, 8, edge), el(side * 44, -0.5, 11.5, 7.5, fur)];
  return put(x, y, [put(-60, -94, [head(who, mood)]), ...paw(-1), ...paw(1)], size);
}

export const gatePictures = {
  /** Its lowest 10 units lie on the card. */
  gate_guard: {
    w: 210,
    h: 104,
    kids: [
      peeking('rabbit', 'happy', 105, 94, 0.92),
      put(185, 69, padlock, 0.95, 10),
      spark(30, 62, 10, C.white),
      spark(14, 80, 5, C.yellow),
    ],
  },
  gate_badge: {
    w: 130,
    h: 96,
    kids: [
      el(60, 54, 42, 42, C.mist),
      put(14, 5, [head('rabbit', 'happy')], 0.77),
      put(105, 70, padlock, 0.8, 10),
      spark(9, 34, 8, C.yellow),
    ],
  },
} satisfies Record<string, Picture>;
