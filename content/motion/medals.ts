// The medal of a lesson in two animations: its arrival, and its rest. The first one ends in the pose of the second.
import type {LessonGrade} from '../../src/data/types/course';
import {C, el, g, round, sh, shade, type N} from '../art/kit';
import {confetti, crown, disc, DISC_BOX, laurel, rays, ribbonEnd} from '../art/medals';
import {spark} from '../art/parts';
import type {Bone, Keys, Layer, Rig} from './lottie';

const SIDE = 400;
const MIDDLE = SIDE / 2;

/**
 * `isCrowned` adds wreath and crown, and makes the medal smaller and lower to leave room for them.
 */
type Look = {grade: LessonGrade; ribbon: string; glow: string; isCrowned?: true};
const aPlus: Look = {grade: 'A+', ribbon: C.red, glow: '#ffb01f', isCrowned: true};
const a: Look = {grade: 'A', ribbon: C.pink, glow: C.blue};
const b: Look = {grade: 'B', ribbon: C.sky, glow: C.lilac};
const bMinus: Look = {grade: 'B-', ribbon: C.teal, glow: C.lilac};

/** Keys from one row of numbers: frame, value, frame, value … */
const keys = (...row: number[]): Keys => row.flatMap((frame, i) => (i % 2 ? [] : [[frame, row[i + 1]!]]));
/**
 * Turns the right ribbon against the left, so the two ends spread and close together.
 */
const mirrored = (turns: Keys): Keys => turns.map(([frame, turn = 0]) => [frame, -turn]);

/** The part of the disc's face that a slanted streak of light covers. */
function streak(from: number, width: number): N[] {
  const reach = 81;
  // Clips the streak to the disc. The first wide one, from -95 to -65, is cut to -81, and the thin
  // one from -114 to -104 lies outside and yields nothing.
  const [left, right] = [Math.max(from, -reach), Math.min(from + width, reach)];
  if (left >= right) return [];
  const xs = [0, 0.25, 0.5, 0.75, 1].map(part => left + (right - left) * part);
  // Points on the circle above or below each x. `Math.max` keeps a rounding error at the rim from
  // giving the root of a negative number. Top edge forwards and bottom edge backwards make one
  // closed outline.
  const edge = (side: number) =>
    xs.map(x => `${round(x)} ${round(side * Math.sqrt(Math.max(reach ** 2 - x ** 2, 0)))}`);
  return [g(0, 0, [sh(`M${[...edge(-1), ...edge(1).reverse()].join('L')}Z`, C.white, {o: 0.45})], {rot: 28})];
}
/** Light runs over the face, one drawing a frame. */
const shine = (start: number): Layer[] =>
  Array.from({length: 12}, (_, i) => ({
    bone: 'disc',
    during: [start + i, start + i + 1],
    nodes: [...streak(i * 17 - 95, 30), ...streak(i * 17 - 114, 10)],
  }));

/**
 * `whole` has no `at` because `medal` fixes it at the middle of the canvas. `hop` counts upwards
 * as positive. Without `unfold` the parts keep their full size.
 */
type Moves = {whole: Omit<Bone, 'at'>; swing: Keys; unfold?: Keys; hop: Keys; twinkleFrom: number};
/** The medal itself, drawn about (0, 0) and carried to its place by the bone "placed". */
function medal({grade, ribbon, isCrowned}: Look, {whole, swing, unfold, hop, twinkleFrom}: Moves, face?: Layer) {
  // The fixed angle spreads the ribbon, and the bone's swing is added to it.
  const end = (turn: number) => [g(0, 0, ribbonEnd(ribbon, shade(ribbon)), {rot: turn})];
  const glints = [
    [-76, -70, 24],
    [84, 48, 18],
    [70, -82, 13],
  ] as const;
  // The parts are drawn about (0, 0) and hang on `placed`, which hangs on `whole`, so one movement
  // of `whole` carries them all.
  const bones: Record<string, Bone> = {
    whole: {at: [MIDDLE, MIDDLE], ...whole},
    placed: {
      at: [0, 0],
      on: 'whole',
      move: [[0, MIDDLE, isCrowned ? 206 : 166]],
      size: keys(0, isCrowned ? 1.08 : 1.52),
    },
    disc: {at: [0, 0], on: 'placed'},
    left: {at: [0, 0], on: 'placed', turn: swing, size: unfold},
    right: {at: [0, 0], on: 'placed', turn: mirrored(swing), size: unfold},
    wreath: {at: [0, 0], on: 'placed', size: unfold},
    crown: {at: [0, -92], on: 'placed', size: unfold, move: hop.map(([frame, up = 0]) => [frame, 0, -up])},
  };
  // Rear first: a given `face` takes the place of the drawn disc, and the light still runs over it
  // because it comes later on the same bone.
  const layers: Layer[] = [
    ...(isCrowned ? [{bone: 'wreath', nodes: [...laurel, g(0, 0, laurel, {flip: 0})]}] : []),
    {bone: 'left', nodes: end(21)},
    {bone: 'right', nodes: end(-21)},
    face ?? {bone: 'disc', nodes: disc(grade)},
    ...(isCrowned ? [{bone: 'crown', nodes: [g(0, 0, crown, {y0: -92})]}] : []),
    ...shine(twinkleFrom),
  ];
  glints.forEach(([x, y, radius], i) => {
    // The glints light up 3 frames apart. The first stays at 0.8, the others vanish after 11
    // frames.
    const from = twinkleFrom + i * 3;
    bones[`glint ${i}`] = {at: [x, y], on: 'placed', size: keys(from, 0, from + 5, 1.2, from + 11, i ? 0 : 0.8)};
    layers.push({bone: `glint ${i}`, nodes: [spark(x, y, radius, C.white)]});
  });
  return {bones, layers};
}

