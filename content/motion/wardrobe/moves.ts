// How the dressed rabbit moves: an idle, a greeting and a jump that all begin and end in the same pose.
import {range} from 'es-toolkit';
import type {Keys} from '../lottie';

/** The pose between two moves. Turns are clockwise, in degrees: raising the left arm counts up, the right one down. */
export const rest = {
  /** The whole rabbit off the ground, and its size seen from the feet: it stretches in a jump and squeezes as it lands. */
  hop: [0, 0],
  stretch: [1, 1],
  /** Turned about its upright axis; -1 is a half turn. */
  spin: [1, 1],
  breath: [1, 1],
  leftArm: [22],
  rightArm: [-22],
  /** A raised arm needs a lifted shoulder, or the head hides its hand. */
  leftShoulder: [0, 0],
  rightShoulder: [0, 0],
  leftLeg: [0],
  rightLeg: [0],
  nod: [0],
  /** Offset of the head towards the shoulders. */
  bow: [0, 0],
  leftEar: [0],
  rightEar: [0],
  tail: [0],
  look: [0, 0],
  lids: [1, 1],
  /** 1 shows laughing eyes and an open mouth. */
  laugh: [0],
  shadow: [1, 1],
} satisfies Record<string, number[]>;
export type Track = keyof typeof rest;
/** Keys from frame 0 on. Tracks that are not named stay at rest. */
export type Move = {frames: number; tracks: Partial<Record<Track, Keys>>};

const blink = (at: number): Keys => [
  [at, 1, 1],
  [at + 2, 1.06, 0.08],
  [at + 5, 1, 1],
];
const laughing = (from: number, until: number): Keys => [
  [from, 0],
  [from + 1, 1],
  [until, 1],
  [until + 1, 0],
];

/** `depth`: how far the head bows. */
export const idle = (depth: number): Move => ({
  frames: 75,
  tracks: {
    breath: [[36, 1.012, 1.024]],
    bow: [[36, 0, depth]],
    nod: [
      [18, -2.4],
      [54, 2.6],
    ],
    leftArm: [[36, 27]],
    rightArm: [[36, -27]],
    leftEar: [
      [20, -3],
      [44, 1],
      [47, -13],
      [50, 3],
      [53, -9],
      [57, 1],
    ],
    rightEar: [
      [20, 3],
      [46, -2],
      [60, 2],
    ],
    tail: [
      [46, 0],
      [49, 9],
      [52, -7],
      [55, 7],
      [58, 0],
    ],
    look: [
      [8, 0, 0],
      [13, -1.6, 0],
      [24, -1.6, 0],
      [29, 1.4, 0.4],
      [42, 1.4, 0.4],
      [48, 0, 0],
    ],
    lids: [...blink(25), ...blink(60)],
  },
});

export const greeting: Move = {
  frames: 47,
  tracks: {
    stretch: [
      [4, 1.05, 0.93],
      [10, 0.97, 1.05],
      [15, 1.01, 0.99],
      [38, 1, 1],
      [42, 1.02, 0.98],
    ],
    leftArm: [
      [4, 8],
      [11, 138],
      [16, 108],
      [21, 140],
      [26, 108],
      [31, 140],
      [36, 116],
      [44, 20],
    ],
    leftShoulder: [
      [4, 0, 0],
      [11, -6, -5],
      [35, -6, -5],
      [43, 0, 0],
    ],
    rightArm: [
      [4, -14],
      [11, -42],
      [34, -36],
      [43, -20],
    ],
    nod: [
      [4, 2],
      [11, 6],
      [21, 3],
      [31, 6],
      [42, -1],
    ],
    leftEar: [
      [5, 8],
      [11, -12],
      [17, 5],
      [23, -7],
      [30, 3],
      [44, 0],
    ],
    rightEar: [
      [5, -8],
      [12, 14],
      [18, -3],
      [24, 8],
      [31, -2],
      [44, 0],
    ],
    tail: [
      [8, -8],
      [14, 8],
      [20, -8],
      [26, 8],
      [32, 0],
    ],
    laugh: laughing(7, 40),
  },
};

const HOP = {from: 12, until: 26, height: 13};
const LEAP = {from: 40, until: 66, height: 33};
/** Thrown up and falling back, at the pace of gravity. */
const thrown = ({from, until, height}: typeof HOP): Keys =>
  range(from, until + 1, 2).map(frame => {
    const part = (frame - from) / (until - from);
    return [frame, 0, -4 * height * part * (1 - part)];
  });
const middle = ({from, until}: typeof HOP) => (from + until) / 2;

