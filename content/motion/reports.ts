// The medal of a trial report with two friends who cheer: it comes in once and then goes on in a loop.
import type {LessonGrade} from '../../src/data/types/course';
import type {Mood, Who} from '../art/cast';
import {C, el, g, shade, type N} from '../art/kit';
import {blankDisc, confetti, crown, disc, laurel, metals, rays, ribbonEnd} from '../art/medals';
import {spark, star} from '../art/parts';
import {friend} from './friend';
import type {Bone, Keys, Layer, Rig} from './lottie';

const SIDE = 200;
const MIDDLE = SIDE / 2;
const FEET = 191;
/** Frames of the entrance and of the loop. */
const [ENTRANCE, LOOP] = [30, 60];
/** The light behind the medal begins at this frame of the entrance. */
const LIGHT = 7;
/** The first friend jumps up at this one. */
const JUMP = 4;
/** Arms, raised in joy. */
const UP = 132;

type Look = {face: N[]; ribbon: string; glow: string; who: Who; mood: Mood; isCrowned?: true};
const graded = (grade: LessonGrade) => disc(grade);
const looks = {
  A_plus: {face: graded('A+'), ribbon: C.red, glow: C.lilac, who: 'orange', mood: 'joy', isCrowned: true},
  A: {face: graded('A'), ribbon: C.pink, glow: C.blue, who: 'red', mood: 'joy'},
  B: {face: graded('B'), ribbon: C.sky, glow: C.lilac, who: 'green', mood: 'joy'},
  /** Used for every other grade, and without a grade. */
  B_sub: {
    face: [...blankDisc(metals.done), star(0, 6, 40, metals.done.deep), star(0, 1, 40, C.white)],
    ribbon: C.teal,
    glow: C.lilac,
    who: 'blue',
    mood: 'happy',
  },
} satisfies Record<string, Look>;

type Moves = {
  medal: Pick<Bone, 'move' | 'size' | 'turn'>;
  ribbons: Keys;
  light: Pick<Bone, 'size' | 'turn'>;
  /** Of the friend on the left; the other one follows `lag` frames later. */
  hop: Keys;
  stretch: Keys;
  wave: Keys;
  lag: number;
  glints: number[];
};

/** The same keys, delayed by `frames`. The first value holds until then. */
const later = (keys: Keys, frames: number): Keys =>
  frames ? [keys[0]!, ...keys.map(([frame, ...value]): Keys[number] => [frame + frames, ...value])] : keys;

const entrance: Moves = {
  medal: {
    move: [
      [0, 0, -56],
      [10, 0, 6],
      [16, 0, -5],
      [22, 0, 0],
    ],
    size: [
      [0, 0.2, 0.2],
      [5, 0.7, 0.9],
      [10, 1.12, 0.88],
      [16, 0.97, 1.04],
      [22, 1, 1],
    ],
    turn: [
      [0, -14],
      [10, 5],
      [18, -3],
      [25, 0],
    ],
  },
  ribbons: [
    [0, -16],
    [12, 12],
    [20, -5],
    [28, 0],
  ],
  light: {
    size: [
      [LIGHT, 0],
      [20, 1.06],
      [27, 1],
    ],
    turn: [
      [0, -ENTRANCE],
      [ENTRANCE, 0],
    ],
  },
  hop: [
    [JUMP, 0, 120],
    [14, 0, -16],
    [20, 0, 0],
  ],
  stretch: [
    [JUMP, 0.94, 1.08],
    [14, 0.96, 1.06],
    [20, 1.05, 0.94],
    [25, 1, 1],
  ],
  wave: [
    [8, 30],
    [17, UP + 25],
    [25, UP],
  ],
  lag: 4,
  glints: [20, 23],
};

const loop: Moves = {
  medal: {
    size: [
      [0, 1, 1],
      [30, 1.04, 1.04],
      [LOOP, 1, 1],
    ],
    turn: [
      [0, 0],
      [15, 2.5],
      [45, -2.5],
      [LOOP, 0],
    ],
  },
  ribbons: [
    [0, 0],
    [18, 5],
    [48, -5],
    [LOOP, 0],
  ],
  light: {
    turn: [
      [0, 0],
      [LOOP, LOOP],
    ],
  },
  hop: [
    [2, 0, 0],
    [9, 0, -13],
    [16, 0, 0],
  ],
  stretch: [
    [0, 1, 1],
    [3, 1.05, 0.93],
    [9, 0.97, 1.05],
    [16, 1.05, 0.94],
    [21, 1, 1],
  ],
  wave: [
    [0, UP],
    [7, UP - 35],
    [14, UP],
    [21, UP - 35],
    [28, UP],
  ],
  lag: 26,
  glints: [8, 34],
};

