// The sides of the page that explains a formula, on tablets: an evening sky, light enough for the header's black texts.
import {cast, hand} from '../cast';
import {pencil, put} from '../items';
import {C, el, g, mix, sh, type N} from '../kit';
import {cloud, spark, star} from '../parts';
import type {Picture} from '../render';

// A third of the 617 × 1536 pixels that a panel shows.
const W = 617 / 3;
const H = 512;

const FAR = mix(C.lilac, C.mist, 0.45);
const PALE = mix(C.mist, C.white, 0.45);

/** Beyond the outer edge the page continues the near hill: its colour fills the lowest quarter. */
const hills: N[] = [
  sh(`M0 410Q70 350 130 364Q176 376 ${W} 356V${H}H0Z`, FAR),
  sh(`M0 384H12Q50 386 88 416Q136 458 ${W} 444V${H}H0Z`, C.lilac),
  ...[
    [40, 446],
    [92, 474],
    [150, 494],
    [24, 490],
  ].map(([x, y]) => el(x!, y!, 13, 4, FAR)),
];

const moon: N[] = [
  el(0, 0, 34, 34, C.white, {o: 0.35}),
  el(0, 0, 24, 24, '#fff1b8'),
  el(-7, -6, 4.5, 4, '#ffe48a'),
  el(8, 6, 6, 5, '#ffe48a'),
];

const friend = (x: number, y: number, kids: N[]) => put(x - 60 * 0.8, y - 181 * 0.8, kids, 0.8);
const {x: handX, y: handY} = hand(128);

export const explainPagePictures = {
  explain_l: {
    w: W,
    h: H,
    kids: [
      spark(60, 112, 8, C.white),
      spark(164, 92, 6, C.yellow),
      star(116, 232, 6, C.yellow),
      spark(36, 262, 6, C.white),
      put(140, 168, [cloud(0, 0, 1, PALE)]),
      put(52, 318, [cloud(0, 0, 0.7, PALE)]),
      ...hills,
      friend(122, 448, [put(handX - 6, handY - 10, pencil, 1.1, -20), cast('blue', 'happy', 128, 22, 4)]),
    ],
  },
  explain_r: {
    w: W,
    h: H,
    kids: [
      put(112, 136, moon),
      spark(40, 86, 7, C.white),
      spark(176, 206, 8, C.white),
      star(44, 214, 6, C.yellow),
      put(146, 270, [cloud(0, 0, 0.9, PALE)]),
      g(0, 0, hills, {flip: W / 2}),
      friend(84, 450, [cast('rabbit', 'joy', 140, 40, -5)]),
    ],
  },
} satisfies Record<string, Picture>;
