import React, {useId} from 'react';
import {processColor, StyleSheet, View, type ViewProps} from 'react-native';
import Svg, {Defs, LinearGradient as Colours, Rect, Stop} from 'react-native-svg';

export type GradientColours = {
  colors?: string[];
  /** Where each colour stands, from 0 to 1; without them at equal distances. */
  locations?: number[];
};

/** On a phone a stop takes no notice of its colour's own opacity. */
function paint(color: string) {
  const argb = Number(processColor(color));
  return {stopColor: `#${(argb & 0xffffff).toString(16).padStart(6, '0')}`, stopOpacity: (argb >>> 24) / 255};
}

/** A view whose ground goes from colour to colour, from top to bottom. Round corners need `overflow: 'hidden'`. */
export function LinearGradient({colors = [], locations, children, ...rest}: ViewProps & GradientColours) {
  const id = useId();
  return (
    <View {...rest}>
      <Svg style={styles.ground} width="100%" height="100%">
        <Defs>
          <Colours id={id} x1={0} y1={0} x2={0} y2={1}>
            {colors.map((color, i) => (
              <Stop key={i} offset={locations?.[i] ?? i / (colors.length - 1 || 1)} {...paint(color)} />
            ))}
          </Colours>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
});
