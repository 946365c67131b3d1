import React from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';
import {range} from 'es-toolkit';
import {scaleSize} from '#/common/ScreenUtils';

type Props = {
  count: number;
  index: number;
  /** The function that scales its lengths. */
  scale?: (length: number) => number;
  /** Colour of the questions that are still to come. */
  aheadColor?: string;
  style?: StyleProp<ViewStyle>;
};

/** One segment per question, in a row in the middle of the screen. */
export function Progress({count, index, scale = scaleSize, aheadColor = 'rgba(0, 0, 0, 0.1)', style}: Props) {
  const segment = {width: scale(30), height: scale(3), borderRadius: scale(2)};
  return (
    <View
      accessibilityRole="progressbar"
      aria-valuemin={0}
      aria-valuemax={count}
      aria-valuenow={index + 1}
      style={[{position: 'absolute', alignSelf: 'center', flexDirection: 'row', gap: scale(5)}, style]}
    >
      {range(count).map(place => (
        <View key={place} style={[segment, {backgroundColor: place <= index ? '#1dc18c' : aheadColor}]} />
      ))}
    </View>
  );
}
