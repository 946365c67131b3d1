import {el, C} from '../art/kit';
import {friend} from './friend';
import type {Keys, Rig} from './lottie';

const FRAMES = 90;
const at = (...row: number[]): Keys => row.flatMap((frame, i) => (i % 2 ? [] : [[frame, row[i + 1]!]]));

const rabbit = friend('rabbit', {
  on: 'place',
  mood: 'joy',
  right: at(0, 22, 12, 150, 22, 118, 32, 150, 42, 118, 52, 150, 62, 122, 78, 22, FRAMES, 22),
  tilt: at(0, 0, 14, 6, 62, 6, 78, 0, FRAMES, 0),
  breath: [
    [0, 1, 1],
    [6, 1.04, 0.95],
    [14, 0.98, 1.04],
    [22, 1, 1],
    [FRAMES, 1, 1],
  ],
});

/** The rabbit waves when the user scrolls down to it, and is still before and after. */
export const exploreRabbit: Rig = {
  w: 140,
  h: 190,
  frames: FRAMES,
  bones: {place: {at: [0, 0], move: [[0, 5, 6]]}, ...rabbit.bones},
  layers: [{bone: 'place', nodes: [el(60, 179, 38, 5, C.night, {o: 0.16})]}, ...rabbit.layers],
};
