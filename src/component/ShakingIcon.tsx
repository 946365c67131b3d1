/*
 * Rocks its children to and fro while `isActive` is set, with a rest between the shakes. An effect
 * puts the animation into a shared angle, and the animated style turns that angle into a rotation
 * without re-rendering.
 */
import React, {memo, useEffect, type ReactNode} from 'react';
import {StyleSheet, type StyleProp, type ViewStyle} from 'react-native';
import Reanimated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

type Props = {
  isActive?: boolean;
  /**
   * The turn to either side: 20 swings from -20 to 20 degrees.
   */
  shakeAngleDeg?: number;
  /** Time from one side to the other. */
  shakeDurationMs?: number;
  /** Pause after each shake. */
  pauseDurationMs?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Shakes its content in short bursts. */
export const ShakingIcon = memo(function ShakingIcon({
  isActive = false,
  shakeAngleDeg = 20,
  shakeDurationMs = 80,
  pauseDurationMs = 1000,
  style,
  children,
}: Props) {
  const angle = useSharedValue(0);
  useEffect(() => {
    // The first and last moves cover half the way from side to side, so they take half the time.
    // By default a round lasts 40 + 80 + 40 ms plus the pause of 1000 ms.
    const half = {duration: shakeDurationMs / 2};
    // The count of -1 repeats without end. A new assignment replaces the running animation, so
    // switching off turns the content upright from whatever angle it has.
    angle.value = isActive
      ? withRepeat(
          withSequence(
            withTiming(-shakeAngleDeg, half),
            withTiming(shakeAngleDeg, {duration: shakeDurationMs}),
            withTiming(0, half),
            withDelay(pauseDurationMs, withTiming(0, {duration: 0})),
          ),
          -1,
        )
      : withTiming(0);
  }, [angle, isActive, shakeAngleDeg, shakeDurationMs, pauseDurationMs]);
  const turned = useAnimatedStyle(() => ({transform: [{rotate: `${angle.value}deg`}]}));
  return <Reanimated.View style={[styles.box, turned, style]}>{children}</Reanimated.View>;
});
export default ShakingIcon;

const styles = StyleSheet.create({box: {alignItems: 'center', justifyContent: 'center'}});
