import {gift} from '../art/screens/banners';
import type {Rig} from './lottie';

/** The home's floating entry: the gift ducks and hops, its lid lifts, and it rests for the last third. */
export const giftBounce: Rig = {
  w: 72,
  h: 72,
  frames: 45,
  bones: {
    glow: {at: [36, 38]},
    box: {
      at: [36, 60],
      move: [
        [5, 0, 0],
        [13, 0, -9],
        [21, 0, 0],
      ],
      size: [
        [0, 1, 1],
        [5, 1.14, 0.84],
        [11, 0.94, 1.08],
        [19, 1, 1],
        [23, 1.1, 0.9],
        [29, 1, 1],
      ],
    },
    lid: {
      at: [36, 36],
      on: 'box',
      move: [
        [10, 0, 0],
        [17, 0, -4],
        [23, 0, 0],
      ],
      turn: [
        [10, 0],
        [16, -9],
        [22, 4],
        [28, 0],
      ],
    },
    sparks: {
      at: [36, 38],
      size: [
        [0, 0.86],
        [16, 1],
        [45, 0.86],
      ],
    },
  },
  layers: [
    {bone: 'glow', nodes: gift.glow},
    {bone: 'box', nodes: gift.box},
    {bone: 'lid', nodes: gift.lid},
    {
      bone: 'sparks',
      nodes: gift.sparks,
      seen: [
        [0, 0.4],
        [16, 1],
        [45, 0.4],
      ],
    },
  ],
};
