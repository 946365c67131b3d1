// What friends do while a calculation lesson loads. The app shows the middle 280 units of each, 20 units to the right.
import {put, trophy} from '../art/items';
import {C, el, ln, mix, rc, shade, type N} from '../art/kit';
import {letter} from '../art/letter';
import {cloud, spark} from '../art/parts';
import {friend} from './friend';
import type {Bone, Keys, Rig} from './lottie';

export const SIDE = 375;
export const FRAMES = 90;
export const MIDDLE = 167.5;
export const FLOOR = 296;
const ground: N[] = [
  el(MIDDLE, 196, 134, 118, '#dcf1ff'),
  cloud(68, 118, 0.6),
  cloud(274, 146, 0.7),
  el(MIDDLE, FLOOR + 3, 128, 17, '#56c77d'),
  el(MIDDLE, FLOOR, 128, 16, '#7ddc8b'),
];
/** The bone of a friend whose feet are at the height `y`. */
export const stand = (y: number, size: number, more: Partial<Bone> = {}): Bone => ({
  at: [60, 181],
  move: [[0, MIDDLE - 60, y - 181]],
  size: [[0, size]],
  ...more,
});
const rest = (frame: number, ...value: number[]): Keys => [
  [0, ...value],
  [frame, ...value],
];

const sway = (turn: number): Keys => [
  ...rest(14, 0),
  [28, -turn],
  [38, -turn],
  [54, turn],
  [64, turn],
  [78, 0],
  [FRAMES, 0],
];
const raise: Keys = [...rest(4, 22), [16, 132], [68, 132], [82, 22], [FRAMES, 22]];
const stretching = friend('green', {
  on: 'place',
  mood: 'joy',
  left: raise,
  right: raise,
  tilt: sway(7),
  breath: [
    [0, 1, 1],
    [7, 1.05, 0.93],
    [16, 0.97, 1.05],
    [64, 0.97, 1.05],
    [80, 1.05, 0.94],
    [FRAMES, 1, 1],
  ],
});
const mat: N[] = [
  rc(MIDDLE - 80, FLOOR - 8, 160, 14, 7, C.lilac),
  rc(MIDDLE - 80, FLOOR - 9, 160, 11, 5.5, mix(C.lilac, C.white, 0.3)),
];
/** The frog stretches, first to one side, then to the other. */
export const calculateWarmUp: Rig = {
  w: SIDE,
  h: SIDE,
  frames: FRAMES,
  bones: {ground: {at: [0, 0]}, place: stand(FLOOR - 2, 1.2, {turn: sway(8)}), ...stretching.bones},
  layers: [{bone: 'ground', nodes: [...ground, ...mat]}, ...stretching.layers],
};

/**
 * Repeats a movement until the end of the animation. Each repetition takes `frames` and starts from the first value.
 */
export const again = (frames: number, keys: Keys): Keys => [
  ...Array.from({length: FRAMES / frames}, (_, i) =>
    keys.map(([frame, ...value]): Keys[number] => [frame + i * frames, ...value]),
  ).flat(),
  [FRAMES, ...keys[0]!.slice(1)],
];
/** Like `stand`, for a jump: `heights` are the units between feet and ground at each frame. */
const hop = (y: number, size: number, frames: number, heights: [frame: number, height: number][]) =>
  stand(y, size, {
    move: again(
      frames,
      heights.map(([frame, height]): Keys[number] => [frame, MIDDLE - 60, y - height - 181]),
    ),
  });
