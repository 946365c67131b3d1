/*
 * Draws a 64 by 64 logo: the rabbit's head on a rounded yellow tile, with a shaded copy below as
 * its edge.
 */
import {head} from '../cast';
import {C, rc, shade} from '../kit';
import {put} from '../items';
import type {Picture} from '../render';

export const settingsPictures = {
  settings_logo: {
    w: 64,
    h: 64,
    kids: [
      rc(0, 4, 64, 60, 18, shade(C.yellow)),
      rc(0, 0, 64, 60, 18, C.yellow),
      put(7.8, 10.2, [head('rabbit', 'happy')], 0.4),
    ],
  },
} satisfies Record<string, Picture>;
