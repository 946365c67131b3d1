// The rabbit of the start splashes: it jumps in and waves.
import {C, el} from '../art/kit';
import {spark} from '../art/parts';
import {friend} from './friend';
import type {Bone, Keys, Layer, Rig} from './lottie';

const OPENING = 45;
const LOOP = 60;
const FEET = {x: 187.5, y: 285};
/** In the box of the cast. */
const SOLES: Bone['at'] = [60, 181];

/** Each movement ends where its wave begins, so that the loop follows the opening without a jolt. */
const opening = {
  jump: [
    [0, -150, 0],
    [7, -112, -34],
    [14, -75, 0],
    [23, -36, -56],
    [32, 0, 0],
  ],
  breath: [
    [0, 0, 0],
    [7, 0.95, 1.06],
    [14, 1.08, 0.9],
    [23, 0.95, 1.06],
    [33, 1.1, 0.88],
    [41, 1, 1],
  ],
  left: [
    [0, 60],
    [23, 150],
    [41, 22],
  ],
  right: [
    [0, 60],
    [23, 150],
    [41, 96],
  ],
  tilt: [
    [0, 8],
    [41, -4],
  ],
} satisfies Record<string, Keys>;

const twinkles: Bone['at'][] = [
  [104, 96],
  [276, 70],
  [292, 150],
];

type Show = {
  hasOpening: boolean;
  loops: number;
  /** A picture file that twinkles in place of the drawn sparks. */
  starFile?: string;
};

function rabbitShow({hasOpening, loops, starFile}: Show): Rig {
  const start = hasOpening ? OPENING : 0;
  /** There and back, `times` a loop. */
  const sway = (times: number, from: number[], to: number[]): Keys =>
    Array.from({length: 2 * times * loops + 1}, (_, i) => [start + (i * LOOP) / (2 * times), ...(i % 2 ? to : from)]);
  const after = (first: Keys, then: Keys): Keys => (hasOpening ? [...first, ...then] : then);

  const rabbit = friend('rabbit', {
    on: 'jump',
    left: after(opening.left, sway(1, [22], [34])),
    right: after(opening.right, sway(3, [96], [140])),
    tilt: after(opening.tilt, sway(1, [-4], [5])),
    breath: after(opening.breath, sway(2, [1, 1], [1.02, 0.98])),
  });
  const jump = after(opening.jump, [[start, 0, 0]]);
  const growing = (size: number): Keys => [
    [0, 0],
    [32, 0],
    [OPENING - 1, size],
  ];
  const stars = twinkles.map((at, i) => {
    const [first, second] = i % 2 ? [0.5, 1] : [1, 0.5];
    const bone = `star ${i}`;
    const [x, y] = at;
    const layer: Layer = starFile
      ? {bone, picture: {file: starFile, x: x - 16, y: y - 16, w: 32, h: 32}}
      : {bone, nodes: [spark(x, y, 15, C.white)]};
    return {bones: {[bone]: {at, size: after(growing(first), sway(1, [first], [second]))}}, layer};
  });

  return {
    w: 375,
    h: 300,
    frames: start + loops * LOOP,
    bones: {
      place: {at: SOLES, move: [[0, FEET.x - SOLES[0], FEET.y - SOLES[1]]], size: [[0, 1.15]]},
      shadow: {at: SOLES, on: 'place', move: jump.map(([frame, x = 0]) => [frame, x, 0])},
      jump: {at: SOLES, on: 'place', move: jump},
      ...rabbit.bones,
      ...Object.assign({}, ...stars.map(({bones}) => bones)),
    },
    layers: [
      {bone: 'shadow', nodes: [el(60, 181.5, 37, 4.5, C.night, {o: 0.2})]},
      ...rabbit.layers,
      ...stars.map(({layer}) => layer),
    ],
  };
}

export const splashRigs = {
  /** Opening and waving in one file, longer than the splash that shows it. */
  greeting: rabbitShow({hasOpening: true, loops: 3}),
  opening: rabbitShow({hasOpening: true, loops: 0, starFile: 'star.png'}),
  loop: rabbitShow({hasOpening: false, loops: 1, starFile: 'star.png'}),
};

/** A star that rocks, from the picture "star.png". */
export const rockingStar: Rig = {
  w: 40,
  h: 40,
  frames: LOOP,
  bones: {
    star: {
      at: [20, 21],
      turn: [
        [0, -14],
        [LOOP / 2, 14],
        [LOOP, -14],
      ],
    },
  },
  layers: [{bone: 'star', picture: {file: 'star.png', x: 0, y: 0, w: 40, h: 40}}],
};