/** It spins down, lands in a burst of light and confetti, and grows to its full size as they fade. */
function arriving(look: Look, face?: Layer): Rig {
  // A width of 0.04 at frame 4 shows the medal edge-on, which reads as a spin. It waits at 0.76
  // from frame 22 to 38, leaving room for the burst, and has its full size at 55. `bones` is
  // extended below with those of the light and the bursts.
  const {bones, layers} = medal(
    look,
    {
      whole: {
        move: [
          [0, 0, -130],
          [11, 0, 14],
          [17, 0, -10],
          [23, 0, 0],
        ],
        size: [
          [0, 0.2, 0.2],
          [4, 0.04, 0.42],
          [9, 0.7, 0.8],
          [12, 0.88, 0.68],
          [17, 0.72, 0.8],
          [22, 0.76, 0.76],
          [38, 0.76, 0.76],
          [49, 1.02, 1.02],
          [55, 1, 1],
        ],
        turn: keys(0, -24, 12, 7, 21, -5, 30, 3, 40, 0),
      },
      swing: keys(9, -18, 18, 14, 26, -8, 34, 6, 44, -3, 54, 0),
      unfold: keys(9, 0.3, 18, 1.14, 24, 1),
      hop: keys(12, 0, 19, 34, 26, 0, 30, 8, 34, 0),
      twinkleFrom: 40,
    },
    face,
  );
  const centred = (nodes: N[]) => [g(0, 0, nodes, {x0: MIDDLE, y0: MIDDLE})];
  const at: Bone['at'] = [MIDDLE, MIDDLE];
  // The circles overlap, so the glow grows denser inwards: opacity 0.26 at the rim, about 0.45
  // further in and 0.6 at the centre.
  const halo = [172, 150, 128].map(reach => el(0, 0, reach, reach, look.glow, {o: 0.26}));
  const beams = [196, 168, 140].map((reach, i) => g(0, 0, rays(i ? C.white : look.glow, reach), {o: i ? 0.3 : 0.6}));
  // Also adds the bone that its layer hangs on, so each burst needs its own name. An odd seed
  // turns one way, an even one the other.
  const burst = (name: string, start: number, reach: number, seed: number): Layer => {
    bones[name] = {
      at,
      size: keys(start, 0.35, start + 8, 0.92, start + 30, 1),
      turn: keys(start, 0, start + 30, seed % 2 ? 16 : -16),
    };
    // Fades over the last 10 frames, so nothing is cut off when the layer ends.
    return {
      bone: name,
      during: [start, start + 30],
      seen: keys(start + 20, 1, start + 30, 0),
      nodes: centred(confetti(reach, seed)),
    };
  };
  // `steady` applies to the turn only; the size still eases.
  bones.light = {at, steady: true, turn: keys(0, 0, 56, 60), size: keys(6, 0.3, 16, 1)};
  return {
    w: SIDE,
    h: SIDE,
    frames: 60,
    bones,
    layers: [
      {
        bone: 'light',
        during: [6, 56],
        seen: keys(6, 0, 13, 1, 42, 1, 55, 0),
        nodes: centred([...halo, ...beams]),
      },
      burst('first burst', 10, 184, 0),
      burst('second burst', 19, 170, 1),
      ...layers,
    ],
  };
}

/**
 * Begins and ends at full size with ribbons and crown at rest, the values that the last keys of
 * `arriving` reach.
 */
function resting(look: Look): Rig {
  const moves: Moves = {
    whole: {size: keys(0, 1, 4, 0.92, 10, 1.02, 15, 1)},
    swing: keys(0, 0, 7, 6, 16, -3, 25, 0),
    hop: keys(3, 0, 9, 14, 15, 0),
    twinkleFrom: 9,
  };
  return {w: SIDE, h: SIDE, frames: 30, ...medal(look, moves)};
}

/**
 * Centred on (0, 0) like the drawn disc, so it follows the same bone.
 */
const discSlot: Layer = {
  bone: 'disc',
  picture: {file: 'img_0.png', x: -DISC_BOX / 2, y: -DISC_BOX / 2, w: DISC_BOX, h: DISC_BOX},
};

/**
 * A trailing 2 marks the rest that belongs to the arrival of the same grade.
 */
export const medalRigs = {
  'chapterA+': arriving(aPlus),
  'chapterA+2': resting(aPlus),
  chapterA: arriving(a, discSlot),
  chapterA2: resting(a),
  chapterB: arriving(b),
  chapterB2: resting(b),
  'chapterB-': arriving(bMinus),
  'chapterB-2': resting(bMinus),
};
