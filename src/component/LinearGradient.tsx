import React, {useId} from 'react';
import {processColor, StyleSheet, View, type ViewProps} from 'react-native';
import Svg, {Defs, LinearGradient as Colours, Rect, Stop} from 'react-native-svg';

export type GradientColours = {
  colors?: string[];
  /** Position of each colour, from 0 to 1; by default evenly spaced. */
  locations?: number[];
};

/** In fractions of the view's width and height. */
type Point = {x: number; y: number};
type Props = ViewProps & GradientColours & {start?: Point; end?: Point};

const TOP: Point = {x: 0.5, y: 0};
const BOTTOM: Point = {x: 0.5, y: 1};

/** On a phone a gradient stop ignores the opacity of its colour, so it is set separately. */
function paint(color: string) {
  const argb = Number(processColor(color));
  return {stopColor: `#${(argb & 0xffffff).toString(16).padStart(6, '0')}`, stopOpacity: (argb >>> 24) / 255};
}

/** A view with a gradient background, by default from top to bottom. Round corners need `overflow: 'hidden'`. */
export function LinearGradient({colors = [], locations, start = TOP, end = BOTTOM, children, ...rest}: Props) {
  const id = useId();
  return (
    <View {...rest}>
      <Svg style={styles.ground} width="100%" height="100%">
        <Defs>
          <Colours id={id} x1={start.x} y1={start.y} x2={end.x} y2={end.y}>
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
