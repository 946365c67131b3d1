// A panel unfolds and a lock on it springs open: a game has a new mode.
import {put} from '../art/items';
import {C, el, type N} from '../art/kit';
import {around, confetti, rays} from '../art/medals';
import {lockBody, shackle} from '../art/padlock';
import {spark} from '../art/parts';
import {BAND, DENSITY, PANEL, TITLE} from '../art/screens/newMode';
import type {Bone, Keys, Layer, Rig, Slot} from './lottie';

/** Hangs from the middle of its upper edge, or is centred, at (x, y). */
const slot = (file: string, {w, h}: {w: number; h: number}, [x, y]: Bone['at'], isHung = false): Slot => ({
  folder: 'images/',
  file,
  w,
  h,
  x: x - w / 2,
  y: isHung ? y : y - h / 2,
  density: DENSITY,
});
const title: Bone['at'] = [358.5, 154.5];
const band: Bone['at'] = [360, 164.5];
const panel: Bone['at'] = [360, 153.5];

/** In the Chinese build the app puts "mode_ch.png" in the place of the title's picture. */
const popupUI: Rig = {
  w: 720,
  h: 800,
  rate: 24,
  frames: 32,
  bones: {
    mode_en: {
      at: title,
      move: [
        [0, 0, 18],
        [5, 0, -19],
        [12, 0, 0],
      ],
      size: [
        [0, 0.3],
        [5, 1.1],
        [12, 1],
      ],
    },
    popup_01: {
      at: band,
      size: [
        [0, 1, 1],
        [5, 0.59, 1],
        [10, 1.07, 1],
        [14, 1, 1],
      ],
    },
    popup_02: {
      at: panel,
      size: [
        [14, 1, 0],
        [20, 1, 1.11],
        [25, 1, 1],
      ],
    },
  },
  layers: [
    {
      bone: 'popup_02',
      picture: slot('popup_02.png', PANEL, panel, true),
      seen: [
        [14, 0],
        [20, 1],
      ],
    },
    {
      bone: 'popup_01',
      picture: slot('popup_01.png', BAND, band),
      seen: [
        [5, 0],
        [10, 1],
      ],
    },
    {
      bone: 'mode_en',
      picture: slot('mode_en.png', TITLE, title),
      seen: [
        [0, 0],
        [5, 1],
      ],
    },
  ],
};

const SIDE = 250;
const LOCK: Bone['at'] = [SIDE / 2, 116];
const SIZE = 1.08;
const at = (nodes: N[], size = SIZE): N[] => [put(...LOCK, nodes, size)];
const OPEN = {turn: 20, lift: -11};
const SPRINGS = 15;
const IDLE = 60;

/** Both animations show the same lock; the second begins as the first ends. */
function lock(frames: number, moves: Record<'lock' | 'shackle' | 'shine', Partial<Bone>>, more: Sparks): Rig {
  return {
    w: SIDE,
    h: SIDE,
    frames,
    bones: {
      shine: {at: LOCK, ...moves.shine},
      lock: {at: [LOCK[0], LOCK[1] + 48 * SIZE], ...moves.lock},
      shackle: {at: [LOCK[0] + 19 * SIZE, LOCK[1] - 14 * SIZE], on: 'lock', ...moves.shackle},
      ...more.bones,
    },
    layers: [
      {bone: 'shine', nodes: at([...rays('#fff3b8', 70), el(0, 0, 46, 46, '#ffeb94')])},
      ...more.layers,
      {bone: 'shackle', nodes: at([shackle])},
      {bone: 'lock', nodes: at(lockBody)},
    ],
  };
}
type Sparks = {bones: Record<string, Bone>; layers: Layer[]};

const burst: Sparks = {
  bones: {
    burst: {
      at: LOCK,
      size: [
        [SPRINGS, 0.3],
        [SPRINGS + 14, 1],
        [36, 1.08],
      ],
    },
  },
  layers: [
    {
      bone: 'burst',
      nodes: at(confetti(74, 2)),
      seen: [
        [SPRINGS, 0],
        [SPRINGS + 2, 1],
        [28, 1],
        [36, 0],
      ],
    },
  ],
};

/** Sparks that come and go around the open lock, one after the other. */
const twinkles = [-62, 48, -118, 104].map((degrees, i) => {
  const [x, y] = around(degrees, 80);
  const from = i * 13;
  const size: Keys = [
    [from, 0],
    [from + 9, 1],
    [from + 18, 0],
  ];
  const where: Bone['at'] = [LOCK[0] + x, LOCK[1] + y * 0.86];
  return {bone: {at: where, size}, node: spark(...where, 15 - (i % 2) * 3, i % 2 ? C.pink : C.yellow)};
});
const twinkling: Sparks = {
  bones: Object.fromEntries(twinkles.map(({bone}, i) => [`twinkle ${i}`, bone])),
  layers: twinkles.map(({node}, i) => ({bone: `twinkle ${i}`, nodes: [node]})),
};

export const newModeRigs = {
  popupUI,
  lockOpen: lock(
    40,
    {
      lock: {
        turn: [
          [0, 0],
          [3, -7],
          [6, 7],
          [9, -7],
          [12, 5],
          [14, 0],
        ],
        size: [
          [10, 1, 1],
          [13, 1.08, 0.9],
          [SPRINGS + 3, 0.95, 1.08],
          [24, 1.03, 0.97],
          [30, 1, 1],
        ],
      },
      shackle: {
        turn: [
          [13, 0],
          [SPRINGS + 4, OPEN.turn + 12],
          [25, OPEN.turn - 5],
          [31, OPEN.turn],
        ],
        move: [
          [13, 0, 0],
          [SPRINGS + 4, 0, OPEN.lift - 6],
          [25, 0, OPEN.lift],
        ],
      },
      shine: {
        size: [
          [SPRINGS, 0],
          [26, 1.12],
          [34, 1],
        ],
      },
    },
    burst,
  ),
  lockIdle: lock(
    IDLE,
    {
      lock: {
        size: [
          [0, 1, 1],
          [IDLE / 2, 1.025, 0.975],
          [IDLE, 1, 1],
        ],
      },
      shackle: {
        turn: [
          [0, OPEN.turn],
          [IDLE / 2, OPEN.turn + 4],
          [IDLE, OPEN.turn],
        ],
        move: [[0, 0, OPEN.lift]],
      },
      // The twelve rays are a long and a short one in turn: a sixth of a circle brings the same picture back.
      shine: {
        steady: true,
        turn: [
          [0, 0],
          [IDLE, 60],
        ],
      },
    },
    twinkling,
  ),
} satisfies Record<string, Rig>;
