// Before a lesson's video: the rabbit brings the clapperboard, and then it claps.
import {put} from '../art/items';
import {C, el, ln, mix, rc, sh, shade, type N} from '../art/kit';
import {glyph, spark} from '../art/parts';
import {friend} from './friend';
import type {Bone, Keys, Layer, Rig} from './lottie';

const WIDE = 405;
const HIGH = 335;
const FLOOR = 300;
/** Lower left corner of the clapper, about which its arm turns. */
const HINGE: [x: number, y: number] = [176, 142];
const BOARD = {w: 168, h: 118};
const OPEN = -24;

const stripes = (y: number): N[] => [
  rc(-6, y, BOARD.w + 6, 24, 6, shade(C.night)),
  rc(-6, y, BOARD.w + 6, 21, 6, C.night),
  ...[0, 1, 2, 3].map(i => {
    const x = 10 + i * 40;
    return sh(`M${x} ${y + 3}H${x + 16}L${x + 8} ${y + 18}H${x - 8}Z`, C.white);
  }),
];
const board: N[] = [
  rc(-6, 22, BOARD.w + 6, BOARD.h, 14, shade(C.violet)),
  rc(-6, 18, BOARD.w + 6, BOARD.h, 14, C.violet),
  rc(8, 50, BOARD.w - 22, 72, 10, mix(C.violet, C.white, 0.86)),
  el(BOARD.w / 2 - 3, 86, 27, 27, shade(C.red)),
  el(BOARD.w / 2 - 3, 84, 27, 26.5, C.red),
  glyph('play', BOARD.w / 2 - 2, 84, 34, C.white),
  ln('M20 66H34M20 78H30M134 66H146M138 78H146', C.mist, 5),
  ...stripes(2),
];

const ground: N[] = [
  el(WIDE / 2, 170, 186, 128, '#e6f4ff'),
  el(WIDE / 2, FLOOR + 3, 172, 17, '#56c77d'),
  el(WIDE / 2, FLOOR, 172, 16, '#7ddc8b'),
];

type Moves = {frames: number; rabbit: Keys; breath: Keys; left: Keys; right: Keys; tilt: Keys; fall: Keys; clap: Keys};

const sparks = [
  {x: 196, y: 62, size: 15, colour: C.yellow},
  {x: 256, y: 40, size: 19, colour: C.pink},
  {x: 318, y: 56, size: 14, colour: C.yellow},
  {x: 362, y: 112, size: 11, colour: C.blue},
];

function scene({frames, rabbit, breath, left, right, tilt, fall, clap}: Moves, bursts: number[]): Rig {
  const film = friend('rabbit', {on: 'place', mood: 'joy', left, right, tilt, breath});
  const grow = (late: number): Keys => [
    [0, 0],
    ...bursts.flatMap((at): Keys => [
      [at + late, 0],
      [at + late + 5, 1.15],
      [at + late + 12, 0],
    ]),
  ];
  const flashes = sparks.map(({x, y, size, colour}, i) => ({
    name: `spark ${i}`,
    bone: {at: [x, y], size: grow(i)} as Bone,
    layer: {bone: `spark ${i}`, nodes: [spark(x, y, size, colour)]} as Layer,
  }));
  return {
    w: WIDE,
    h: HIGH,
    frames,
    bones: {
      ground: {at: [0, 0]},
      place: {at: [60, 181], move: rabbit.map(([at, x = 0, y = 0]) => [at, 34 + x, FLOOR - 183 + y]), size: [[0, 1.1]]},
      board: {
        at: [HINGE[0] + BOARD.w / 2, FLOOR],
        move: fall,
        turn: clap.map(([at, turn = 0]) => [at, (turn - OPEN) / 9]),
      },
      arm: {at: HINGE, on: 'board', turn: clap},
      ...Object.fromEntries(flashes.map(({name, bone}) => [name, bone])),
      ...film.bones,
    },
    layers: [
      {bone: 'ground', nodes: ground},
      ...(bursts.length ? flashes.map(({layer}) => layer) : []),
      {bone: 'board', nodes: [el(HINGE[0] + BOARD.w / 2 - 4, FLOOR, 88, 5, C.night, {o: 0.16}), put(...HINGE, board)]},
      {bone: 'arm', nodes: [put(HINGE[0], HINGE[1], stripes(-21))]},
      ...film.layers,
    ],
  };
}

/** Ends in the pose with which `videoIdle` begins. */
export const videoAppear = scene(
  {
    frames: 40,
    rabbit: [
      [0, -190, 0],
      [6, -130, -34],
      [12, -70, 0],
      [19, -26, -26],
      [26, 0, 0],
      [40, 0, 0],
    ],
    breath: [
      [0, 1, 1],
      [6, 0.96, 1.05],
      [13, 1.06, 0.92],
      [19, 0.96, 1.05],
      [27, 1.06, 0.92],
      [34, 1, 1],
    ],
    left: [
      [0, 60],
      [26, 60],
      [36, 30],
    ],
    right: [
      [0, 60],
      [26, 60],
      [38, 126],
    ],
    tilt: [
      [0, 6],
      [26, 6],
      [38, 0],
    ],
    fall: [
      [0, 0, -HIGH],
      [14, 0, -HIGH],
      [26, 0, 0],
      [30, 0, -12],
      [34, 0, 0],
    ],
    clap: [
      [0, OPEN],
      [26, OPEN],
      [29, OPEN + 10],
      [36, OPEN],
    ],
  },
  [],
);

/** Claps twice. */
export const videoIdle = scene(
  {
    frames: 45,
    rabbit: [
      [0, 0, 0],
      [24, 0, 0],
      [31, 0, -22],
      [38, 0, 0],
    ],
    breath: [
      [0, 1, 1],
      [8, 1.03, 0.96],
      [14, 1, 1],
      [24, 1.05, 0.93],
      [31, 0.96, 1.05],
      [39, 1.05, 0.93],
      [45, 1, 1],
    ],
    left: [
      [0, 30],
      [24, 30],
      [31, 140],
      [45, 140],
    ],
    right: [
      [0, 126],
      [8, 126],
      [12, 96],
      [18, 126],
      [22, 96],
      [31, 140],
      [45, 140],
    ],
    tilt: [
      [0, 0],
      [12, 6],
      [24, -4],
      [40, 0],
    ],
    fall: [[0, 0, 0]],
    clap: [
      [0, OPEN],
      [7, OPEN - 6],
      [11, 0],
      [16, OPEN],
      [19, OPEN - 6],
      [23, 0],
      [45, 0],
    ],
  },
  [10, 22],
);
