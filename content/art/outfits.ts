// The rabbit's outfits, in the units of `cast`. Each is drawn once, as one layer for each slot of its part.
import {C, el, g, ln, mix, rc, sh, shade, two, type N} from './kit';
import {crown} from './medals';
import {star} from './parts';

export type Layers = N[][];

const mirrored = (layer: N[]): N[] => [g(0, 0, layer, {flip: 60})];
const tint = (colour: string) => mix(colour, C.white, 0.35);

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
      sh('M45 90.5H75Q82 95 85 102Q75 113 60 118Q45 113 35 102Q38 95 45 90.5Z', collar),
      ln('M39.5 101.5Q48 110 60 114.3Q72 110 80.5 101.5', C.white, 1.5),
      sh('M47 92Q60 89 73 92Q68 103 60 108Q52 103 47 92Z', shade(collar, 0.55)),
      ...two(sh('M60 116L50.5 126Q53 129.5 57 129Z', knot, {s: knot, w: 1.5})),
      el(60, 116.5, 4, 3.6, shade(knot)),
    ],
    ...sleeves(cloth, collar, 26),
  ];
}

export const cap = (colour: string, visor: string): Layers => [
  [
    el(60, 15.5, 5, 3.6, visor),
    sh('M27 43C27 24 42 16 60 16C78 16 93 24 93 43Z', colour),
    sh('M43 42C43 27 50 17.5 60 16.5C70 17.5 77 27 77 42Z', C.white),
    star(60, 29.5, 6, colour),
    ln('M33 33Q35 26 41 22.5', C.white, 2.4, 0.4),
    sh('M23 44Q60 32 97 44Q100 50 93 52Q60 45 27 52Q20 50 23 44Z', shade(visor)),
    sh('M23 43Q60 31 97 43Q99 48 93 49Q60 42 27 49Q21 48 23 43Z', visor),
  ],
];

export const goldenCrown = (): Layers => [[g(0, 0, crown, {x0: 60, y0: 36, sc: 0.6})]];

export function trainers(colour: string): Layers {
  const left = [
    sh('M38.5 166Q39 163 43 163H54Q58 163 58.5 167L60 179H29.5Q28.5 171 38.5 168Z', colour),
    el(48.5, 164.6, 7.6, 1.8, shade(colour, 0.6)),
    sh('M29.4 179Q28.6 172.5 35 169.5Q39.5 173 39.5 179Z', tint(colour)),
    ln('M39.5 168.5L43 171M42.5 167.2L46 169.7', C.white, 1.4),
    star(52.5, 172.5, 2.6, C.yellow),
    rc(28.3, 177.5, 32.5, 6, 3, '#cdcaf1'),
    rc(28.3, 177, 32.5, 4.6, 2.3, C.white),
  ];
  return [left, mirrored(left)];
}
