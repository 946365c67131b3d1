// Clothes for the rabbit, in the units of `cast`: the body first, then a sleeve for each arm, which hangs straight down.
import {C, el, g, ln, mix, rc, sh, shade, two, type N} from '../kit';
import {star} from '../parts';
import {type Layers, mirrored, tint} from './slots';

/** Covers the torso down to the hips. */
const top = (colour: string): N[] => [
  sh(
    'M46 91H74C85 98 92.5 114 92.5 131Q92.5 140 90 144Q60 151.5 30 144Q27.5 140 27.5 131C27.5 114 35 98 46 91Z',
    shade(colour),
  ),
  sh('M46 91H74C85 98 92.5 114 92.5 130Q92.5 137 91 140Q60 147 29 140Q27.5 137 27.5 130C27.5 114 35 98 46 91Z', colour),
];
const neck = (colour: string) => el(60, 93.5, 13.5, 4.5, shade(colour, 0.45));

/** Both sleeves on arms that hang straight down; `length` counts from the shoulder. */
function sleeves(colour: string, cuff: string, length = 33): Layers {
  const left = [
    rc(27.5, 99, 19, length, 9, shade(colour)),
    rc(26.5, 98, 18.5, length, 9, colour),
    rc(26, 92 + length, 20.5, 8, 3.5, shade(cuff)),
    rc(26, 92 + length, 20.5, 6.5, 3.2, cuff),
  ];
  return [left, mirrored(left)];
}

export const hoodie = (colour: string): Layers => [
  [
    ...top(colour),
    sh('M50 124H70L75 135Q75 138 72 138H48Q45 138 45 135Z', shade(colour, 0.12)),
    star(60, 131.5, 4.2, C.yellow),
    sh('M38 95Q40 88.5 60 88.5Q80 88.5 82 95Q82 108 60 111Q38 108 38 95Z', shade(colour)),
    sh('M38 94.5Q40 88.5 60 88.5Q80 88.5 82 94.5Q81 105.5 60 108.5Q39 105.5 38 94.5Z', tint(colour)),
    sh('M46 94Q60 89.5 74 94Q71 101 60 104Q49 101 46 94Z', shade(colour, 0.45)),
    ...two(g(0, 0, [ln('M54.5 107Q53.5 112 54.5 117', C.white, 1.8), el(54.5, 118.5, 1.9, 2.2, C.white)])),
  ],
  ...sleeves(colour, tint(colour)),
];

export const dungarees = (denim: string, shirt: string): Layers => [
  [
    ...top(shirt),
    neck(shirt),
    sh('M27.7 128H92.3Q93 139 90 144Q60 151.5 30 144Q27 139 27.7 128Z', shade(denim)),
    sh('M27.7 127Q42 128 45 112H75Q78 128 92.3 127Q92.8 137 91 140Q60 147 29 140Q27.2 137 27.7 127Z', denim),
    ...two(g(0, 0, [ln('M44.5 95L49 114', denim, 5.5), el(49.2, 115.5, 2.6, 2.6, C.yellow)])),
    sh('M52 122H68V130Q68 136 60 137Q52 136 52 130Z', tint(denim)),
    star(60, 129, 3.4, C.white),
    ...two(ln('M32 132Q40 133 43 128', tint(denim), 1.3)),
  ],
  ...sleeves(shirt, C.white, 23),
];

export function sailorShirt(collar: string, knot: string): Layers {
  const cloth = '#e3f1ff';
  return [
    [
      ...top(cloth),
      ln('M30 127Q60 133 90 127M30.5 135.5Q60 141.5 89.5 135.5', collar, 3),
      sh('M45 91Q60 87.5 75 91Q82 95 85 102Q75 113 60 118Q45 113 35 102Q38 95 45 91Z', collar),
      ln('M39.5 101.5Q48 110 60 114.3Q72 110 80.5 101.5', C.white, 1.5),
      sh('M47 92Q60 89 73 92Q68 103 60 108Q52 103 47 92Z', shade(collar, 0.55)),
      ...two(sh('M60 116L50.5 126Q53 129.5 57 129Z', knot, {s: knot, w: 1.5})),
      el(60, 116.5, 4, 3.6, shade(knot)),
    ],
    ...sleeves(cloth, collar, 26),
  ];
}

export const raincoat = (colour: string, lining: string): Layers => [
  [
    ...top(colour),
    sh('M55 96H65V146Q60 147 55 146Z', shade(colour, 0.14)),
    ln('M65 97V145', shade(colour, 0.35), 1.2),
    ...[106, 118, 130].flatMap(y => [el(60, y + 0.8, 3, 3, shade(colour, 0.5)), el(60, y, 3, 3, C.white)]),
    ...two(
      g(0, 0, [
        rc(35, 124, 15, 13, 4, shade(colour, 0.16)),
        rc(34, 122, 17, 6, 3, lining),
        ln('M35 136.5Q34 131 35.5 126', tint(colour), 1.3, 0.8),
      ]),
    ),
    // The hood lies on the shoulders.
    sh('M34 97Q38 87.5 60 87.5Q82 87.5 86 97Q84 107 72 106L60 97L48 106Q36 107 34 97Z', shade(colour, 0.3)),
    sh('M35 95.5Q39 87.5 60 87.5Q81 87.5 85 95.5Q83 104 72 103.5L60 95L48 103.5Q37 104 35 95.5Z', tint(colour)),
    sh('M46 92.5Q60 88.5 74 92.5Q68 95.5 60 96.5Q52 95.5 46 92.5Z', shade(lining, 0.4)),
  ],
  ...sleeves(colour, lining),
];

const GOLD = '#ffe07a';
/** For the Lantern Festival, with knots of cord in place of buttons. */
export const festiveCoat = (silk: string): Layers => [
  [
    ...top(silk),
    ln('M30 139.5Q60 146 90 139.5', GOLD, 3.4),
    ln('M60 97V141', GOLD, 2.2),
    ...[106, 117, 128].flatMap(y => [
      ln(`M53 ${y}H67`, GOLD, 2.4),
      ...[52, 60, 68].map(x => el(x, y, x === 60 ? 2.6 : 1.9, x === 60 ? 2.6 : 1.9, x === 60 ? C.white : GOLD)),
    ]),
    sh('M45 91Q60 87 75 91L73.5 100Q66 101.5 60 97Q54 101.5 46.5 100Z', GOLD),
    sh('M47.5 92Q60 89 72.5 92L71.5 97.5Q65 98.5 60 94.5Q55 98.5 48.5 97.5Z', mix(silk, C.white, 0.12)),
  ],
  ...sleeves(silk, GOLD),
];
