import {mapValues} from 'es-toolkit';

export type Point = [x: number, y: number];
type Easing = 'soft' | 'rise' | 'fall' | 'pop' | 'even';
type Eased<Value> = {value: Value; easing: Easing};
/** Values by frame. A plain one eases softly into the next; the four functions below give it another easing. */
export type Keys<Value = number> = Record<number, Value | Eased<Value>>;

const eased =
  (easing: Easing) =>
  <Value extends number | Point>(value: Value): Eased<Value> => ({value, easing});
/** Starts fast. */
export const rise = eased('rise');
/** Ends fast. */
export const fall = eased('fall');
/** Overshoots. */
export const pop = eased('pop');
export const even = eased('even');

const isEased = <Value>(key: Value | Eased<Value>): key is Eased<Value> =>
  typeof key === 'object' && key !== null && 'easing' in key;
const withEasing = <Value>(key: Value | Eased<Value>): Eased<Value> =>
  isEased(key) ? key : {value: key, easing: 'soft'};

/** Other values with the same frames and easings. */
export const mapKeyed = <From, To>(keys: Keys<From>, change: (value: From) => To): Keys<To> =>
  mapValues(keys, key => {
    const {value, easing} = withEasing(key);
    return {value: change(value), easing};
  });

export const inOrder = <Value>(keys: Keys<Value>) =>
  Object.entries(keys)
    .map(([frame, key]) => ({frame: Number(frame), ...withEasing(key)}))
    .sort((a, b) => a.frame - b.frame);

export type Moves = {
  /** Degrees clockwise, less than 180 from key to key. */
  turn?: Keys;
  /** Offset from the bone's place; y points down. */
  move?: Keys<Point>;
  /** Scale; 1 is the full size. */
  size?: Keys<number | Point>;
};
export type Clip = {
  frames: number;
  bones: Record<string, Moves>;
  /** By slot: the picture that it shows from a frame on. */
  shows?: Record<string, Record<number, string | null>>;
  /** By slot: opacity from 0 to 1. */
  seen?: Record<string, Keys>;
};