/** A small hop to gather speed, a high one with a full turn, and a proud pose. */
export const jump: Move = {
  frames: 134,
  tracks: {
    hop: [...thrown(HOP), ...thrown(LEAP)],
    shadow: [
      [HOP.from, 1, 1],
      [middle(HOP), 0.86, 0.86],
      [HOP.until, 1, 1],
      [LEAP.from, 1, 1],
      [middle(LEAP), 0.66, 0.66],
      [LEAP.until, 1, 1],
    ],
    stretch: [
      [8, 1.07, 0.89],
      [HOP.from + 1, 0.95, 1.07],
      [middle(HOP), 1, 1],
      [HOP.until, 0.97, 1.04],
      [34, 1.12, 0.82],
      [LEAP.from + 2, 0.91, 1.12],
      [middle(LEAP), 1, 1],
      [LEAP.until, 0.95, 1.06],
      [LEAP.until + 5, 1.13, 0.83],
      [LEAP.until + 11, 0.97, 1.04],
      [LEAP.until + 17, 1, 1],
      [104, 1, 1],
      [109, 1.03, 0.96],
      [116, 1, 1],
    ],
    spin: [
      [LEAP.from + 3, 1, 1],
      // Turns between two frames, so that no frame shows the rabbit edge on.
      [middle(LEAP) + 1, -1, 1],
      [LEAP.until - 3, 1, 1],
    ],
    leftArm: [
      [8, 6],
      [middle(HOP), 66],
      [34, -4],
      [LEAP.from + 8, 136],
      [LEAP.until, 112],
      [LEAP.until + 5, 50],
      [LEAP.until + 13, 138],
      [88, 124],
      [96, 138],
      [104, 128],
      [116, 18],
      [122, 22],
    ],
    rightArm: [
      [8, -6],
      [middle(HOP), -50],
      [34, 4],
      [LEAP.from + 8, -92],
      [LEAP.until, -80],
      [LEAP.until + 5, -36],
      [LEAP.until + 13, -100],
      [88, -90],
      [96, -100],
      [104, -92],
      [116, -18],
      [122, -22],
    ],
    leftShoulder: [
      [34, 0, 0],
      [LEAP.from + 8, -6, -5],
      [LEAP.until + 5, 0, 0],
      [LEAP.until + 13, -6, -5],
      [104, -6, -5],
      [116, 0, 0],
    ],
    rightShoulder: [
      [34, 0, 0],
      [LEAP.from + 8, 4, -3],
      [LEAP.until + 5, 0, 0],
      [LEAP.until + 13, 4, -3],
      [104, 4, -3],
      [116, 0, 0],
    ],
    leftLeg: [
      [LEAP.from, 0],
      [middle(LEAP), 16],
      [LEAP.until, 0],
    ],
    rightLeg: [
      [LEAP.from, 0],
      [middle(LEAP), -16],
      [LEAP.until, 0],
    ],
    bow: [
      [8, 0, 4],
      [middle(HOP), 0, 0],
      [34, 0, 6],
      [LEAP.from + 3, 0, -2],
      [LEAP.until, 0, 0],
      [LEAP.until + 5, 0, 5],
      [LEAP.until + 12, 0, 0],
    ],
    nod: [
      [LEAP.until + 5, 0],
      [LEAP.until + 13, -5],
      [88, 5],
      [98, -4],
      [112, 0],
    ],
    // Ears follow late: down on the way up, up on the way down.
    leftEar: [
      [8, 4],
      [16, -18],
      [24, 7],
      [30, -14],
      [35, 3],
      [46, -26],
      [58, 4],
      [65, 12],
      [72, -24],
      [78, 6],
      [84, -7],
      [92, 2],
      [112, 0],
    ],
    rightEar: [
      [8, -4],
      [16, 18],
      [24, -7],
      [30, 14],
      [35, -3],
      [46, 26],
      [58, -4],
      [65, -12],
      [72, 24],
      [78, -6],
      [84, 7],
      [92, -2],
      [112, 0],
    ],
    tail: [
      [76, 0],
      [80, 10],
      [84, -8],
      [88, 10],
      [92, -8],
      [96, 0],
    ],
    laugh: laughing(LEAP.from + 2, 108),
    lids: blink(118),
  },
};

/** The moves one after the other, each starting from the resting pose. */
export function joined(moves: Move[]): Partial<Record<Track, Keys>> {
  const tracks: Partial<Record<Track, Keys>> = {};
  const names = Object.keys(rest) as Track[];
  for (const name of names.filter(each => moves.some(move => move.tracks[each]))) {
    const keys: Keys = [[0, ...rest[name]]];
    let start = 0;
    for (const {frames, tracks: moved} of moves) {
      for (const [frame, ...value] of moved[name] ?? []) if (frame > 0) keys.push([start + frame, ...value]);
      start += frames;
      keys.push([start, ...rest[name]]);
    }
    tracks[name] = keys;
  }
  return tracks;
}
