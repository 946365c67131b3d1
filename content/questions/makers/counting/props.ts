// The surroundings of a question's things: baskets, plates, signs, trains.
import {C, el, g, ln, mix, type N, rc, sh, shade, tx} from '../../../art/kit';
import {mat, spaced, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import type {Box} from '../../types';

export const WOOD = '#eab27a';
export const paints = [C.red, C.sky, C.teal, C.orange, C.lilac, C.pink];
export const pale = (colour: string, part = 0.8) => mix(colour, C.white, part);

/** A mat with grass from `top` down. */
export const meadow = (random: Random, top: number): N[] => [
  mat(wholePicture, random.pick([0, 1, 4])),
  sh(`M0 ${top}H320V184Q320 200 304 200H16Q0 200 0 184Z`, '#bdeec6'),
];

/** A raised face with a darker edge at its foot. */
export const slab = ({x, y, w, h}: Box, colour: string, radius = 10, edge = shade(colour)): N[] => [
  rc(x, y + 3, w, h, radius, edge),
  rc(x, y, w, h, radius, colour),
];
export const whiteSlab = (box: Box, radius = 10) => slab(box, C.white, radius, C.cloudEdge);
/** An open box seen from above, around its floor. */
export const crate = ({x, y, w, h}: Box, colour: string): N[] => [
  ...slab({x: x - 6, y: y - 6, w: w + 12, h: h + 12}, colour, 16),
  rc(x, y, w, h, 11, pale(colour, 0.86)),
];
/** A plate that fills the box. */
export const dish = (box: Box, rim: string = C.sky): N[] => [
  ...slab(box, pale(rim, 0.55), 22, pale(rim, 0.25)),
  rc(box.x + 4, box.y + 4, box.w - 8, box.h - 8, 18, C.white),
];
/** A wicker basket whose load lies in the box. Its handle rises 38 units above the box, its front reaches 52 below. */
export function basket({x, y, w, h}: Box): N[] {
  const [left, right, rim] = [x - 12, x + w + 12, y + h + 3];
  const weave = [20, 30, 40].flatMap((down, row) =>
    spaced(Math.floor(w / 26) - row, 26, x + w / 2).map(at => `M${at - 7} ${rim + down}H${at + 7}`),
  );
  return [
    rc(left + 4, y - 6, w + 16, h + 16, 26, '#fff3dc'),
    ln(
      `M${left + 4} ${rim}V${y + 14}C${left + 4} ${y - 50} ${right - 4} ${y - 50} ${right - 4} ${y + 14}V${rim}`,
      WOOD,
      8,
    ),
    sh(
      `M${left} ${rim}H${right}Q${right - 6} ${rim + 49} ${right - 44} ${rim + 49}H${left + 44}Q${left + 6} ${rim + 49} ${left} ${rim}Z`,
      WOOD,
    ),
    ln(weave.join(''), shade(WOOD), 4),
    rc(left - 7, rim - 1, w + 38, 13, 6.5, shade(WOOD)),
  ];
}

/** A number on a round sign. */
export const badge = (words: string | number, x: number, y: number, radius: number, colour: string = C.yellow): N[] => [
  el(x, y + 2.5, radius, radius, shade(colour)),
  el(x, y, radius, radius, colour),
  tx(words, x, y, radius * 1.25),
];
/** Marks what is asked for. */
export const query = (x: number, y: number, radius = 16): N[] => badge('?', x, y, radius);
/** A question mark whose tip points down at (x, y). */
export const queryAbove = (x: number, y: number): N[] => [
  sh(`M${x - 7} ${y - 11}L${x} ${y}L${x + 7} ${y - 11}Z`, shade(C.yellow)),
  ...query(x, y - 24, 14),
];
export function arrow(from: number, to: number, y: number, colour: string = C.mute): N {
  const back = to - 7 * Math.sign(to - from);
  return ln(`M${from} ${y}H${to}M${back} ${y - 6}L${to} ${y}L${back} ${y + 6}`, colour, 3.5);
}

const wheel = (x: number, y: number, radius: number): N[] => [
  el(x, y, radius, radius, C.body),
  el(x, y, radius * 0.42, radius * 0.42, C.line),
];
/** A wagon around the box; its wheels end 18 units below it. */
export const wagon = ({x, y, w, h}: Box, colour: string): N[] => [
  ln(`M${x - 6} ${y + h}H${x + w + 6}`, C.mute, 3),
  ...slab({x: x - 3, y: y - 3, w: w + 6, h: h + 10}, colour),
  rc(x, y, w, h, 8, C.white),
  ...wheel(x + w * 0.2, y + h + 11, 7),
  ...wheel(x + w * 0.8, y + h + 11, 7),
];
/** 50 × `size` units wide, its wheels on `foot`. It heads left unless `headsRight`. */
export const engine = (x: number, foot: number, size: number, headsRight = false): N =>
  g(
    0,
    0,
    [
      el(-12, -63, 5, 4.5, C.white),
      el(-3, -73, 7.5, 6, C.white),
      el(11, -81, 9.5, 7.5, C.white),
      rc(-19, -55, 10, 22, 3, C.body),
      el(-23, -26, 3, 5, C.yellow),
      ...slab({x: -23, y: -38, w: 44, h: 26}, C.red, 11),
      ...slab({x: 0, y: -56, w: 23, h: 44}, C.red, 5),
      rc(-3, -60, 28, 7, 3.5, C.violet),
      rc(5, -48, 13, 13, 4, C.white),
      sh('M-25 -4L-19 -14H-12V-4Z', C.yellow),
      ...wheel(-9, -7, 7),
      ...wheel(12, -10, 10),
    ],
    {x0: x, y0: foot, sc: size, ...(headsRight && {flip: 0})},
  );
