/*
 * Draws a ring as two SVG circles of the same geometry, the upper one dashed so that only the
 * filled part shows.
 */
import React from 'react';
import {clamp} from 'es-toolkit';
import type {ColorValue} from 'react-native';
import Svg, {Circle, type CircleProps} from 'react-native-svg';

type Props = {
  /** Percentage of the ring, from the top clockwise. */
  fill: number;
  size: number;
  /** Stroke width of the ring. */
  width: number;
  backgroundColor: ColorValue;
  tintColor: ColorValue;
  fillLineCap?: CircleProps['strokeLinecap'];
};

/** A progress ring with an empty centre. */
export function CircularProgress({fill, size, width, backgroundColor, tintColor, fillLineCap}: Props) {
  const middle = size / 2;
  // A stroke lies half on each side of its path: size 100 and width 10 give radius 45, so the
  // outer edge just reaches 50.
  const radius = (size - width) / 2;
  // The circumference. With radius 45 it is about 282.7, so a fill of 25 draws a dash of 70.7. The
  // gap is a full round, which keeps a second dash from appearing.
  const round = 2 * Math.PI * radius;
  const ring = {cx: middle, cy: middle, r: radius, fill: 'none', strokeWidth: width};
  return (
    <Svg width={size} height={size}>
      <Circle {...ring} stroke={backgroundColor} />
      {fill > 0 && (
        <Circle
          {...ring}
          stroke={tintColor}
          strokeLinecap={fillLineCap}
          strokeDasharray={[(round * clamp(fill, 0, 100)) / 100, round]}
          transform={`rotate(-90 ${middle} ${middle})`}
        />
      )}
    </Svg>
  );
}
export default CircularProgress;
