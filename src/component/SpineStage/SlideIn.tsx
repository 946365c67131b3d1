import React, {useEffect} from 'react';
import type {ViewProps} from 'react-native';
import Reanimated, {Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming} from 'react-native-reanimated';
import {useDimensions} from '#/common/ScreenUtils';

/** In ms: the delay after mounting, the slide onto the screen, and the slide off it. */
export const Slide = {start: 100, in: 1000, out: 500};

type Props = ViewProps & {
  /** How long it waits beyond the right edge after `Slide.start`, in ms. */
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
