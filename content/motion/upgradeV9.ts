// The old map of the courses folds up, and a new one unrolls with a place for each friend.
import type {Who} from '../art/cast';
import {head} from '../art/cast';
import {C, el, g, ln, mix, rc, shade, type N} from '../art/kit';
import {spark} from '../art/parts';
import {bush, flower, tree} from '../art/scenes';
import {glove} from '../art/screens/fingerClick';
import type {Bone, Keys, Layer, Rig} from './lottie';

const FRAMES = 345;
const MIDDLE = 187.5;
/** The new map hangs from here. */
const TOP = 214;
const HEIGHT = 386;
/**
 * The old map is gone 6 frames after this, at 68, in the same frame that the rod of the new one
 * starts to grow.
 */
const FOLD = 62;
/**
 * The rod's pop starts at 68 and takes 17 frames, so it has all but settled when the paper starts
 * to come down.
 */
const UNROLL = 84;
const OPEN = 124;
/** From this frame on, the button invites the tap. */
const INVITE = 285;
const BUTTON: [number, number] = [MIDDLE, 702];
/** Where it is tapped. */
const FINGER: [number, number] = [MIDDLE + 76, 710];

/**
 * Needs a `from` above 0, as the first two keys hold the size at 0 until then. `pop(68)` peaks at
 * 76, dips to 0.96 at 81 and rests from 85.
 */
const pop = (from: number, most = 1.14): Keys => [
  [0, 0],
  [from, 0],
  [from + 8, most],
  [from + 13, 0.96],
  [from + 17, 1],
];

const OLD = '#8d80cf';
const oldMap: N[] = [
  rc(MIDDLE - 86, 300, 172, 224, 22, shade(OLD, 0.4)),
  rc(MIDDLE - 86, 294, 172, 224, 22, OLD),
  ln(`M${MIDDLE} 326V486`, '#b9b0e6', 6),
  ...[326, 379, 432, 486].flatMap(y => [el(MIDDLE, y, 17, 17, '#b9b0e6'), el(MIDDLE, y, 9, 9, OLD)]),
];

// ───── The new map ─────

const PAPER = '#fff6dc';
/**
 * Used twice at the same height: one roll stays as the rod, the other travels down with the
 * paper's lower edge.
 */
const roll = (y: number): N[] => [
  rc(MIDDLE - 156, y - 13, 312, 28, 14, shade(C.yellow)),
  rc(MIDDLE - 156, y - 15, 312, 27, 13.5, C.yellow),
  rc(MIDDLE - 132, y - 10, 264, 4, 2, C.white, {o: 0.45}),
];
/**
 * The points are also the joints of the curves in `way`; move a stop and its joint together, or
 * the friend stands beside the path. The order sets who arrives first.
 */
const stops: [who: Who, x: number, y: number, colour: string][] = [
  ['green', 100, 544, C.yellow],
  ['red', 262, 502, C.teal],
  ['blue', 112, 424, C.mist],
  ['orange', 268, 364, C.pink],
  ['rabbit', 150, 290, C.sky],
];
const way = 'M100 544C150 560 230 548 262 502C290 460 130 470 112 424C98 386 250 410 268 364C282 322 190 330 150 290';
/**
 * The path is drawn twice, 25 wide and then 19 wide, which leaves an edge of 3 on either side.
 */
const paper: N[] = [
  rc(MIDDLE - 140, TOP, 280, HEIGHT, 10, mix(PAPER, C.amber, 0.2)),
  rc(MIDDLE - 140, TOP, 272, HEIGHT, 10, PAPER),
  el(MIDDLE - 4, 470, 128, 104, '#dff3d4'),
  el(MIDDLE + 24, 330, 100, 78, '#d6ecff'),
  tree(182, 520, 0.55),
  tree(204, 526, 0.42),
  bush(296, 446, 0.6),
  bush(80, 352, 0.6),
  flower(226, 440, 0.8, C.white),
  flower(74, 482, 0.9, C.yellow),
  flower(236, 282, 0.9, C.pink),
  flower(292, 300, 0.8, C.yellow),
  ln(way, '#dfb96f', 25),
  ln(way, '#f8d999', 19),
];

