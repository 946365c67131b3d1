import React from 'react';
import type {ViewProps, ViewStyle} from 'react-native';
import Reanimated, {css, useReducedMotion, type CSSAnimationProperties} from 'react-native-reanimated';
import {useIsInFront} from '#/hooks/useIsInFront';

/** `at` is from 0 to 1; frames without it are evenly spaced. */
export type Keyframe = Pick<ViewStyle, 'opacity' | 'transform'> & {at?: number};

/** Moves a view between its position and `depth` points below it. */
export const bob = (depth: number): Keyframe[] => [0, depth].map(translateY => ({transform: [{translateY}]}));
/** Fades in while it grows from this scale. */
export const growIn = (scale: number): Keyframe[] => [
  {opacity: 0, transform: [{scale}]},
  {opacity: 1, transform: [{scale: 1}]},
];

type Props = ViewProps & {
  frames: Keyframe[];
  /** Duration of one run through the frames, in ms. */
  duration: number;
  delay?: number;
  /** "alternate" plays every other run backwards. */
  loop?: boolean | 'alternate';
  isPaused?: boolean;
  /** From each frame to the next. */
  easing?: CSSAnimationProperties['animationTimingFunction'];
};

type Step = readonly [at: string, look: Omit<Keyframe, 'at'>];
const rules = new Map<string, ReturnType<typeof css.keyframes>>();

/** Equal animations share a rule, because each new one costs time. */
function ruleOf(steps: Step[]) {
  const key = JSON.stringify(steps);
  const rule = rules.get(key) ?? css.keyframes<ViewStyle>(Object.fromEntries(steps));
  rules.set(key, rule);
  return rule;
}

/**
 * Animates its content without script work per frame. Equal frames don't restart the animation. A loop pauses while its
 * screen is covered. With reduced motion a loop stays still, and a single run shows its last frame.
 */
export function Keyframes(props: Props) {
  const {frames, duration, delay = 0, loop = false, isPaused = false, easing = 'ease-in-out', style, ...rest} = props;
  const isStill = useReducedMotion();
  const isInFront = useIsInFront();
  const steps = frames.map(({at, ...look}, i) => [`${100 * (at ?? i / (frames.length - 1))}%`, look] as const);
  const animation: CSSAnimationProperties = {
    animationName: ruleOf(steps),
    animationDuration: duration,
    animationDelay: delay,
    animationTimingFunction: easing,
    animationIterationCount: loop ? 'infinite' : 1,
    animationDirection: loop === 'alternate' ? 'alternate' : 'normal',
    animationFillMode: 'both',
    animationPlayState: isPaused || (loop && !isInFront) ? 'paused' : 'running',
  };
  return <Reanimated.View {...rest} style={[style, isStill ? steps.at(loop ? 0 : -1)?.[1] : animation]} />;
}
