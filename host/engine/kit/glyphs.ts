/*
 * Draws the signs on the buttons and some small marks, once when the module loads. Most signs
 * share the coloured disc that `sign` puts under a white mark. The loudspeaker, the flag and the
 * marks in ink or shaded blue stand alone, each in a frame of its own size.
 */
import {C, el, ln, type N, picture, rc, sh, shade} from '../../../content/art/kit';
import {plate} from '../../../content/art/parts';
import {glyphs} from '../../../src/resource/glyphs';

/**
 * Marks are centred near (24, 23): the pause bars, for example, span 15.5 to 32.5 across and 13.5
 * to 32.5 down.
 */
const sign = (colour: string, ...mark: N[]) => picture(48, 50, [...plate(24, 24, 23, colour), ...mark]);

export const leaveGlyph = sign(C.sky, ln('M27.5 14L18.5 23L27.5 32', C.white, 5.5));
export const pauseGlyph = sign(C.sky, rc(15.5, 13.5, 6, 19, 3, C.white), rc(26.5, 13.5, 6, 19, 3, C.white));
/** A bulb. */
export const explainGlyph = sign(
  C.orange,
  el(24, 19.5, 9.5, 9.5, C.white),
  sh('M18.5 25H29.5L28 30.5H20Z', C.white),
  ln('M20.5 34H27.5', C.white, 3.5),
);
export const skipGlyph = sign(C.orange, ln('M14 14L23 23L14 32M25 14L34 23L25 32', C.white, 5));
/** A loudspeaker, in the units of the app's own signs. */
export const speakerGlyph = picture(24, 24, [sh(glyphs.sound.solid!, C.white), ln(glyphs.sound.line!, C.white, 2.2)]);
export const tickGlyph = sign(C.green, ln('M14.5 23.5L21.5 30.5L34 16.5', C.white, 5.5));
export const shareGlyph = sign(
  C.green,
  ln('M24 29V13M17.5 19L24 12.5L30.5 19', C.white, 4.5),
  ln('M14.500 26V33H33.500V26', C.white, 4.5),
);
/** A friend, and a plus. */
export const inviteGlyph = sign(
  C.pink,
  el(20.5, 17.5, 6, 6, C.white),
  sh('M9.5 34Q10 25.500 20.500 25.500Q31 25.500 31.500 34Z', C.white),
  ln('M34.500 14V23M30 18.500H39', C.white, 3.6),
);
/**
 * Unlike `tickGlyph`, this one has no disc.
 */
export const checkGlyph = picture(34, 28, [ln('M5 15L13 23L29 5', C.ink, 5.5)]);
/**
 * Has the same frame as `fractionGlyph`, so both take equal room.
 */
export const pointGlyph = picture(34, 36, [el(17, 25, 5, 5, shade(C.sky))]);
/**
 * The boxes span 2 to 13 and 23 to 34, which leaves the bar at 18 halfway between them.
 */
export const fractionGlyph = picture(34, 36, [
  ...[2, 23].map(y => rc(11, y, 12, 11, 3, 'none', {s: shade(C.sky), line: 2})),
  ln('M6 18H28', shade(C.sky), 3),
]);
export const flagGlyph = picture(26, 40, [
  sh('M5 4Q12 0 16 4Q20 8 25 5V18Q20 21 16 17Q12 13 5 17Z', C.red),
  rc(2, 1, 4, 38, 2, C.white),
]);
