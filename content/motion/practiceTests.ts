// What friends do while a test of the server's choice loads. The app shows the middle 280 units of each, 20 units to
// the right, and lays the title over the upper third, which stays empty.
import {dumbbell, put} from '../art/items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../art/kit';
import {letter} from '../art/letter';
import {cloud, glyph, spark} from '../art/parts';
import {again, FLOOR, FRAMES, MIDDLE, SIDE, stand} from './calculate';
import {friend} from './friend';
import type {Bone, Keys, Layer, Rig} from './lottie';

const ground: N[] = [
  el(MIDDLE, 226, 134, 88, '#dcf1ff'),
  cloud(66, 176, 0.5),
  cloud(280, 194, 0.55),
  el(MIDDLE, FLOOR + 3, 128, 17, '#56c77d'),
  el(MIDDLE, FLOOR, 128, 16, '#7ddc8b'),
];
const scene = (bones: Record<string, Bone>, layers: Layer[]): Rig => ({
  w: SIDE,
  h: SIDE,
  frames: FRAMES,
  bones: {ground: {at: [0, 0]}, ...bones},
  layers: [{bone: 'ground', nodes: ground}, ...layers],
});
/** Moves up a little and down again, as if busy. */
const busy = (frames: number): Keys =>
  again(frames, [
    [0, 1, 1],
    [frames * 0.4, 0.985, 1.025],
    [frames * 0.8, 1.01, 0.985],
  ]);

// ───── Mental sums: the fox throws sums into the air ─────

const card = (words: string, x: number, y: number, colour: string): N[] => [
  rc(x - 27, y - 15, 54, 34, 10, shade(colour)),
  rc(x - 27, y - 17, 54, 34, 10, colour),
  letter(words, x, y + 7, 20, C.white),
];
const sums = [
  {words: '3+4', to: -96, colour: C.sky},
  {words: '9-5', to: 96, colour: C.lilac},
  {words: '6+6', to: -92, colour: C.pink},
  {words: '8-2', to: 94, colour: C.amber},
].map(({words, to, colour}, i) => {
  const [x, y] = [MIDDLE, 214];
  // The last ones are still in the air when the loop restarts, so that it has no pause.
  const start = 2 + i * 20;
  const end = start + 26;
  const name = `sum ${i}`;
  const move: Keys = [
    [0, 0, 0],
    [start, 0, 0],
    [start + 13, to * 0.62, -46],
    [end, to, 18],
  ];
  const size: Keys = [
    [0, 0.2],
    [start, 0.2],
    [start + 13, 1],
    [end, 0.85],
  ];
  const seen: Keys = [
    [0, 0],
    [start, 0],
    [start + 5, 1],
    [end - 6, 1],
    [end, 0],
  ];
  return {
    bone: {[name]: {at: [x, y], move, size} as Bone},
    layer: {bone: name, seen, nodes: card(words, x, y, colour)},
  };
});
const THROW = 20;
/** The left hand throws first. */
const throws = (first: number): Keys => [
  [0, 50],
  ...[0, 1].flatMap((i): Keys => {
    const at = first + i * 2 * THROW;
    return [
      [at, 44],
      [at + 7, 122],
      [at + 18, 50],
    ];
  }),
  [FRAMES, 50],
];
const juggler = friend('red', {
  on: 'place',
  mood: 'joy',
  left: throws(1),
  right: throws(1 + THROW),
  tilt: [
    [0, 0],
    [12, -6],
    [32, 6],
    [52, -6],
    [72, 6],
    [FRAMES, 0],
  ],
  breath: busy(30),
});
const oral = scene(
  {place: stand(FLOOR - 2, 0.86), ...Object.assign({}, ...sums.map(({bone}) => bone)), ...juggler.bones},
  [...juggler.layers, ...sums.map(({layer}) => layer)],
);

// ───── Getting stronger: the lion lifts dumb-bells ─────

const LIFT = 45;
const lifting: Keys = again(LIFT, [
  [0, 26],
  [16, 126],
  [26, 126],
  [40, 26],
]);
/** The other arm is half a lift behind. */
const resting: Keys = again(LIFT, [
  [0, 126],
  [4, 126],
  [18, 26],
  [28, 26],
  [42, 126],
]);
const strong = friend('orange', {
  on: 'place',
  mood: 'joy',
  left: lifting,
  right: resting,
  tilt: again(LIFT, [
    [0, 5],
    [20, -5],
  ]),
  breath: busy(LIFT),
});
/** Stays level, however the arm turns. */
const level = (side: 'left' | 'right', arm: Keys): Bone => ({
  at: [side === 'left' ? 36 : 84, 138],
  on: `orange ${side} arm`,
  turn: arm.map(([frame, turn = 0]) => [frame, side === 'left' ? -turn : turn]),
});
const strengthen = scene(
  {
    place: stand(FLOOR - 2, 0.86),
    ...strong.bones,
    'left bell': level('left', lifting),
    'right bell': level('right', resting),
  },
  [
    ...strong.layers,
    {bone: 'left bell', nodes: [put(36, 138, dumbbell, 0.92)]},
    {bone: 'right bell', nodes: [put(84, 138, dumbbell, 0.92)]},
  ],
);

// ───── Remembering: the owl turns pages ─────

