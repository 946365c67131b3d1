// The pictures above the list of videos.
import {cast, hand} from '../cast';
import {put} from '../items';
import {C, el, g, rc, sh, shade, type N} from '../kit';
import {glyph, spark} from '../parts';
import type {Picture} from '../render';

const stripes = (y: number, lean: number) =>
  [0, 1, 2].map(i => {
    const x = -22 + i * 18;
    return sh(`M${x} ${y}H${x + 8}L${x + 8 + lean} ${y + 8}H${x + lean}Z`, C.white);
  });

/** A film clapper, held at the lower edge of its board. */
const clapper: N[] = [
  g(-28, -46, [rc(-28, -52, 56, 11, 3, C.ink), ...stripes(-50.5, -5)], {rot: -14}),
  rc(-28, -41, 56, 11, 3, C.ink),
  ...stripes(-39.5, 5),
  rc(-28, -32, 56, 36, 5, shade(C.sky)),
  rc(-28, -34, 56, 36, 5, C.sky),
  glyph('play', 1, -16, 26, C.white),
];

const ARM = 122;

const beam = (x: number, ...foot: [number, number]) => sh(`M${x} -20L${foot[0]} 330H${foot[1]}Z`, C.white, {o: 0.07});

export const funClassPictures = {
  /** A cinema's light on the ground behind the page; it may be cut at the sides. */
  video_lights: {
    w: 640,
    h: 320,
    kids: [
      beam(150, 250, 470),
      beam(150, 340, 600),
      beam(490, 170, 390),
      beam(490, 40, 300),
      ...Array.from({length: 14}, (_, i) => {
        const [x, y] = [20 + ((i * 0.7549) % 1) * 600, 12 + ((i * 0.5698) % 1) * 230];
        return i % 4 || y < 120 ? el(x, y, 1.5, 1.5, C.mist, {o: 0.7}) : spark(x, y, 8, C.mist);
      }),
    ],
  },
  /** Seen down to the belt: the list covers the rest. */
  video_host: {
    w: 150,
    h: 118,
    kids: [
      g(0, 0, [cast('red', 'joy', ARM, 30, -4), put(hand(ARM).x - 14, hand(ARM).y + 6, clapper, 0.82)], {
        x0: 44,
        y0: 8,
        sc: 0.86,
      }),
      spark(14, 22, 8, C.yellow),
      spark(140, 70, 6, C.white),
      el(132, 26, 3, 3, C.white),
    ],
  },
} satisfies Record<string, Picture>;
