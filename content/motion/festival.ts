/*
 * Builds the rigs of two waving friends and of a rabbit that cheers with pompons. Each starts from
 * `friend`, whose bones hang from one called `place`; the rig must supply that bone, and uses it
 * to scale and shift the friend. `swing` makes an odd number of keys, so a movement ends on the
 * value it began with. In the encouragement, the jump, arms and tilt all swing three times between
 * `LANDING` and `CHEER_END`, a key every 10 frames, and so keep one beat.
 */
import type {Who} from '../art/cast';
import {put} from '../art/items';
import {C, el, g, ln, shade, type N} from '../art/kit';
import {glyph, plate, star} from '../art/parts';
import {redCoat} from '../art/screens/festival';
import {friend} from './friend';
import type {Bone, Keys, Layer, Rig} from './lottie';

/** Swings from `rest` to `far` and back, `times` times in `frames`. */
const swing = (frames: number, times: number, rest: number[], far: number[], from = 0): Keys =>
  Array.from({length: 2 * times + 1}, (_, i) => [from + (i * frames) / (2 * times), ...(i % 2 ? far : rest)]);

/** Waves with the outer arm, which the rabbit in the middle does not hide. */
function greeter(who: Who, arm: 'left' | 'right'): Rig {
  const frames = 60;
  // `[arm]` fills either `left` or `right`, and the other arm keeps the hanging default of
  // `friend`. All three swings fill the 60 frames, so the last frame matches the first.
  const {bones, layers} = friend(who, {
    on: 'place',
    cloth: redCoat,
    [arm]: swing(frames, 3, [125], [175]),
    tilt: swing(frames, 1, [-5], [5]),
    breath: swing(frames, 2, [1, 1], [0.98, 1.03]),
  });
  // Scaled by 0.8, the friend's middle at 60 comes to 48, and the shift of 32 puts it at 80, half
  // the width.
  const place: Bone = {at: [0, 0], move: [[0, 32, 10]], size: [[0, 0.8]]};
  return {w: 160, h: 160, frames, bones: {place, ...bones}, layers};
}

export const festivalRigs = {festival_blue: greeter('blue', 'left'), festival_red: greeter('red', 'right')};

// ───── The encouragement ─────

const FRAMES = 90;
/** The frame in which the rabbit lands. It cheers until `CHEER_END`. */
const LANDING = 14;
const CHEER_END = 74;
const MIDDLE: [number, number] = [220, 290];

/**
 * Drawn straight below the shoulder, whose x it shares, so that the arm's bone carries it round as
 * the arm turns.
 */
const pompon = (x: number, colour: string): N =>
  put(x, 143, [
    ...Array.from({length: 14}, (_, i) => g(0, 0, [ln('M0 0V-16', shade(colour), 7)], {rot: i * (360 / 14) + 13})),
    ...Array.from({length: 9}, (_, i) => g(0, 0, [ln('M0 0V-12', colour, 7)], {rot: i * 40})),
    el(-3, -4, 4, 4, C.white, {o: 0.4}),
  ]);

/** Ends with the arm up. */
const cheer = (first: number, second: number): Keys => [
  [0, 30],
  ...swing(CHEER_END - LANDING, 3, [first], [second], LANDING),
  [FRAMES - 8, 96],
];
/**
 * The arms take opposite values: at frame 14 the left is at 112 and the right at 45, at 24 the
 * reverse. Both settle at 96 by frame 82.
 */
const rabbit = friend('rabbit', {
  on: 'place',
  mood: 'joy',
  left: cheer(112, 45),
  right: cheer(45, 112),
  tilt: [[0, 0], ...swing(CHEER_END - LANDING, 3, [5], [-5], LANDING), [FRAMES - 8, 0]],
});

const popIn = (frame: number): Keys => [
  [frame, 0],
  [frame + 7, 1.15],
  [frame + 11, 1],
];
/**
 * Colours repeat every 60 degrees, just as far as the halo turns, so the rays end in the pattern
 * they began with.
 */
const rays = Array.from({length: 12}, (_, i) =>
  put(...MIDDLE, [ln('M0 -150V-168', i % 2 ? C.yellow : C.lilac, 8)], 1, i * 30),
);
/**
 * The order sets the timing: star 0 pops at frame 16, star 4 at 44 together with the tick.
 */
const stars: [x: number, y: number, radius: number, colour: string][] = [
  [92, 112, 20, C.yellow],
  [220, 66, 27, C.yellow],
  [348, 112, 20, C.yellow],
  [76, 452, 13, C.pink],
  [366, 446, 14, C.teal],
];

/** The rabbit cheers with pompons. It has no words, since both builds load the same file; the tick invites the tap. */
export const encourage: Rig = {
  w: 440,
  h: 630,
  frames: FRAMES,
  bones: {
    halo: {
      at: MIDDLE,
      size: popIn(0),
      turn: [
        [0, 0],
        [FRAMES, 60],
      ],
    },
    jump: {
      at: [220, 450],
      size: popIn(2),
      move: [[0, 0, 0], ...swing(CHEER_END - LANDING, 3, [0, 0], [0, -24], LANDING)],
    },
    place: {at: [0, 0], on: 'jump', move: [[0, 121, 150]], size: [[0, 1.65]]},
    ...rabbit.bones,
    ...Object.fromEntries(
      stars.map(([x, y], i): [string, Bone] => [`star ${i}`, {at: [x, y], size: popIn(16 + i * 7)}]),
    ),
    tick: {at: [220, 540], size: popIn(44)},
  },
  layers: [
    {
      bone: 'halo',
      nodes: [...rays, el(...MIDDLE, 136, 136, C.night), el(...MIDDLE, 116, 116, C.violet)],
    },
    ...stars.map(([x, y, radius, colour], i): Layer => ({bone: `star ${i}`, nodes: [star(x, y, radius, colour)]})),
    ...rabbit.layers,
    {bone: 'rabbit left arm', nodes: [pompon(36, C.pink)]},
    {bone: 'rabbit right arm', nodes: [pompon(84, C.teal)]},
    {bone: 'tick', nodes: [...plate(220, 540, 36, C.yellow), glyph('tick', 220, 539, 42, C.ink)]},
  ],
};
