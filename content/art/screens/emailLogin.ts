/*
 * Draws a robot in two poses and a rabbit that peeks over an edge. Both poses share one body,
 * which has cheeks but no eyes or mouth. A pose supplies these parts in two lists, one painted
 * behind the body and one in front, and this decides whether an arm passes behind the torso or
 * over the face. The robot's halves mirror around x = 120, the middle of its canvas, so parts must
 * be placed with that line in mind.
 */
import {head} from '../cast';
import {coats} from '../heads';
import {C, el, g, ln, rc, shade, type N} from '../kit';
import {letter} from '../letter';
import {star} from '../parts';
import type {Picture} from '../render';

const STEEL = '#dcd6ff';
const GLOW = '#7ff5dc';

/**
 * The face is 5 shorter than the tile, which leaves a darker lower edge. A key of 28 has a face of
 * 23. The height must be more than 5.
 */
const tile = (x: number, y: number, w: number, h: number, r: number, colour: string): N[] => [
  rc(x, y, w, h, r, shade(colour)),
  rc(x, y, w, h - 5, r, colour),
];
const key = (x: number, colour: string, sign: string): N[] => [
  ...tile(x, 160, 24, 28, 7, colour),
  letter(sign, x + 12, 179, 21, C.white),
];
/** Its fingers point up when `rot` is 0. */
const mitten = (x0: number, y0: number, rot: number): N =>
  g(
    0,
    0,
    [
      el(-15, 6, 8, 6, C.yellowEdge),
      rc(-14, -19, 28, 36, 13, C.yellow),
      ln('M-4.5 -17V-6M4.5 -17V-6', C.yellowEdge, 2.5),
    ],
    {x0, y0, rot},
  );
/**
 * Keeps the parts and adds a copy in which x becomes 240 - x, so 85 also gives 155. Letters would
 * come out reversed, so the keys are not passed through here.
 */
const mirrored = (kids: N[]): N[] => [...kids, g(0, 0, kids, {flip: 120})];

/**
 * Order hides the joints: the torso covers the tops of the legs, and the head covers the lower end
 * of the antenna and the inner 10 units of the ears.
 */
const body: N[] = [
  ...mirrored([rc(93, 196, 14, 28, 7, STEEL), ...tile(76, 216, 38, 22, 11, C.red)]),
  rc(106, 128, 28, 20, 6, STEEL),
  ...tile(70, 142, 100, 66, 22, C.white),
  ...key(81, C.red, '1'),
  ...key(108, C.amber, '2'),
  ...key(135, C.sky, '3'),
  ln('M120 44V22', STEEL, 6),
  star(120, 17, 13, C.yellow),
  ...mirrored(tile(44, 72, 22, 38, 10, C.pink)),
  ...tile(56, 40, 128, 98, 32, C.teal),
  rc(82, 45, 76, 4, 2, C.white, {o: 0.35}),
  rc(69, 56, 102, 66, 23, '#2c2470'),
  ...mirrored([el(85, 104, 7, 4.5, C.pink)]),
];

/** The mascot of the login, built of toy tiles. */
const robot = (behind: N[], before: N[]): Picture => ({w: 240, h: 240, kids: [...behind, ...body, ...before]});

/**
 * The open eyes are listed at 99 and 141 instead of being mirrored, because the highlight sits
 * left of the middle in both.
 */
export const emailLoginPictures = {
  email_robot: robot(
    [ln('M76 162Q50 166 44 188M164 162Q204 160 212 122', STEEL, 12), mitten(43, 196, 190), mitten(213, 110, 10)],
    [
      ...[99, 141].flatMap(x => [el(x, 84, 8.5, 11.5, GLOW), el(x - 2.5, 79.5, 3, 3.6, C.white)]),
      ln('M109 103Q120 114 131 103', GLOW, 4.5),
    ],
  ),
  /** Covers its eyes while a password is typed. */
  email_robot_shy: robot(
    [],
    [
      ...mirrored([ln('M72 164C30 160 44 114 84 94', STEEL, 12), mitten(97, 83, 52)]),
      ln('M113 107Q120 113 127 107', GLOW, 4.5),
    ],
  ),
  /** Looks over an edge at y = 104. */
  email_rabbit: {
    w: 120,
    h: 114,
    kids: [
      g(0, 0, [head('rabbit', 'happy', -5)], {y0: 9}),
      ...[22, 98].flatMap(x => [el(x, 104, 13, 9.5, coats.rabbit.edge), el(x, 102, 12, 8.5, coats.rabbit.fur)]),
    ],
  },
} satisfies Record<string, Picture>;
