/*
 * Makes one 28-frame rig for each entry of `tabIcons`. `tab` calls the entry's drawing function
 * with the grey and the coloured paint and lays the results on one hopping bone, where their frame
 * ranges decide which is seen.
 */
import {put} from '../art/items';
import {C, type N} from '../art/kit';
import {spark} from '../art/parts';
import {inColour, inGrey, type Paint, tabIcons} from '../art/screens/tabs';
import type {Rig} from './lottie';

const MIDDLE: [number, number] = [25.5, 32];
/**
 * The hop squashes and stretches about this point, so the foot of the picture stays put while its
 * height changes.
 */
const FOOT: [number, number] = [25.5, 45];

/**
 * Frames 0 to 17: the grey picture hops and turns into the coloured one. Frames 18 to 27 are grey throughout, since
 * tabs that were not chosen play them too.
 */
function tab(draw: (paint: Paint) => N[]): Rig {
  // The ranges 0 to 4, 4 to 18 and 18 to 28 exclude their ends, so one picture shows at a time.
  // The size holds 1.08 up to frame 17 and is 1 at 18, just as grey returns.
  return {
    w: 51,
    h: 51,
    frames: 28,
    bones: {
      hop: {
        at: FOOT,
        move: [
          [3, 0, 0],
          [8, 0, -6],
          [12, 0, 0],
        ],
        size: [
          [0, 1, 1],
          [3, 1.12, 0.82],
          [8, 1.08, 1.16],
          [12, 1.16, 0.96],
          [16, 1.08, 1.08],
          [17, 1.08, 1.08],
          [18, 1, 1],
          [22, 1.02, 0.96],
          [26, 1, 1],
        ],
      },
      burst: {
        at: MIDDLE,
        size: [
          [5, 0.6],
          [15, 1.15],
        ],
      },
    },
    layers: [
      {
        bone: 'burst',
        nodes: [spark(8, 21, 4, C.yellow), spark(43, 19, 4.5, C.pink), spark(44, 37, 3, C.sky)],
        seen: [
          [4, 0],
          [8, 1],
          [15, 0],
        ],
      },
      {bone: 'hop', nodes: [put(...MIDDLE, draw(inGrey))], during: [0, 4]},
      {bone: 'hop', nodes: [put(...MIDDLE, draw(inColour))], during: [4, 18]},
      {bone: 'hop', nodes: [put(...MIDDLE, draw(inGrey))], during: [18, 28]},
    ],
  };
}

/**
 * The cast restores the exact names, which `Object.fromEntries` widens to plain strings.
 */
export const tabRigs = Object.fromEntries(
  Object.entries(tabIcons).map(([name, draw]) => [`tab${name}`, tab(draw)]),
) as Record<`tab${keyof typeof tabIcons}`, Rig>;
