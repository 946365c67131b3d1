import React, {memo, type ComponentProps} from 'react';
import Reanimated, {useReducedMotion} from 'react-native-reanimated';
import {AnimatedTouchableScale} from './TouchableScale';

/** A touchable that pulses. */
export const ScaleAnimationContainer = memo(function ScaleAnimationContainer({
  animating = true,
  style,
  ...rest
}: ComponentProps<typeof AnimatedTouchableScale> & {animating?: boolean}) {
  const isStill = useReducedMotion();
  return <AnimatedTouchableScale {...rest} style={[style, animating && !isStill && pulse]} />;
});

const pulse = {
  animationName: {from: {transform: [{scale: 1}]}, to: {transform: [{scale: 1.05}]}},
  animationDuration: 500,
  animationTimingFunction: 'linear',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
} as const;

/** A long list whose scroll handler can run on the UI thread. */
export const AnimatedFastList = Reanimated.FlatList;
