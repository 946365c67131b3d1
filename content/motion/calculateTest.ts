/*
 * Builds a looping scene of 90 frames in which a rabbit waves beside a rocking stopwatch while
 * three signs of arithmetic bob around them. Nearly all movement is written for one beat and
 * repeated by `again`, which also returns it to its first value at the last frame. The hand hangs
 * on the watch, so it rocks along while making two full turns and ends where it began.
 */
import {hand, put, stopwatch} from '../art/items';
import {C, el} from '../art/kit';
import {letter} from '../art/letter';
import {again, FRAMES} from './calculate';
import {friend} from './friend';
import type {Bone, Rig} from './lottie';

const WIDE = 405;
/**
 * Must divide FRAMES without remainder, since `again` makes FRAMES / BEAT copies: here 2.
 */
const BEAT = 45;
const LOW = 262;
/**
 * Centre of the dial. The watch itself rocks about the point below it at height LOW.
 */
const WATCH: [number, number] = [276, 178];
const WATCH_SIZE = 3.3;
const counting = friend('rabbit', {
  on: 'place',
  mood: 'joy',
  left: again(BEAT, [
    [0, 30],
    [22, 40],
  ]),
  right: again(BEAT, [
    [0, 120],
    [11, 138],
    [22, 120],
    [33, 138],
  ]),
  tilt: again(BEAT, [
    [0, -4],
    [22, 4],
  ]),
  breath: again(BEAT, [
    [0, 1, 1],
    [11, 1.02, 0.97],
    [22, 1, 1],
    [33, 1.02, 0.97],
  ]),
});
/**
 * Every other sign bobs the opposite way: the minus starts 5 low while the others start 5 high.
 */
const signs = [
  {sign: '+', x: 52, y: 92, colour: C.green},
  {sign: '−', x: 188, y: 84, colour: C.sky},
  {sign: '×', x: 372, y: 116, colour: C.pink},
].map(({sign, x, y, colour}, i) => ({
  name: sign,
  bone: {
    at: [x, y],
    move: again(BEAT, [
      [0, 0, i % 2 ? 5 : -5],
      [22, 0, i % 2 ? -5 : 5],
    ]),
  } as Bone,
  nodes: [letter(sign, x, y + 12, 40, colour)],
}));
/** The rabbit counts against the clock. */
export const calculateTest: Rig = {
  w: WIDE,
  h: 285,
  frames: FRAMES,
  bones: {
    ground: {at: [0, 0]},
    place: {at: [60, 181], move: [[0, 70, LOW - 183]], size: [[0, 1.08]]},
    watch: {
      at: [WATCH[0], LOW],
      turn: again(BEAT, [
        [0, -4],
        [22, 4],
      ]),
    },
    hand: {
      at: WATCH,
      on: 'watch',
      turn: [
        [0, 0],
        [FRAMES, 720],
      ],
      steady: true,
    },
    ...Object.fromEntries(signs.map(({name, bone}) => [name, bone])),
    ...counting.bones,
  },
  layers: [
    {
      bone: 'ground',
      nodes: [
        el(WIDE / 2, 160, 176, 112, '#dcf1ff'),
        el(WIDE / 2, LOW + 3, 170, 17, '#56c77d'),
        el(WIDE / 2, LOW, 170, 16, '#7ddc8b'),
      ],
    },
    ...signs.map(({name, nodes}) => ({bone: name, nodes})),
    {bone: 'watch', nodes: [el(WATCH[0], LOW, 52, 5, C.night, {o: 0.16}), put(...WATCH, stopwatch, WATCH_SIZE)]},
    {bone: 'hand', nodes: [put(...WATCH, hand, WATCH_SIZE)]},
    ...counting.layers,
  ],
};
