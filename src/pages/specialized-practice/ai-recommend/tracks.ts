import {mapValues} from 'es-toolkit';
import {
  cancelAnimation,
  Easing,
  makeMutable,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';

/** Height of the card in animation units. A curtain that has moved by it is out of view. */
export const HEIGHT = 120;
/** How far the module's words slide in. */
export const TITLE_WAY = 24;

/** Target value, duration and delay, in ms. */
type Move = readonly [to: number, duration: number, wait?: number];
interface Track {
  start: number;
  /** Moves during the request. */
  scan?: Move[];
  /** Moves once the module is known. After 500 ms the curtains are closed, and the pictures behind them change. */
  reveal?: Move[];
}

const choreography = {
  /** Opacity of all that belongs to the search. */
  search: {start: 0, reveal: [[0, 500]]},
  /** Turns of the ring; repeated separately. */
  ring: {start: 0},
  lens: {start: 0, scan: [[1, 1000]]},
  rays: {start: 0, scan: [[1, 1000]]},
  sign1: {start: 0, scan: [[200, 3000]]},
  sign2: {start: 0, scan: [[-100, 3000]]},
  sign3: {start: 0, scan: [[100, 3000]]},
  sign4: {start: 0, scan: [[-100, 3000]]},
  sign5: {start: 0, scan: [[-100, 3000]]},
  beam: {start: 1, reveal: [[0, 0, 500]]},
  signs: {start: 1, reveal: [[0, 500]]},
  leftCurtain: {start: HEIGHT, reveal: [[-HEIGHT, 1000]]},
  rightCurtain: {start: HEIGHT, reveal: [[-HEIGHT, 1000]]},
  caption: {start: 1, reveal: [[0, 500]]},
  module: {start: 0, reveal: [[1, 0, 500]]},
  flash: {
    start: 0,
    reveal: [
      [1, 0, 500],
      [0, 500],
    ],
  },
  title: {start: 0, reveal: [[TITLE_WAY, 500, 500]]},
} satisfies Record<string, Track>;

export type TrackName = keyof typeof choreography;
export type Tracks = Record<TrackName, SharedValue<number>>;

const entries = Object.entries(choreography) as [TrackName, Track][];
const ROUND = 1500;

export const makeTracks = (): Tracks => mapValues(choreography, ({start}) => makeMutable<number>(start));

const linear = (to: number, duration: number) => withTiming(to, {duration, easing: Easing.linear});

function play(tracks: Tracks, phase: 'scan' | 'reveal') {
  for (const [name, track] of entries) {
    const moves = track[phase]?.map(([to, duration, wait = 0]) => withDelay(wait, linear(to, duration)));
    if (moves) tracks[name].set(withSequence(...moves));
  }
}

export function resetAnimation(tracks: Tracks) {
  for (const [name, {start}] of entries) {
    cancelAnimation(tracks[name]);
    tracks[name].set(start);
  }
}
export function updateAnimationBeforeNetwork(tracks: Tracks) {
  tracks.search.set(1);
  tracks.ring.set(0);
  tracks.ring.set(withRepeat(linear(1, ROUND), -1));
  play(tracks, 'scan');
}
export function updateAnimationAfterNetwork(tracks: Tracks) {
  cancelAnimation(tracks.ring);
  play(tracks, 'reveal');
}