const [SPINE, BOOK] = [MIDDLE, 262];
const half = `M${SPINE} ${BOOK - 20}Q${SPINE + 26} ${BOOK - 34} ${SPINE + 62} ${BOOK - 26}V${BOOK + 20}Q${SPINE + 26} ${BOOK + 12} ${SPINE} ${BOOK + 26}Z`;
const lines = `M${SPINE + 14} ${BOOK - 12}Q${SPINE + 30} ${BOOK - 19} ${SPINE + 50} ${BOOK - 14}M${SPINE + 14} ${BOOK}Q${SPINE + 30} ${BOOK - 7} ${SPINE + 50} ${BOOK - 2}M${SPINE + 14} ${BOOK + 12}Q${SPINE + 26} ${BOOK + 6} ${SPINE + 38} ${BOOK + 7}`;
const page = (paper: string): N[] => [sh(half, paper, {s: paper, w: 2}), ln(lines, C.mist, 3)];
const book: N[] = [
  el(SPINE, FLOOR - 1, 74, 6, C.night, {o: 0.16}),
  rc(SPINE - 70, BOOK - 24, 140, 56, 9, shade(C.violet)),
  rc(SPINE - 70, BOOK - 26, 140, 54, 9, C.violet),
  ...page('#fff7e3'),
  g(0, 0, page('#fffdf6'), {flip: SPINE}),
];
const TURN = 45;
const reader = friend('blue', {
  on: 'place',
  left: [[0, 30]],
  right: again(TURN, [
    [0, 62],
    [10, 70],
    [24, 34],
    [38, 62],
  ]),
  tilt: again(TURN, [
    [0, 5],
    [10, 5],
    [28, -6],
    [38, -6],
  ]),
  breath: busy(TURN),
});
const review = scene(
  {
    place: stand(FLOOR - 12, 0.84),
    ...reader.bones,
    page: {
      at: [SPINE, BOOK],
      size: again(TURN, [
        [0, 1, 1],
        [8, 1, 1],
        [30, -1, 1],
      ]),
    },
  },
  [
    ...reader.layers,
    {bone: 'ground', nodes: book},
    {
      bone: 'page',
      nodes: page('#ffeec4'),
      seen: again(TURN, [
        [0, 0],
        [6, 0],
        [8, 1],
        [29, 1],
        [32, 0],
      ]),
    },
  ],
);

// ───── Wrong problems: the rabbit wipes a board ─────

const [LEFT, TOP, WIDE, HIGH] = [40, 152, 176, 112];
const board: N[] = [
  ln(
    `M${LEFT + 34} ${TOP + HIGH}L${LEFT + 24} ${FLOOR + 2}M${LEFT + WIDE - 34} ${TOP + HIGH}L${LEFT + WIDE - 24} ${FLOOR + 2}`,
    '#c98a55',
    7,
  ),
  rc(LEFT, TOP + 4, WIDE, HIGH, 12, '#c98a55'),
  rc(LEFT, TOP, WIDE, HIGH, 12, '#eab27a'),
  rc(LEFT + 8, TOP + 8, WIDE - 16, HIGH - 16, 7, '#2f8f6e'),
];
const [SUM_X, SUM_Y] = [LEFT + 58, TOP + 67];
const chalk = '#f4fff9';
/** Frames in which the cloth passes over the board, and the frame in which the right answer appears. */
const [WIPE, CLEAN, FRESH] = [14, 42, 52];
const wiping: Keys = [
  [0, 96],
  [WIPE, 96],
  [20, 66],
  [26, 112],
  [33, 66],
  [CLEAN, 104],
  [FRESH, 140],
  [78, 140],
  [FRAMES, 96],
];
const cleaner = friend('rabbit', {
  on: 'place',
  mood: 'joy',
  left: wiping,
  right: [
    [0, 26],
    [CLEAN, 26],
    [FRESH, 132],
    [78, 132],
    [FRAMES, 26],
  ],
  tilt: [
    [0, -6],
    [CLEAN, -6],
    [FRESH, 4],
    [78, 4],
    [FRAMES, -6],
  ],
  breath: busy(30),
});
const cloth: N[] = [
  rc(24, 126, 30, 20, 7, shade(C.yellow)),
  rc(24, 123, 30, 20, 7, C.yellow),
  rc(29, 127, 20, 3, 1.5, mix(C.yellow, C.white, 0.5)),
];
const wrong_problems = scene(
  {
    place: stand(FLOOR - 2, 0.88, {
      move: [
        [0, 182, FLOOR - 2 - 181],
        [WIPE, 176, FLOOR - 2 - 181],
        [26, 146, FLOOR - 2 - 181],
        [CLEAN, 180, FLOOR - 2 - 181],
        [FRAMES, 182, FLOOR - 2 - 181],
      ],
    }),
    ...cleaner.bones,
    cloth: {at: [36, 136], on: 'rabbit left arm'},
    spark: {
      at: [LEFT + 116, TOP + 34],
      size: [
        [0, 0],
        [FRESH, 0],
        [FRESH + 10, 1.1],
        [FRESH + 22, 0],
        [FRAMES, 0],
      ],
    },
  },
  [
    {bone: 'ground', nodes: board},
    {
      bone: 'ground',
      nodes: [letter('2+3=6', SUM_X, SUM_Y, 27, chalk), glyph('close', LEFT + 116, TOP + 57, 24, '#ff9d86')],
      seen: [
        [0, 1],
        [WIPE + 4, 1],
        [CLEAN - 4, 0],
        [FRAMES - 8, 0],
        [FRAMES, 1],
      ],
    },
    {
      bone: 'ground',
      nodes: [letter('2+3=5', SUM_X, SUM_Y, 27, chalk), glyph('tick', LEFT + 116, TOP + 57, 24, '#b9f26b')],
      seen: [
        [0, 0],
        [CLEAN, 0],
        [FRESH, 1],
        [FRAMES - 8, 1],
        [FRAMES, 0],
      ],
    },
    {bone: 'spark', nodes: [spark(LEFT + 116, TOP + 34, 13, C.yellow)]},
    ...cleaner.layers,
    {bone: 'cloth', nodes: cloth},
  ],
);

/** By loading style. */
export const practiceRigs = {oral, strengthen, review, wrong_problems};
