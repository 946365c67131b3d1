/*
 * Builds a rig for a waiting label: a still word, with three dots behind it that take turns to
 * hop. Word and dots are centred together on a canvas of fixed width.
 */
import {C, el} from '../art/kit';
import {letter, widthOf} from '../art/letter';
import type {Rig} from './lottie';

const WIDTH = 56;
const SIZE = 12;
const FRAMES = 48;
/** Between the middles of two dots. */
const STEP = 4.5;

/** A word and three dots that hop one after another. */
export function loadingWord(word: string): Rig {
  const wide = widthOf(word, SIZE);
  // A word 30 wide starts at 6.25, with dots at 39.85, 44.35 and 48.85. Beyond 42.5 this turns
  // negative and the word leaves the canvas.
  const left = (WIDTH - wide - 3 * STEP) / 2;
  // Hops start at frames 4, 12 and 20, each as the dot before it is highest. The last lands at 36,
  // which leaves a pause until 48.
  const dots = [0, 1, 2].map(place => ({
    name: `dot${place}`,
    x: left + wide + (place + 0.8) * STEP,
    start: 4 + place * 8,
  }));
  return {
    w: WIDTH,
    h: 15,
    frames: FRAMES,
    bones: {
      word: {at: [0, 0]},
      ...Object.fromEntries(
        dots.map(({name, x, start}) => [
          name,
          {
            at: [x, 11] as [number, number],
            move: [
              [0, 0, 0],
              [start, 0, 0],
              [start + 8, 0, -4],
              [start + 16, 0, 0],
              [FRAMES, 0, 0],
            ],
          },
        ]),
      ),
    },
    layers: [
      {bone: 'word', nodes: [letter(word, left + wide / 2, 12, SIZE, C.mute)]},
      ...dots.map(({name, x}) => ({bone: name, nodes: [el(x, 11, 1.3, 1.3, C.mute)]})),
    ],
  };
}