/** A friend with its feet on the ground at `x`, in front of the medal. */
function cheering(who: Who, mood: Mood, x: number, {hop, stretch, wave}: Moves, lag: number) {
  const place = `${who} place`;
  const arms = later(wave, lag);
  const {bones, layers} = friend(who, {
    on: place,
    mood,
    left: arms,
    right: arms,
    breath: later(stretch, lag),
  });
  return {
    bones: {
      [`${who} hop`]: {at: [x, FEET], move: later(hop, lag)} satisfies Bone,
      [place]: {at: [0, 0], on: `${who} hop`, move: [[0, x - 60 * 0.55, FEET - 181 * 0.55]], size: [[0, 0.55]]} as Bone,
      ...bones,
    },
    layers,
  };
}

function medal({face, ribbon, glow, who, mood, isCrowned}: Look, frames: number, moves: Moves): Rig {
  const isEntrance = frames === ENTRANCE;
  const size = isCrowned ? 0.56 : 0.62;
  const centre: Bone['at'] = [MIDDLE, isCrowned ? 92 : 82];
  const placed = (kids: N[]) => [g(0, 0, kids, {x0: centre[0], y0: centre[1], sc: size})];
  const end = (turn: number) => [g(0, 0, ribbonEnd(ribbon, shade(ribbon)), {rot: turn})];
  const friends = [cheering('rabbit', 'joy', 37, moves, 0), cheering(who, mood, SIDE - 37, moves, moves.lag)];
  const sun: Bone['at'] = [MIDDLE, 94];
  const beams = (colour: string, reach: number, o: number) => g(0, 0, rays(colour, reach), {x0: sun[0], y0: sun[1], o});
  const bones: Record<string, Bone> = {
    light: {at: sun, steady: true, ...moves.light},
    medal: {at: centre, ...moves.medal},
    left: {at: centre, on: 'medal', turn: moves.ribbons},
    right: {at: centre, on: 'medal', turn: moves.ribbons},
    ...Object.assign({}, ...friends.map(each => each.bones)),
  };
  const layers: Layer[] = [
    {
      bone: 'light',
      during: [isEntrance ? LIGHT + 1 : 0, frames],
      nodes: [el(...sun, 76, 76, glow, {o: 0.35}), beams(glow, 90, 0.6), beams(C.white, 76, 0.35)],
    },
    {bone: 'left', nodes: placed(end(20))},
    {bone: 'right', nodes: placed(end(-20))},
    {
      bone: 'medal',
      nodes: placed([
        ...(isCrowned ? [...laurel, g(0, 0, laurel, {flip: 0})] : []),
        ...face,
        ...(isCrowned ? [g(0, 0, crown, {y0: -92})] : []),
      ]),
    },
    ...friends.flatMap(({layers: drawn}, i) =>
      // Until then a friend is below the picture.
      drawn.map(layer => ({...layer, during: [isEntrance ? JUMP + i * moves.lag : 0, frames] as [number, number]})),
    ),
  ];
  moves.glints.forEach((from, i) => {
    const at: Bone['at'] = i ? [MIDDLE + 46, centre[1] - 34] : [MIDDLE - 40, centre[1] - 40];
    bones[`glint ${i}`] = {
      at,
      size: [
        [from, 0],
        [from + 4, 1.15],
        [from + 7, 0],
      ],
    };
    layers.push({bone: `glint ${i}`, during: [from + 1, from + 7], nodes: [spark(...at, i ? 11 : 14, C.white)]});
  });
  if (isEntrance) {
    bones.burst = {
      at: centre,
      size: [
        [9, 0.3],
        [17, 0.95],
        [29, 1.02],
      ],
    };
    layers.splice(1, 0, {
      bone: 'burst',
      during: [9, ENTRANCE],
      seen: [
        [19, 1],
        [29, 0],
      ],
      nodes: [g(0, 0, confetti(160, 1), {x0: centre[0], y0: centre[1], sc: 0.58})],
    });
  }
  return {w: SIDE, h: SIDE, frames, bones, layers};
}

type Name = keyof typeof looks;
export const reportRigs = Object.fromEntries(
  Object.entries(looks).flatMap(([name, look]) => [
    [`report_${name}_in`, medal(look, ENTRANCE, entrance)],
    [`report_${name}_loop`, medal(look, LOOP, loop)],
  ]),
) as Record<`report_${Name}_${'in' | 'loop'}`, Rig>;
