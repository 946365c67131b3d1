// A padlock in two parts, so that it can spring open: its body stands about (0, 0), the shackle rises from it.
import {C, el, ln, rc, shade, type N} from './kit';

/** Its right leg stays in the body when it opens. */
export const shackle = ln('M-19 -12V-30C-19 -58 19 -58 19 -30V8', C.mist, 11);
export const lockBody: N[] = [
  rc(-36, -12, 72, 60, 18, shade(C.yellow)),
  rc(-36, -17, 72, 59, 18, C.yellow),
  rc(-22, -12, 44, 5, 2.5, C.white, {o: 0.45}),
  el(0, 8, 8, 8, C.night),
  rc(-3.5, 9, 7, 19, 3.5, C.night),
];
