import React, {memo, useEffect, useState} from 'react';
import {StyleSheet, TouchableOpacity, View, type ColorValue, type TouchableOpacityProps} from 'react-native';
import Reanimated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scaleSize_portrait} from '#/common/ScreenUtils';

type Props = TouchableOpacityProps & {
  /** Colour of the base, and how far the face is raised above it. */
  background: {backgroundColor?: ColorValue; translateY?: number};
};

/** A raised button with any content. `style` sets its size, corners and face colour. */
export const ZIndexedButton = memo(function ZIndexedButton({
  style,
  background: {backgroundColor = 'transparent', translateY: lift = scaleSize_portrait(3)},
  onPress,
  children,
  ...rest
}: Props) {
  const [isPressed, setPressed] = useState(false);
  const offset = useSharedValue(0);
  useEffect(() => {
    offset.value = isPressed ? -lift : 0;
    offset.value = withTiming(isPressed ? 0 : -lift, {duration: 100});
  }, [isPressed, lift, offset]);
  const lifted = useAnimatedStyle(() => ({transform: [{translateY: offset.value}]}));
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={1}
      disabled={!onPress}
      onPress={onPress}
      onPressIn={() => setPressed(true)}
      onPressOut={() => setPressed(false)}
      {...rest}
      style={[style, {backgroundColor: 'transparent'}]}
    >
      <View style={[style, layer, {backgroundColor}]} />
      <Reanimated.View style={[style, layer, lifted]}>{children}</Reanimated.View>
    </TouchableOpacity>
  );
});
export default ZIndexedButton;

/**
 * Both layers fill the touchable, so that the style's position and margins apply only once. A plain object, because in
 * a browser an inline `margin: 8` would override a created style.
 */
const layer = {
  ...StyleSheet.absoluteFill,
  width: '100%',
  height: '100%',
  marginTop: 0,
  marginRight: 0,
  marginBottom: 0,
  marginLeft: 0,
  paddingTop: 0,
  paddingRight: 0,
  paddingBottom: 0,
  paddingLeft: 0,
} as const;
