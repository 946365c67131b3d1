import React, {type ReactNode} from 'react';
import {TouchableOpacity, type AccessibilityRole, type StyleProp, type ViewStyle} from 'react-native';
import Reanimated, {useAnimatedStyle, useSharedValue, withSpring} from 'react-native-reanimated';
import {pressHandler, type ReportedPress} from './pressHandler';

const AnimatedTouchable = Reanimated.createAnimatedComponent(TouchableOpacity);

type Props = ReportedPress & {
  /** 0 counts as missing, also for `activeOpacity`. */
  activeScale?: number;
  activeOpacity?: number;
  accessibilityRole?: AccessibilityRole;
  accessibilityLabel?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A button, unless `accessibilityRole` is set. Springs to a smaller size while pressed, without re-rendering. */
export function TouchableScaleGesture({activeScale, activeOpacity, style, sensorsdataparams, onPress, ...rest}: Props) {
  const scale = useSharedValue(1);
  const scaled = useAnimatedStyle(() => ({transform: [{scale: scale.value}]}));
  const springTo = (target: number) => () => {
    scale.value = withSpring(target);
  };
  return (
    <AnimatedTouchable
      accessibilityRole="button"
      {...rest}
      activeOpacity={activeOpacity || 1}
      style={[style, scaled]}
      onPress={pressHandler({sensorsdataparams, onPress})}
      onPressIn={springTo(activeScale || 0.9)}
      onPressOut={springTo(1)}
    />
  );
}
export default TouchableScaleGesture;
