import {head} from '../cast';
import {heart} from '../greeting';
import {put} from '../items';
import {C, el, g, ln, rc, sh, shade, type N} from '../kit';
import {plate} from '../parts';
import type {Picture} from '../render';

const FIST =
  'M-5 -1.5L0.5 -13C4 -13.5 6 -11 5.4 -7.6L4.6 -3.6H11C14 -3.6 15.6 -1.2 15 1.6L12.6 11C12 13.6 10.2 15 7.8 15H-5Z';
/** About 32 units wide, its middle at (0, 0). */
const thumbUp = (hand: string, cuff: string): N[] => [
  rc(-16, -1.5, 8, 16.5, 3, cuff),
  sh(FIST, hand, {s: hand, w: 2.4}),
];

export const likedButton: N[] = [...plate(30, 29, 25, C.pink), put(29.5, 27, thumbUp(C.white, '#ffe1e9'), 0.92)];

const [ROSE, ROSE_EDGE] = ['#ffe1e9', '#ffc4d2'];

/** By file name. */
export const videoExplainPictures = {
  like_bubble: {
    w: 92,
    h: 52,
    kids: [
      sh('M56 40L66 50L72 38Z', ROSE_EDGE, {s: ROSE_EDGE, w: 3}),
      rc(2, 2, 88, 40, 20, ROSE_EDGE),
      rc(2, 1, 88, 38, 19, ROSE),
      g(0, 0, [head('rabbit', 'joy')], {sc: 0.4, x0: 1, y0: 0.5}),
      put(54, 20.5, heart(), 0.5, -8),
      put(75, 20.5, heart('#ff9cb5'), 0.34, 12),
    ],
  },
  like_on: {w: 60, h: 60, kids: likedButton},
  like_off: {
    w: 60,
    h: 60,
    kids: [
      el(30, 29, 25, 25, C.ink, {o: 0.5}),
      ln(
        'M30 4.800C44 4.800 54.200 15 54.200 29C54.200 43 44 53.200 30 53.200C16 53.200 5.800 43 5.800 29C5.800 15 16 4.800 30 4.800',
        C.white,
        1.6,
        0.6,
      ),
      put(29.5, 27, thumbUp(C.white, '#dfe3ef'), 0.92),
    ],
  },
  light_play: {
    w: 72,
    h: 72,
    kids: [el(36, 36, 34, 34, C.ink, {o: 0.45}), sh('M29 22.5L51 36L29 49.5Z', C.white, {s: C.white, w: 7})],
  },
  seek_thumb: {
    w: 24,
    h: 24,
    kids: [el(12, 13, 10, 10, shade(C.yellow)), el(12, 11.6, 10, 9.8, C.yellow), el(12, 11.6, 4.4, 4.4, C.white)],
  },
} satisfies Record<string, Picture>;
