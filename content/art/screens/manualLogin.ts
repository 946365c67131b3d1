// The login by phone or e-mail on one screen, and its wait for the account's data.
import {head} from '../cast';
import {C, el, g, ln} from '../kit';
import type {Picture} from '../render';
import {day} from '../scenes';

const sky = (w: number, h: number, ground: number): Picture => ({w, h, kids: day(w, h, ground)});

export const manualLoginPictures = {
  manual_bg: sky(375, 812, 0.8),
  manual_bg_pad: sky(1280, 800, 0.72),
  /** Turns around the rabbit. */
  ring_loading: {
    w: 72,
    h: 72,
    kids: [
      el(36, 36, 32.5, 32.5, 'none', {s: C.cloud, w: 5}),
      ln('M36 3.5A32.5 32.5 0 1 1 3.5 36', C.violet, 5),
      el(3.5, 36, 3.4, 3.4, C.yellow),
    ],
  },
  ring_loading_rabbit: {
    w: 72,
    h: 72,
    kids: [el(36, 36, 27, 27, C.mist), g(0, 0, [head('rabbit')], {x0: 9.6, y0: 15, sc: 0.44})],
  },
} satisfies Record<string, Picture>;
