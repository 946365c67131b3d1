import React, {memo, useState, type Ref} from 'react';
import {Animated, TouchableOpacity, type TouchableOpacityProps, type View} from 'react-native';
import Reanimated from 'react-native-reanimated';
import {pressHandler, type ReportedPress} from './pressHandler';

export type TouchableScaleProps = Omit<TouchableOpacityProps, 'onPress'> &
  ReportedPress & {activeScale?: number; ref?: Ref<View>};

/** A button, unless `accessibilityRole` is set. Shrinks while pressed; the scale replaces any transform in `style`. */
export const TouchableScale = memo(function TouchableScale({
  activeScale = 0.99,
  activeOpacity = 1,
  style,
  sensorsdataparams,
  onPress,
  onPressIn,
  onPressOut,
  ...rest
}: TouchableScaleProps) {
  const [isPressed, setPressed] = useState(false);
  return (
    <TouchableOpacity
      accessibilityRole="button"
      {...rest}
      activeOpacity={activeOpacity}
      style={[style, {transform: [{scale: isPressed ? activeScale : 1}]}]}
      onPress={pressHandler({sensorsdataparams, onPress})}
      onPressIn={event => {
        setPressed(true);
        onPressIn?.(event);
      }}
      onPressOut={event => {
        setPressed(false);
        onPressOut?.(event);
      }}
    />
  );
});
export default TouchableScale;

/** Takes styles and layout animations of Reanimated. */
export const AnimatedTouchableScale = Reanimated.createAnimatedComponent(TouchableScale);
/** Takes React Native's own animated values. */
export const CoreAnimatedTouchableScale = Animated.createAnimatedComponent(TouchableScale);
