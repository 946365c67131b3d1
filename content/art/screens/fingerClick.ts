/*
 * Draws a gloved hand in two positions and a round glow, and lists them by image path. The glove
 * has its fingertip at the origin, and `finger` moves that origin to the exported touch point, so
 * turning or scaling leaves the tip in place. The exported sizes and touch point describe the
 * pictures' own coordinates, so they have to change together with the drawings.
 */
import {C, el, g, ln, rc, sh, shade, type N} from '../kit';
import type {Picture} from '../render';

export const FINGER_SIZE = 108;
/** Where the pressed finger touches, in its picture. */
export const FINGER_TIP = {x: 18, y: 25};
export const GLOW_SIZE = 100;

const GLOVE =
  'M-11 4C-11 -11 11 -11 11 4V24C15 18 26 20 27 28C33 23 42 27 42 35C49 32 55 37 54 45C53 58 50 66 44 72H4' +
  'C-4 65 -17 56 -24 45C-30 35 -19 29 -11 40Z';
/** A white glove that points upwards, its fingertip at the origin. */
export const glove: N[] = [
  sh(GLOVE, C.white, {s: C.ink, w: 3.5}),
  ln('M11 24V36M27 28V39M42 35V43M-11 40V46', C.ink, 3),
  ln('M8 64C22 67 38 65 45 56', C.mist, 5),
  rc(-1, 69, 50, 14, 7, C.yellow, {s: C.ink, line: 3.5}),
  ln('M7 78H41', shade(C.yellow), 2.5),
];
/**
 * `lift` moves the tip right and twice as far up: 6 puts it at (24, 13), while 0 leaves it on
 * FINGER_TIP at (18, 25). The pressed picture therefore needs a lift of 0.
 */
const finger = (lift: number, rot: number, sc: number): Picture => ({
  w: FINGER_SIZE,
  h: FINGER_SIZE,
  kids: [g(0, 0, glove, {x0: FINGER_TIP.x + lift, y0: FINGER_TIP.y - lift * 2, rot, sc})],
});

const middle = GLOW_SIZE / 2;
const folder = 'images/finger-click';
export const fingerClickPictures: Record<string, Picture> = {
  [`${folder}/finger01.png`]: finger(6, -18, 1),
  [`${folder}/finger02.png`]: finger(0, -30, 0.94),
  [`${folder}/glow.png`]: {
    w: GLOW_SIZE,
    h: GLOW_SIZE,
    kids: [
      el(middle, middle, 46, 46, C.yellow, {o: 0.35}),
      el(middle, middle, 46, 46, 'none', {s: C.white, w: 4}),
      el(middle, middle, 29, 29, C.yellow, {o: 0.8}),
    ],
  },
};
