import React, {memo, useState, type ReactNode} from 'react';
import {
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
  type ColorValue,
  type StyleProp,
  type TextStyle,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native';
import {appFont} from '#/common/appFont';
import {isPad, scaleSize_portrait} from '#/common/ScreenUtils';

type Props = Pick<TouchableOpacityProps, 'disabled' | 'onPress'> & {
  /** Lengths are in points, already scaled. */
  width: number;
  /** Total height: the face and the strip of the base that shows below it. */
  height: number;
  /** How far the face is raised above its base, which is also how far it sinks when pressed. */
  offetY: number;
  foregroundColor?: ColorValue;
  backgroundColor?: ColorValue;
  text?: string;
  textStyle: StyleProp<TextStyle>;
  /** Used if `textStyle` has no colour. */
  textColor?: ColorValue;
  disabledTextColor?: ColorValue;
  /** Replaces the label. */
  customizeChildren?: ReactNode;
  /** For face and base. */
  style?: StyleProp<ViewStyle>;
};

/** A flat face over a darker base of the same shape. */
export const SolidButton = memo(function SolidButton({
  width,
  height,
  offetY,
  disabled = false,
  foregroundColor = disabled ? 'rgb(185, 201, 252)' : 'white',
  backgroundColor = disabled ? 'rgb(158, 179, 245)' : 'rgb(210,218,243)',
  text,
  textStyle,
  textColor,
  disabledTextColor = 'rgb(90, 111, 176)',
  customizeChildren,
  style,
  onPress,
}: Props) {
  const [isPressIn, setPressIn] = useState(false);
  const color = disabled ? disabledTextColor : (StyleSheet.flatten(textStyle)?.color ?? textColor);
  const shape = {width, height: height - offetY, borderRadius: isPad ? 20 : scaleSize_portrait(20)};
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={1}
      disabled={disabled}
      onPress={onPress}
      onPressIn={() => setPressIn(true)}
      onPressOut={() => setPressIn(false)}
    >
      <View style={[styles.layer, styles.base, shape, {bottom: -offetY, backgroundColor}, style]} />
      <View
        style={[
          styles.layer,
          shape,
          {backgroundColor: foregroundColor},
          style,
          isPressIn && {transform: [{translateY: offetY}]},
        ]}
      >
        {customizeChildren ?? (
          <Text allowFontScaling={false} style={[textStyle, styles.label, {fontFamily: appFont(), color}]}>
            {text}
          </Text>
        )}
      </View>
    </TouchableOpacity>
  );
});

const styles = StyleSheet.create({
  layer: {alignItems: 'center', justifyContent: 'center'},
  base: {position: 'absolute'},
  label: {width: '100%', textAlign: 'center', fontWeight: 'normal'},
});
