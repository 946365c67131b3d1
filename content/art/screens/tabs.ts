// The pictures of the tabs, each around (0, 0) and about 28 wide. One drawing gives the grey and the coloured form.
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {star} from '../parts';
import type {Picture} from '../render';

/** Converts a colour. */
export type Paint = (colour: string) => string;
/**
 * Leaves a colour as it is, so that the coloured form runs through the same drawing code as the
 * grey one.
 */
export const inColour: Paint = colour => colour;
/** A grey as light as the colour, in the tone of secondary texts. */
export const inGrey: Paint = colour => {
  // Expects the form '#rrggbb'. A short '#fff' would leave nothing to parse for blue and give NaN;
  // the defaults of 0 do not catch that, since they replace undefined alone.
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map(at => parseInt(colour.slice(at, at + 2), 16) / 255);
  const light = 0.3 * red + 0.59 * green + 0.11 * blue;
  // The weights above add up to 1, so black gives the plain grey and white stays white. The third
  // power holds middle tones near the grey: '#ffc309' has a light of about 0.755, but goes only
  // 0.43 of the way to white.
  return mix('#8a92a8', C.white, light ** 3);
};

/**
 * Mirrors a node at x = 0, so a symmetrical icon needs just its left half: the grip of Game at x =
 * -9 appears at 9 too.
 */
const both = (node: N): N[] => [node, g(0, 0, [node], {flip: 0})];

/**
 * Every colour but C.white passes through `paint`; a new one that skips it would stay coloured in
 * the grey form. Shading comes before painting, so the grey is derived from the darker colour.
 */
export const tabIcons = {
  Home: paint => [
    rc(5, -13, 4.5, 9, 1.5, paint(shade(C.red))),
    rc(-10.5, -3, 21, 16, 3.5, paint(shade(C.yellow))),
    rc(-10.5, -3, 21, 14.5, 3.5, paint(C.yellow)),
    sh('M-12.5 -2L0 -12.5L12.5 -2Z', paint(C.red), {s: paint(C.red), w: 3.5}),
    sh('M-3.5 13V6.5Q-3.5 3 0 3Q3.5 3 3.5 6.5V13Z', paint(C.violet)),
  ],
  Course: paint => [
    rc(-14, -8, 28, 20, 4, paint(shade(C.sky))),
    ...both(sh('M0 -8Q-5 -13 -11.5 -11V7Q-5 5.5 0 9.5Z', paint(C.sky), {s: paint(C.sky), w: 1.5})),
    ...both(ln('M-8.5 -5.5Q-5.5 -6 -3 -4M-8.5 0Q-5.5 -0.5 -3 1.5', C.white, 1.7)),
    sh('M-2 8H2V14.5L0 13L-2 14.5Z', paint(C.yellow)),
  ],
  // The handles come before the cup, which covers their inner ends.
  Challenge: paint => [
    ...both(ln('M-8 -8.5Q-14 -9 -12.6 -4.5Q-11.5 0 -6 0.5', paint(C.amber), 2.6)),
    rc(-2.2, 2, 4.4, 8, 1, paint(C.amber)),
    rc(-7.5, 8.5, 15, 5, 2.5, paint(C.violet)),
    sh('M-9 -12H9Q10.5 5 0 5Q-10.5 5 -9 -12Z', paint('#ffc309'), {s: paint('#ffc309'), w: 1}),
    star(0, -4.5, 4, C.white),
  ],
  // The pencil is drawn upright around x = 7 and then turned about (7, 2), which lies on its axis.
  Practice: paint => [
    rc(-12, -12, 21, 25.5, 4.5, paint(shade(C.teal))),
    rc(-12, -12.5, 21, 24.5, 4.5, paint(C.teal)),
    ln('M-7.5 -6H2M-7.5 -0.5H-1M-7.5 5H-3.5', C.white, 2.2),
    g(
      7,
      2,
      [rc(4, -10, 6, 5, 2, paint(C.red)), rc(4, -7, 6, 14, 0.5, paint(C.yellow)), sh('M4 7H10L7 12.5Z', paint(C.body))],
      {rot: 32},
    ),
  ],
  Growing: paint => [
    ln('M0 5V-4', paint(shade(C.green)), 2.4),
    sh('M0 -2Q-12 0 -12.5 -10.5Q-1 -12 0 -2Z', paint(C.green)),
    sh('M0 -4Q11.5 -2.5 12.5 -13Q1 -14 0 -4Z', paint(shade(C.green))),
    sh('M-7 5H7L5.5 12.5H-5.5Z', paint(shade(C.orange)), {s: paint(shade(C.orange)), w: 2}),
    rc(-9.5, 2, 19, 5.5, 2.5, paint(C.orange)),
  ],
  Discover: paint => [
    el(0, 0.8, 13, 13, paint(shade(C.teal))),
    el(0, -0.3, 13, 12.6, paint(C.teal)),
    el(0, -0.3, 9.3, 9.1, C.white),
    g(0, -0.3, [sh('M-3.3 -0.3L0 -8.3L3.3 -0.3Z', paint(C.red)), sh('M-3.3 -0.3L0 7.7L3.3 -0.3Z', paint(C.sky))], {
      rot: 40,
    }),
    el(0, -0.3, 1.3, 1.3, C.white),
  ],
  // The ear is tilted before it is mirrored, so the right one leans the opposite way. The head
  // comes later and hides the feet of both.
  My: paint => [
    ...both(g(-5, -3, [el(-5, -8, 3.8, 7.5, paint(C.lilac)), el(-5, -8, 1.7, 4.8, paint('#ffd0dc'))], {rot: -10})),
    el(0, 4.5, 12.5, 9.5, paint(shade(C.lilac))),
    el(0, 3.5, 12.5, 9.3, paint(C.lilac)),
    ...both(el(-4.8, 2.3, 1.5, 1.9, C.white)),
    ln('M-2.8 6.8Q0 9.6 2.8 6.8', C.white, 1.6),
  ],
  Game: paint => [
    ...both(el(-9, 4.5, 5.5, 7.5, paint(shade(C.violet)))),
    rc(-14, -9.5, 28, 17, 8, paint(C.violet)),
    ...both(el(-9, 3, 5.5, 7.5, paint(C.violet))),
    ln('M-9.5 -1H-3.5M-6.5 -4V2', C.white, 2.3),
    el(8.3, -3, 2.1, 2.1, paint(C.yellow)),
    el(4.6, 1, 2.1, 2.1, paint('#7df0c0')),
  ],
} satisfies Record<string, (paint: Paint) => N[]>;

/**
 * The pill's radius of 13.5 is half its height of 27, which makes the ends fully round. The tail
 * takes the shaded colour, so it joins the rim that shows below.
 */
export const tabPictures = {
  tab_tips: {
    w: 97,
    h: 36,
    kids: [
      sh('M44 27H58L51 34.5Z', shade(C.red), {s: shade(C.red), w: 2}),
      rc(0, 2, 97, 27, 13.5, shade(C.red)),
      rc(0, 0, 97, 27, 13.5, C.red),
      letter('来这里学', 48.5, 19, 15, C.white),
    ],
  },
} satisfies Record<string, Picture>;
