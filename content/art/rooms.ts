// Furniture for the rabbit's room. Each piece fills the size of its type's place.
import {C, el, g, ln, mix, rc, sh, shade, type N} from './kit';
import {cloud, spark, star} from './parts';

const WOOD = '#eab27a';
const tint = (colour: string) => mix(colour, C.white, 0.3);
const floorShadow = (x: number, y: number, reach: number) => el(x, y, reach, 3, C.night, {o: 0.16});
/** A shape and its mirror image in a piece that is `width` wide. */
const both = (width: number, kids: N[]): N[] => [...kids, g(0, 0, kids, {flip: width / 2})];

/** 92 × 84 */
export const sunnyWindow = (curtain: string): N[] => [
  rc(8, 5, 76, 72, 9, WOOD),
  rc(13, 10, 66, 62, 5, '#8fd0ff'),
  el(58, 26, 8, 8, C.yellow),
  cloud(35, 28, 0.3),
  sh('M13 60Q30 46 50 58Q66 50 79 56V72H13Z', '#6be3a4'),
  sh('M13 67Q46 58 79 67V72H13Z', C.green),
  ln('M46 10V72M13 42H79', WOOD, 3.4),
  rc(3, 74, 86, 9, 4.5, shade(WOOD)),
  rc(3, 73, 86, 7, 3.5, WOOD),
  ...both(92, [
    sh('M4 4H28Q27 30 14 44Q20 56 19 68Q11 71 4 68Z', curtain),
    ln('M11 8Q12 26 8 40M20 8Q19 26 11 41M9 49Q11 58 10 66', shade(curtain), 1.4),
    rc(3, 42, 13, 5, 2.5, C.yellow),
  ]),
  rc(0, 1, 92, 5.5, 2.7, shade(WOOD)),
];

/** 190 × 66 */
export const roundCarpet = (colour: string): N[] => [
  el(95, 35, 94, 30, shade(colour)),
  el(95, 31.5, 94, 30, colour),
  el(95, 31.5, 80, 23.5, 'none', {s: C.white, w: 2.5, o: 0.8}),
  el(95, 31.5, 60, 16.5, tint(colour)),
  el(95, 31.5, 30, 8, '#fff3b0'),
  ...both(190, [el(25, 31.5, 3.6, 2, '#fff3b0'), el(52, 18.5, 3.2, 1.6, '#fff3b0'), el(52, 44.5, 3.6, 1.9, '#fff3b0')]),
];

/** 124 × 104 */
export const sofa = (colour: string, cushion: string): N[] => [
  floorShadow(62, 100, 57),
  ...both(124, [rc(17, 86, 10, 15, 4, shade(WOOD))]),
  rc(12, 6, 100, 70, 26, shade(colour, 0.1)),
  rc(12, 4, 100, 56, 26, colour),
  ln('M26 20Q29 12 39 11', C.white, 3, 0.4),
  ...[42, 62, 82].map(x => el(x, 26, 2.2, 2.2, shade(colour))),
  g(78, 48, [rc(62, 32, 32, 32, 9, shade(cushion)), rc(62, 31, 32, 29, 9, cushion), star(78, 46, 7.5, C.white)], {
    rot: 12,
  }),
  rc(8, 70, 108, 22, 9, shade(colour)),
  rc(18, 60, 88, 20, 9, tint(colour)),
  ...both(124, [
    rc(1, 46, 23, 44, 11.5, shade(colour)),
    rc(1, 44, 23, 40, 11.5, colour),
    el(12.5, 54, 6, 5, tint(colour)),
  ]),
];

/** 36 × 132 */
export const floorLamp = (colour: string): N[] => [
  floorShadow(18, 128.5, 17),
  rc(16, 36, 4, 88, 2, shade(WOOD)),
  el(18, 80, 4, 4, WOOD),
  sh('M4 128Q5 118 18 118Q31 118 32 128Z', WOOD, {s: WOOD, w: 2}),
  ln('M27 38V52', C.mute, 1),
  el(27, 54, 2, 2.4, C.red),
  el(18, 38, 7, 7, '#fff3b0'),
  sh('M10 4H26L34 36H2Z', shade(colour), {s: shade(colour), w: 3}),
  sh('M10 3H26L33 32H3Z', colour, {s: colour, w: 3}),
  star(18, 19, 5.5, C.white),
];

/** 62 × 56 */
export const toyRocket = (colour: string): N[] => [
  floorShadow(31, 52.5, 24),
  ...both(62, [sh('M23 30Q10 36 11 52L24 45Z', colour, {s: colour, w: 2})]),
  rc(25, 44, 12, 6, 2, C.mute),
  sh('M31 1C45 12 45 32 40 46H22C17 32 17 12 31 1Z', '#cdcaf1'),
  sh('M31 1C43 12 42 31 38 43.5H21.3C17 31 17.5 12 31 1Z', '#f3f1ff'),
  sh('M31 1Q37.5 6 40.3 14Q31 17 21.7 14Q24.5 6 31 1Z', colour),
  el(31, 25, 6.5, 6.5, C.yellow),
  el(31, 25, 4.4, 4.4, C.blue),
  el(29.6, 23.5, 1.4, 1.4, C.white),
  rc(29.3, 36, 3.4, 17, 1.7, shade(colour)),
  spark(52, 14, 6, C.yellow),
  spark(9, 22, 4, C.yellow),
];
