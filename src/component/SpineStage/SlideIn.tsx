import React, {useEffect} from 'react';
import type {ViewProps} from 'react-native';
import Reanimated, {Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming} from 'react-native-reanimated';
import {useDimensions} from '#/common/ScreenUtils';

/** In ms: from the mounting to the start of all motion, the way in, and the way out. */
export const Slide = {start: 100, in: 1000, out: 500};

type Props = ViewProps & {
  /** How long it waits beyond the right edge, in ms after the start. */
  hold: number;
  isLeaving?: boolean;
};

/** Swings in from the right and leaves to the left. With reduced motion it jumps. */
export function SlideIn({hold, isLeaving = false, style, ...rest}: Props) {
  const {width} = useDimensions();
  /** In screen widths. */
  const offset = useSharedValue(1);
  useEffect(() => {
    offset.value = isLeaving
      ? withTiming(-1, {duration: Slide.out, easing: Easing.linear})
      : withDelay(Slide.start + hold, withTiming(0, {duration: Slide.in, easing: Easing.elastic(1)}));
  }, [offset, hold, isLeaving]);
  const moved = useAnimatedStyle(() => ({transform: [{translateX: offset.value * width}]}));
  return <Reanimated.View {...rest} style={[style, moved]} />;
}
