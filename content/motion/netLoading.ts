import {C, el, g, ln, rc, type N} from '../art/kit';
import {friend} from './friend';
import type {Rig} from './lottie';

const FRAMES = 48;
const HUB = 101;

const wheel = (x: number): N[] => [
  el(x, HUB, 12, 12, C.white, {s: C.ink, w: 3}),
  ln(`M${x - 10} ${HUB}H${x + 10}M${x} ${HUB - 10}V${HUB + 10}`, C.line, 1.4),
  el(x, HUB, 2.6, 2.6, C.red),
];
const frame = ln(`M15 ${HUB}L29 88L34 ${HUB}ZM29 88H51.5L34 ${HUB}M49.5 72L55 ${HUB}`, C.red, 3.4);
const bars = ln('M48 72L57 70', C.ink, 3.4);
const foot = (x: number, y: number): N[] => [
  rc(x - 4, y + 2, 8, 2.4, 1.2, C.ink),
  el(x, y + 0.6, 6, 3.5, '#cdcaf1'),
  el(x, y, 6, 3.2, C.white),
];
/** A feather of wind that flies past. */
const wind = (y: number, width: number): N => ln(`M${70 - width} ${y}H70`, C.mist, 2);

const rabbit = friend('rabbit', {
  on: 'seat',
  mood: 'joy',
  left: [[0, 34]],
  right: [[0, 46]],
  tilt: [
    [0, -3],
    [24, 3],
    [FRAMES, -3],
  ],
  sits: true,
});

/** The rabbit rides a bicycle for as long as something loads. */
export const netLoading: Rig = {
  w: 70,
  h: 117,
  frames: FRAMES,
  bones: {
    bicycle: {
      at: [35, HUB + 12],
      move: [
        [0, 0, 0],
        [12, 0, -1.5],
        [24, 0, 0],
        [36, 0, -1.5],
        [FRAMES, 0, 0],
      ],
    },
    rear: {
      at: [15, HUB],
      on: 'bicycle',
      turn: [
        [0, 0],
        [FRAMES, 720],
      ],
      steady: true,
    },
    front: {
      at: [55, HUB],
      on: 'bicycle',
      turn: [
        [0, 0],
        [FRAMES, 720],
      ],
      steady: true,
    },
    crank: {
      at: [34, HUB],
      on: 'bicycle',
      turn: [
        [0, 0],
        [FRAMES, 360],
      ],
      steady: true,
    },
    near: {
      at: [34, HUB + 5],
      on: 'crank',
      turn: [
        [0, 0],
        [FRAMES, -360],
      ],
      steady: true,
    },
    far: {
      at: [34, HUB - 5],
      on: 'crank',
      turn: [
        [0, 0],
        [FRAMES, -360],
      ],
      steady: true,
    },
    seat: {at: [0, 0], on: 'bicycle', move: [[0, 3, 7]], size: [[0, 0.5]]},
    gust: {
      at: [35, 50],
      move: [
        [0, 30, 0],
        [FRAMES, -90, 0],
      ],
      steady: true,
    },
    ...rabbit.bones,
  },
  layers: [
    {bone: 'gust', nodes: [wind(34, 12), wind(66, 16), wind(90, 9)]},
    {bone: 'far', nodes: foot(34, HUB - 5)},
    {bone: 'rear', nodes: wheel(15)},
    {bone: 'front', nodes: wheel(55)},
    {bone: 'bicycle', nodes: [g(0, 0, [frame, bars])]},
    ...rabbit.layers,
    {bone: 'near', nodes: foot(34, HUB + 5)},
  ],
};
