// The popup that asks parents for their opinion.
import {cast} from '../cast';
import {put} from '../items';
import {C, el, rc, sh, type N} from '../kit';
import {cloud, spark, star} from '../parts';
import type {Picture} from '../render';

/**
 * The full and the empty star differ in colour alone, so one can replace the other without a
 * shift.
 */
const rating = (colour: string): Picture => ({w: 30, h: 30, kids: [star(15, 16, 13.5, colour)]});

/**
 * Placed in the units of the 120 by 140 picture and painted last, over the rabbit.
 */
const around: N[] = [spark(12, 26, 8, C.yellow), spark(108, 18, 9, C.pink), spark(106, 78, 6, C.teal)];

/**
 * The card's coloured head repeats the corner radius of 24; with a smaller one it would stick out
 * of the white card's corners.
 */
export const rateThisAppPictures = {
  rate_card: {
    w: 300,
    h: 320,
    kids: [
      rc(0, 0, 300, 320, 24, C.white),
      sh('M0 24Q0 0 24 0H276Q300 0 300 24V108Q226 140 150 122Q74 104 0 128Z', '#fff0b8'),
      cloud(54, 40, 0.7),
      cloud(250, 30, 0.6),
      spark(28, 92, 6, C.amber),
      spark(274, 84, 8, C.amber),
    ],
  },
  rate_star: rating(C.yellow),
  rate_star_empty: rating(C.cloudEdge),
  rate_happy: {
    w: 120,
    h: 140,
    kids: [el(60, 84, 46, 46, C.white, {o: 0.7}), put(15, 4, [cast('rabbit', 'joy', 150, 150)], 0.74), ...around],
  },
} satisfies Record<string, Picture>;
