import React, {type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import Svg, {G, Path} from 'react-native-svg';
import {wedgesOf, type PieSegment} from './wedges';

/** Around the pie. */
const MARGIN = 30;

type Props = {
  /** In drawing order, clockwise from the top. */
  data: readonly PieSegment[];
  /** In points, like `innerRadius`, which defaults to half of it. */
  radius?: number;
  /** Leaves a hole in the middle. A label does so too. */
  donut?: boolean;
  innerRadius?: number;
  centerLabelComponent?: () => ReactNode;
};

/** Shows nothing at all while all values are 0. */
export function PieChart({data, radius, donut = false, innerRadius, centerLabelComponent}: Props) {
  const outer = radius || 120;
  const inner = innerRadius || outer / 2;
  const wedges = wedgesOf(data, outer);
  if (!wedges.length) return null;
  const side = 2 * (outer + MARGIN);
  const disc = {width: 2 * inner, height: 2 * inner, borderRadius: inner};
  return (
    <View style={[styles.chart, {width: side, height: side}]}>
      <Svg width={side} height={side} style={styles.surface}>
        <G transform={`translate(${side / 2} ${side / 2}) rotate(-90)`}>
          {wedges.map(({path, fill}, i) => (
            <Path key={i} d={path} fill={fill} />
          ))}
        </G>
      </Svg>
      {(donut || centerLabelComponent) && <View style={[styles.disc, disc]}>{centerLabelComponent?.()}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  chart: {alignItems: 'center', justifyContent: 'center'},
  surface: {position: 'absolute'},
  disc: {alignItems: 'center', justifyContent: 'center', backgroundColor: 'white'},
});
