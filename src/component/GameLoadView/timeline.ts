import {withDelay, withTiming} from 'react-native-reanimated';
import {scaleSize_portrait} from '#/common/ScreenUtils';

/** The time unit of the step animations, in ms. */
export const ANIMATION_DURATION = 500;

/** Lengths in points. */
export const gameLoadingOffset = () => ({
  backgroundColor: 'white',
  dotWidth: scaleSize_portrait(12),
  dotWithTitleWidth: scaleSize_portrait(100),
  dotWithTitleHeight: scaleSize_portrait(30),
  shortLineWidth: scaleSize_portrait(20),
  /** Length of the lines on both sides of the current dot. */
  longLineWidth: 3 * scaleSize_portrait(20),
});
type Lengths = ReturnType<typeof gameLoadingOffset>;

/** A wait and a length, both in units of `ANIMATION_DURATION`. */
type Span = readonly [wait: number, length: number];

/**
 * Delay and duration of each animation, counted from the moment in which a step becomes the current one. `opening` is
 * for the first step of a newly opened page, `past` for dots that are not the current one.
 */
export const timeline = {
  row: {opening: [0, 1], next: [1, 1]},
  pill: {opening: [1, 1], next: [2, 1], past: [0, 1]},
  fill: {opening: [2, 1], next: [2, 1], past: [0, 1]},
  label: {opening: [2.7, 0.3], next: [2.7, 0.3], past: [0, 0.5]},
  /** `delayed` for the first step, and when the game continues with another section or stage. */
  picture: {delayed: [1.5, 1], quick: [0, 1]},
  /** The picture's box in a delayed entrance; `grow` counts from the end of `shrink`. */
  box: {shrink: [0.5, 0.5], grow: [0.5, 1]},
} as const satisfies Record<string, Record<string, Span>>;
/** When the label and picture of the new step replace those of the previous one. */
export const SWITCH_AT = 2;

/** The timeline to use when the step with this index becomes the current one. */
export function runOf(index: number, isChangedGameKey: boolean) {
  'worklet';
  return index === 0 && !isChangedGameKey ? 'opening' : 'next';
}

export function move(to: number, [wait, length]: Span) {
  'worklet';
  return withDelay(wait * ANIMATION_DURATION, withTiming(to, {duration: length * ANIMATION_DURATION}));
}

/** Left edge of the row that centres the current dot. */
export function rowOffset(current: number, width: number, {dotWidth, shortLineWidth, longLineWidth}: Lengths) {
  'worklet';
  const lines = Math.min(current, 1) * longLineWidth + Math.max(current - 1, 0) * shortLineWidth;
  return width / 2 - dotWidth / 2 - lines - current * dotWidth;
}
/** Width of the line between the dots `index` and `index` + 1. */
export function lineWidth(index: number, current: number, {shortLineWidth, longLineWidth}: Lengths) {
  'worklet';
  return index === current || index === current - 1 ? longLineWidth : shortLineWidth;
}