const JUMP = 30;
const turning: Keys = again(JUMP, [
  [0, 66],
  [15, 50],
]);
const jumping = friend('red', {
  on: 'place',
  mood: 'joy',
  left: turning,
  right: turning,
  breath: again(JUMP, [
    [0, 1, 1],
    [7, 1.05, 0.94],
    [14, 0.97, 1.05],
    [23, 1.05, 0.94],
  ]),
});
/** From hand to hand, over the head. */
const rope: N[] = [ln('M13 120C-34 -66 154 -66 107 120', C.violet, 4)];
const ropeTurn: Bone = {
  at: [60, 120],
  on: 'place',
  size: again(JUMP, [
    [0, 1, 1],
    [15, 1, -0.64],
  ]),
};
/** The fox skips; the rope comes down in front and goes up behind. */
export const calculateStrengthen: Rig = {
  w: SIDE,
  h: SIDE,
  frames: FRAMES,
  bones: {
    ground: {at: [0, 0]},
    place: hop(FLOOR - 2, 1.08, JUMP, [
      [0, 0],
      [7, 0],
      [15, 28],
      [23, 0],
    ]),
    rope: ropeTurn,
    ...jumping.bones,
  },
  layers: [
    {bone: 'ground', nodes: ground},
    {
      bone: 'rope',
      nodes: rope,
      seen: again(JUMP, [
        [0, 0],
        [14, 0],
        [15, 1],
        [29, 1],
      ]),
    },
    ...jumping.layers,
    {
      bone: 'rope',
      nodes: rope,
      seen: again(JUMP, [
        [0, 1],
        [14, 1],
        [15, 0],
        [29, 0],
      ]),
    },
  ],
};

const TOP = FLOOR - 66;
const step = (x: number, height: number, place: string, colour: string): N[] => [
  rc(x - 42, FLOOR - height, 84, height + 8, 8, shade(colour)),
  rc(x - 42, FLOOR - height, 84, 14, 7, mix(colour, C.white, 0.35)),
  letter(place, x, FLOOR - height / 2 + 20, 30, C.white),
];
const podium: N[] = [
  ...step(MIDDLE - 78, 44, '2', C.sky),
  ...step(MIDDLE + 78, 34, '3', C.green),
  ...step(MIDDLE, 66, '1', C.lilac),
];
/** Frames of one jump. */
const HOP = 45;
const lift = again(HOP, [
  [0, 128],
  [10, 124],
  [22, 158],
  [34, 128],
]);
const winning = friend('orange', {
  on: 'place',
  mood: 'joy',
  left: lift,
  right: again(HOP, [
    [0, 40],
    [12, 34],
    [22, 118],
    [36, 40],
  ]),
  breath: again(HOP, [
    [0, 1, 1],
    [11, 1.05, 0.94],
    [20, 0.97, 1.04],
    [32, 1.05, 0.95],
    [40, 1, 1],
  ]),
});
/** Twinkle one after the other. */
const sparks = [
  {x: 82, y: 96, size: 13, colour: C.yellow},
  {x: 258, y: 92, size: 11, colour: C.pink},
  {x: 52, y: 176, size: 9, colour: C.pink},
  {x: 278, y: 186, size: 12, colour: C.yellow},
].map(({x, y, size, colour}, i) => {
  const start = 4 + i * 9;
  const twinkle: Keys = again(HOP, [
    [0, 0],
    [start, 0],
    [start + 7, 1.1],
    [start + 14, 0],
  ]);
  return {name: `spark ${i}`, bone: {at: [x, y], size: twinkle} as Bone, nodes: [spark(x, y, size, colour)]};
});
/** The lion holds up what it has won. */
export const calculateChallenge: Rig = {
  w: SIDE,
  h: SIDE,
  frames: FRAMES,
  bones: {
    ground: {at: [0, 0]},
    place: hop(TOP + 4, 0.92, HOP, [
      [0, 0],
      [12, 0],
      [22, 16],
      [32, 0],
    ]),
    trophy: {at: [36, 140], on: 'orange left arm', turn: lift.map(([frame, turn = 0]) => [frame, -turn])},
    ...Object.fromEntries(sparks.map(({name, bone}) => [name, bone])),
    ...winning.bones,
  },
  layers: [
    {bone: 'ground', nodes: [...ground, ...podium]},
    ...sparks.map(({name, nodes}) => ({bone: name, nodes})),
    ...winning.layers,
    {bone: 'trophy', nodes: [put(36, 140, trophy)]},
  ],
};
