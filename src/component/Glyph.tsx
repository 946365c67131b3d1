/*
 * Draws an icon from path data on a 24 × 24 grid, the solid part first and the lines over it.
 */
import type {StyleProp, ViewStyle} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import {glyphs, PEN, ROUNDING, type GlyphName} from '#/resource/glyphs';

type Props = {name: GlyphName; size: number; color: string; style?: StyleProp<ViewStyle>};

/** A simple icon in one colour. */
export function Glyph({name, size, color, style}: Props) {
  const {line, solid} = glyphs[name];
  // Shared by both parts. The solid shape is stroked in its own colour too, which rounds its
  // corners. Stroke widths are in grid units and grow with the size.
  const pen = {stroke: color, strokeLinecap: 'round', strokeLinejoin: 'round'} as const;
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" style={style}>
      {solid && <Path d={solid} fill={color} strokeWidth={ROUNDING} {...pen} />}
      {line && <Path d={line} fill="none" strokeWidth={PEN} {...pen} />}
    </Svg>
  );
}
