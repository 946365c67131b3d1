import React, {memo} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';
import Svg, {Line, Text} from 'react-native-svg';
import {appFont} from '#/common/appFont';

type Props = {
  numerator: string | number;
  denominator: string | number;
  fontSize?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
};

/** Numerator over a bar over denominator, both at the full size. */
export const Fraction = memo(function Fraction({numerator, denominator, fontSize = 20, color = '#000', style}: Props) {
  const margin = fontSize * 0.2;
  const thickness = fontSize * 0.1;
  const width = Math.max(`${numerator}`.length, `${denominator}`.length) * fontSize * 0.6 + 2 * margin;
  const height = 2 * fontSize + 2 * margin + thickness;
  const barY = fontSize + margin + thickness / 2;
  const digits = {x: width / 2, fontSize, fontFamily: appFont(), fill: color, textAnchor: 'middle'} as const;

  return (
    <View accessible accessibilityRole="image" accessibilityLabel={`${numerator}/${denominator}`} style={style}>
      <Svg width={width} height={height}>
        <Text {...digits} y={fontSize}>
          {numerator}
        </Text>
        <Line x1={margin} x2={width - margin} y1={barY} y2={barY} stroke={color} strokeWidth={thickness} />
        <Text {...digits} y={2 * fontSize + margin}>
          {denominator}
        </Text>
      </Svg>
    </View>
  );
});
