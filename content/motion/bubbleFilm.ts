// The preview film of "make_ten": two bubbles meet and become a ten, three times over.
import {friend as figure} from './friend';
import {drawGround} from '../art/grounds';
import {C, g, type N} from '../art/kit';
import {spark} from '../art/parts';
import {bubble} from '../art/screens/games';
import type {Bone, Keys, Layer, Rig} from './lottie';

const [W, H] = [325, 182];
/** Frames from one pair to the next. */
const BEAT = 66;
const pairs = [
  ['3', '7'],
  ['6', '4'],
  ['2', '8'],
] as const;
/**
 * The bubbles, the ten and the sparks are drawn at this point and also have it as their `at`, so
 * their moves are offsets from it and they grow and shrink about it.
 */
const MIDDLE: [number, number] = [162, 84];
const colours = [C.pink, C.yellow, C.cyan, C.green, C.orange, C.lilac];

/**
 * Shifts keys that are written from frame 0; the values stay as they are.
 */
const later = (start: number, keys: Keys): Keys => keys.map(([frame, ...value]) => [start + frame, ...value]);
type Part = {bones: Record<string, Bone>; layers: Layer[]};

/**
 * The index is part of each bone's name because the bones of all pairs end up in one object, where
 * equal names would overwrite one another.
 */
function pair([left, right]: readonly [string, string], i: number): Part {
  const start = i * BEAT;
  // `side` is -1 for left and 1 for right. A bubble rises from 90 below, draws back from 54 to 58,
  // then rushes to 10, so the two centres are 20 apart when they vanish.
  const comes = (side: number): Bone => ({
    at: MIDDLE,
    move: later(start, [
      [0, side * 74, 90],
      [16, side * 54, 0],
      [26, side * 58, -4],
      [36, side * 10, 0],
    ]),
  });
  // The ten takes over in the very frame in which the two bubbles go. For the second pair these
  // are frames 102 and 132.
  const [meets, ends] = [start + 36, start + BEAT];
  const ten: Bone = {
    at: MIDDLE,
    size: later(start, [
      [35, 0.5, 0.5],
      [42, 1.25, 1.25],
      [48, 1, 1],
      [58, 1, 1],
      [BEAT, 0, 0],
    ]),
  };
  const flying = colours.map((colour, k): [string, Bone, Layer] => {
    // Six directions, 60 degrees apart; the 0.4 radians keep them off the horizontal.
    const turn = (k * Math.PI) / 3 + 0.4;
    const name = `spark ${i} ${k}`;
    const bone: Bone = {
      at: MIDDLE,
      move: later(start, [
        [37, 30 * Math.cos(turn), 30 * Math.sin(turn)],
        [56, 80 * Math.cos(turn), 62 * Math.sin(turn)],
      ]),
      size: later(start, [
        [37, 0.4, 0.4],
        [46, 1, 1],
        [58, 0, 0],
      ]),
    };
    return [name, bone, {bone: name, during: [start + 37, start + 59], nodes: [spark(...MIDDLE, 12, colour)]}];
  });
  return {
    bones: {
      [`left ${i}`]: comes(-1),
      [`right ${i}`]: comes(1),
      [`ten ${i}`]: ten,
      ...Object.fromEntries(flying.map(([name, bone]) => [name, bone])),
    },
    layers: [
      {bone: `left ${i}`, during: [start, meets], nodes: bubble(left, ...MIDDLE, 30, C.pink)},
      {bone: `right ${i}`, during: [start, meets], nodes: bubble(right, ...MIDDLE, 30, C.cyan)},
      {bone: `ten ${i}`, during: [meets, ends], nodes: bubble('10', ...MIDDLE, 46, C.yellow)},
      ...flying.map(([, , layer]) => layer),
    ],
  };
}

const FRAMES = pairs.length * BEAT;
/** Cheers at each ten. */
const cheers = (rest: number, up: number): Keys => [
  ...pairs.flatMap((_, i) =>
    later(i * BEAT, [
      [0, rest],
      [34, rest],
      [42, up],
      [54, up],
    ]),
  ),
  [FRAMES, rest],
];

/**
 * The figure hangs on the bone called `who`, so `place` must carry that name. Its feet come to (x,
 * 178).
 */
function guest(who: 'rabbit' | 'green', x: number): Part {
  const {bones, layers} = figure(who, {on: who, mood: 'joy', left: cheers(30, 145), right: cheers(30, 145)});
  const place: Bone = {at: [60, 181], move: [[0, x - 60, 178 - 181]], size: [[0, 0.6, 0.6]]};
  return {bones: {[who]: place, ...bones}, layers};
}

const ground: N[] = [g(0, 0, drawGround('make_ten', W / 2, H / 2), {sc: 2})];
/**
 * Later layers lie on top, so the bubbles pass in front of the guests.
 */
const parts = [guest('rabbit', 42), guest('green', 283), ...pairs.map(pair)];

export const bubbleFilm: Rig = {
  w: W,
  h: H,
  frames: FRAMES,
  bones: {world: {at: [0, 0]}, ...Object.assign({}, ...parts.map(({bones}) => bones))},
  layers: [{bone: 'world', nodes: ground}, ...parts.flatMap(({layers}) => layers)],
};
