// What the greeting's clips are put together from. Times are frames, 30 a second.
import {range} from 'es-toolkit';
import {fall, mapKeyed, pop, rise, type Clip, type Keys, type Moves, type Point} from '../spine/keys';

/** Number of slots for stars, hearts and notes, and the point from which their positions are measured. */
export const BITS = 8;
export const MIDDLE: Point = [60, 90];
export type Bit = 'star' | 'spark' | 'love' | 'yellow_note' | 'green_note' | 'pink_note';
/** The turn of an arm at rest. */
export const HANGING = 22;

/** Back and forth between two values, a key every `step` frames. */
export const swing = <Value>(from: number, until: number, step: number, a: Value, b: Value): Keys<Value> =>
  Object.fromEntries(range(Math.floor((until - from) / step) + 1).map(i => [from + i * step, i % 2 ? b : a]));

const scaled = (keys: Keys, factor: number) => mapKeyed(keys, turn => turn * factor);

/** Turns outwards from hanging straight down. A raised arm stretches, so that its hand shows beside the head. */
export function arms(left: Keys, right: Keys = left) {
  const moves = (keys: Keys, side: number): Moves => ({
    turn: scaled(keys, side),
    size: mapKeyed(keys, (turn): Point => [1, turn > 90 ? 1.3 : 1]),
    move: mapKeyed(keys, (turn): Point => (turn > 90 ? [-4 * side, 4] : [0, 0])),
  });
  return {leftArm: moves(left, 1), rightArm: moves(right, -1)};
}

/** Turns outwards. */
export const legs = (left: Keys, right: Keys = left) => ({leftLeg: {turn: left}, rightLeg: {turn: scaled(right, -1)}});

/** Turns the ears outwards, by the part `give` of the angles. */
export const ears = (give: number, left: Keys, right: Keys = left) => ({
  leftEar: {turn: scaled(left, -give)},
  rightEar: {turn: scaled(right, give)},
});

export const wag = (until: number, step: number) => ({
  tail: {turn: {0: 0, ...swing(step, until - step, step, -10, 8), [until]: 0}},
});

/** `off` and `land` are frames; `to` is how far to the right of its place the friend lands. */
type Leap = {off: number; land: number; height: number; to?: number};

/** Crouch, stretch, flight and landing of each leap. The shadow, the cloud and the ears follow. */
export function leaps(give: number, list: Leap[]) {
  const move: Keys<Point> = {};
  const size: Keys<number | Point> = {[Math.max(0, list[0]!.off - 7)]: 1};
  const shadow: Keys = {};
  const dip: Keys<Point> = {};
  const flop: Keys = {0: 0};
  list.forEach(({off, land, height, to = 0}, i) => {
    const from = list[i - 1]?.to ?? 0;
    const top = (off + land) / 2;
    const force = Math.min(0.2, 0.05 + height / 300);
    const squashed: Point = [1 + force, 1 - force];
    Object.assign(move, {[off]: rise([from, 0]), [top]: fall([(from + to) / 2, -height]), [land]: [to, 0]});
    Object.assign(size, {[off - 1]: rise(squashed), [off + 2]: [1 - force / 2, 1 + force / 2]});
    Object.assign(size, {[land - 1]: rise(1), [land + 1]: squashed});
    Object.assign(shadow, {[off]: rise(1), [top]: fall(1 - height / 110), [land]: 1});
    Object.assign(dip, {[land]: rise([0, 0]), [land + 2]: [0, force * 24], [land + 7]: [0, 0]});
    Object.assign(flop, {[off + 2]: force * 110, [land - 1]: -force * 50, [land + 2]: force * 150});
  });
  const end = list.at(-1)!.land;
  return {
    hop: {move, size: {...size, [end + 5]: [0.98, 1.03] satisfies Point, [end + 9]: 1}},
    shadow: {move: mapKeyed(move, ([x]): Point => [x, 0]), size: shadow},
    cloud: {move: dip},
    ...ears(give, {...flop, [end + 7]: -5, [end + 12]: 0}),
  };
}

const SYLLABLES = ['laugh', 'oh', 'laugh', 'smile'];
/** The mouth moves for a spoken line, and then stays as `after`. */
export const talk = (from: number, until: number, after = 'laugh') => ({
  ...Object.fromEntries(range(from, until, 3).map((frame, i) => [frame, SYLLABLES[i % SYLLABLES.length]!])),
  [until]: after,
});
export const blink = (frame: number) => ({[frame]: 'shut', [frame + 3]: 'open'});

type Flight = {bit: Bit; at: number; lasts: number; from: Point; to: Point; size: number};

/** Adds small things that pop up, fly and fade. */
export function withFlights(flights: Flight[], clip: Clip): Clip {
  const {bones, shows, seen} = {bones: {...clip.bones}, shows: {...clip.shows}, seen: {...clip.seen}};
  flights.forEach(({bit, at, lasts, from, to, size}, i) => {
    const end = at + lasts;
    const lean = i % 2 ? 18 : -18;
    bones[`bit${i}`] = {
      move: {[at]: rise(from), [end]: to},
      size: {[at]: pop(0), [at + 8]: size},
      turn: {[at]: -lean, [end]: lean},
    };
    shows[`bit${i}`] = {[at]: bit, [end]: null};
    seen[`bit${i}`] = {[end - 7]: 1, [end]: 0};
  });
  return {...clip, bones, shows, seen};
}

/** Stars and sparks that fly apart from one point. */
export const firework = (at: number, [x, y]: Point, reach: number) =>
  range(BITS).map((i): Flight => {
    const angle = ((i + 0.5) / BITS) * 2 * Math.PI;
    const away = (part: number): Point => [x + Math.cos(angle) * reach * part, y + Math.sin(angle) * reach * part];
    return {bit: i % 2 ? 'spark' : 'star', at, lasts: 22, from: away(0.55), to: away(1), size: i % 4 ? 0.9 : 1.25};
  });

/** Things that rise on both sides in turn, one every `every` frames. */
export const fountain = (bits: Bit[], first: number, every: number) =>
  range(BITS).map((i): Flight => {
    const side = i % 2 ? 1 : -1;
    return {
      bit: bits[i % bits.length]!,
      at: first + i * every,
      lasts: 26,
      from: [side * 60, 30],
      to: [side * (78 + ((i * 11) % 34)), -35 - ((i * 23) % 50)],
      size: i % 3 ? 1 : 1.35,
    };
  });