/** Hops onto its place. */
const friendAt = ([who, x, y, colour]: (typeof stops)[0], i: number) => {
  // The friends arrive at 138, 155, 172, 189 and 206. The last has settled at 223, before the
  // first hop at 232.
  const from = OPEN + 14 + i * 17;
  // Neighbours take turns: a friend with an even index jumps in rounds 0, 2 and 4, one with an odd
  // index in 1 and 3, and stays down in the others. A hop takes 14 of the 22 frames of a round, so
  // the keys stay in order.
  const hops: Keys = Array.from({length: 5}, (_, hop): Keys => {
    const start = 232 + hop * 22 + i * 4;
    return [
      [start, 0, 0],
      [start + 7, 0, i % 2 === hop % 2 ? -9 : 0],
      [start + 14, 0, 0],
    ];
  }).flat();
  // The head hangs on its stop and grows with it, but the hops move the head alone and leave the
  // disc in place.
  const bones: Record<string, Bone> = {
    [`stop ${who}`]: {at: [x, y], size: pop(from)},
    [who]: {at: [x, y], on: `stop ${who}`, move: [[0, 0, 0], ...hops]},
  };
  // Brings the point (60, 48) of the head's drawing to the stop; for the rabbit it is (60, 40),
  // which sets it about 4 units lower. For the stop at x = 100, `x0` is 100 - 31.2 = 68.8.
  const size = 0.52;
  const layers: Layer[] = [
    {bone: `stop ${who}`, nodes: [el(x, y + 3, 36, 35, shade(colour, 0.35)), el(x, y, 36, 35, colour)]},
    {
      bone: who,
      nodes: [g(0, 0, [head(who, 'joy')], {x0: x - 60 * size, y0: y - (who === 'rabbit' ? 40 : 48) * size, sc: size})],
    },
  ];
  return {bones, layers};
};

// ───── The end ─────

const pulse: Keys = [
  ...pop(INVITE),
  ...[22, 36, 50].flatMap((from): Keys => [
    [INVITE + from, 1],
    [INVITE + from + 6, 1.07],
  ]),
  [FRAMES, 1],
];
/**
 * Shares its offsets 22, 36 and 50 with `pulse`, so the finger arrives as the button is largest:
 * away at 307, touching at 313. Change both lists together.
 */
const tap: Keys = [
  [0, 0, 0],
  [INVITE + 16, 0, 0],
  ...[22, 36, 50].flatMap((from): Keys => [
    [INVITE + from, -7, -8],
    [INVITE + from + 6, 0, 0],
  ]),
  [FRAMES, 0, 0],
];

const bursts: [x: number, y: number, colour: string][] = [
  [70, 300, C.yellow],
  [304, 330, C.pink],
  [90, 500, C.teal],
  [290, 496, C.yellow],
  [188, 270, C.white],
  [196, 540, C.mist],
];

const friends = stops.map(friendAt);
/**
 * Only the height grows, down from `TOP`. The bone `lower` moves by `HEIGHT` between the same two
 * frames, so the roll stays on the paper's edge: halfway, both have reached 193.
 */
const map: Bone = {
  at: [MIDDLE, TOP],
  size: [
    [0, 1, 0],
    [UNROLL, 1, 0],
    [OPEN, 1, 1],
  ],
};
/**
 * The bursts start two frames apart from frame 60, to cover the change from the old map to the
 * new. Both rolls are drawn after the paper and the friends, so they hide the paper's upper and
 * lower edges.
 */
export const upgradeFilm: Rig = {
  w: 375,
  h: 812,
  frames: FRAMES,
  bones: {
    old: {
      at: [MIDDLE, 406],
      turn: [
        [0, 0],
        [18, -3],
        [34, 3],
        [46, 0],
      ],
      size: [
        [0, 1, 1],
        [46, 1, 1],
        [56, 1.06, 0.5],
        [FOLD + 6, 0, 0],
      ],
    },
    map,
    rod: {at: [MIDDLE, TOP], size: pop(FOLD + 6)},
    lower: {
      at: [MIDDLE, TOP],
      on: 'rod',
      move: [
        [0, 0, 0],
        [UNROLL, 0, 0],
        [OPEN, 0, HEIGHT],
      ],
    },
    heading: {at: [MIDDLE, 152], size: pop(OPEN + 98)},
    button: {at: BUTTON, size: pulse},
    finger: {at: FINGER, move: tap, size: pop(INVITE + 8)},
    ...Object.fromEntries(
      bursts.map(([x, y], i): [string, Bone] => [
        `burst ${i}`,
        {
          at: [x, y],
          size: [
            [0, 0],
            [FOLD - 2 + i * 2, 0],
            [FOLD + 8 + i * 2, 1.2],
            [FOLD + 24 + i * 2, 0],
          ],
        },
      ]),
    ),
    ...Object.assign({}, ...friends.map(({bones}) => bones)),
  },
  layers: [
    {bone: 'old', nodes: oldMap},
    ...bursts.map(([x, y, colour], i): Layer => ({bone: `burst ${i}`, nodes: [spark(x, y, 18, colour)]})),
    {bone: 'map', nodes: paper},
    ...friends.flatMap(({layers}) => layers),
    {bone: 'rod', nodes: roll(TOP)},
    {bone: 'lower', nodes: roll(TOP)},
    {bone: 'heading', picture: {file: 'heading_zh.png', x: MIDDLE - 153, y: 126, w: 306, h: 44}},
    {bone: 'button', picture: {file: 'button_zh.png', x: BUTTON[0] - 108, y: BUTTON[1] - 31, w: 216, h: 62}},
    {
      bone: 'finger',
      nodes: [g(0, 0, glove, {x0: FINGER[0], y0: FINGER[1], rot: -24, sc: 0.72})],
    },
  ],
};
