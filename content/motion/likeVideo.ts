/*
 * Animates a liked button that shrinks, overshoots and settles, while six sparks burst from its
 * middle. Each spark is made as a bone and layer pair, and the shared index in `spark0` to
 * `spark5` ties the two together in the rig.
 */
import {likedButton} from '../art/screens/videoExplain';
import {C, el} from '../art/kit';
import {around} from '../art/medals';
import {spark} from '../art/parts';
import type {Bone, Layer, Rig} from './lottie';

const MIDDLE: [number, number] = [30, 29];
const colours = [C.yellow, C.pink, C.cyan, C.green, C.orange, C.lilac];

/** Sparks fly out between the frames 8 and 24. */
const sparks = colours.map((colour, i) => {
  // A unit direction, 60 degrees from the next, so six colours fill the circle. It is scaled from
  // 14 to 27 below.
  const [x, y] = around(60 * i + 20, 1);
  const bone: Bone = {
    at: MIDDLE,
    move: [
      [8, 14 * x, 14 * y],
      [22, 27 * x, 27 * y],
    ],
    size: [
      [8, 0.3, 0.3],
      [15, 1, 1],
      [25, 0, 0],
    ],
  };
  // Before its first key a spark would already show at size 0.3, so the layer starts only at frame
  // 8.
  const layer: Layer = {
    bone: `spark${i}`,
    during: [8, 26],
    nodes: i % 2 ? [spark(...MIDDLE, 6, colour)] : [el(...MIDDLE, 2.6, 2.6, colour)],
  };
  return {bone, layer};
});

/** The thumb ducks, jumps up with a swing and settles. */
export const likeVideo: Rig = {
  w: 60,
  h: 60,
  frames: 30,
  bones: {
    button: {
      at: MIDDLE,
      size: [
        [0, 1, 1],
        [5, 0.72, 0.72],
        [12, 1.14, 1.14],
        [18, 0.95, 0.95],
        [24, 1, 1],
      ],
      turn: [
        [0, 0],
        [5, 14],
        [12, -16],
        [18, 5],
        [24, 0],
      ],
    },
    ...Object.fromEntries(sparks.map(({bone}, i) => [`spark${i}`, bone])),
  },
  layers: [{bone: 'button', nodes: likedButton}, ...sparks.map(({layer}) => layer)],
};
