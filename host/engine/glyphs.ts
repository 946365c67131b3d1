/*
 * Draws three round button signs, white marks on a coloured disc, and a flag without a disc, all
 * once at load.
 */
import {C, el, ln, type N, picture, rc, sh, shade} from '../../content/art/kit';

/**
 * The shaded disc reaches down to 49 and the upper one to 45.5, so a rim shows below.
 */
const plate = (colour: string, mark: N[]) =>
  picture(48, 50, [el(24, 26, 23, 23, shade(colour)), el(24, 23, 23, 22.5, colour), ...mark]);

export const leaveGlyph = plate(C.sky, [ln('M27.5 14L18.5 23L27.5 32', C.white, 5.5)]);
export const pauseGlyph = plate(C.sky, [rc(15.5, 13.5, 6, 19, 3, C.white), rc(26.5, 13.5, 6, 19, 3, C.white)]);
export const tickGlyph = plate(C.green, [ln('M14.5 23.5L21.500 30.5L34 16.5', C.white, 5.5)]);
export const flagGlyph = picture(26, 40, [
  sh('M5 4Q12 0 16 4Q20 8 25 5V18Q20 21 16 17Q12 13 5 17Z', C.red),
  rc(2, 1, 4, 38, 2, C.white),
]);
