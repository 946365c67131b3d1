import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useDimensions, useHdMode} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {pictures} from '#/resource/generated';
import type {GlyphName} from '#/resource/glyphs';

/** `x` from -1 to 1 between the edges and `y` from 0 to 1: beside the column of answers, below the headings. */
const signs: {name: GlyphName; color: string; x: number; y: number; size: number}[] = [
  {name: 'plus', color: colors.pink, x: -0.85, y: 0.42, size: 22},
  {name: 'star', color: colors.yellow, x: 0.87, y: 0.37, size: 22},
  {name: 'ring', color: colors.blue, x: -0.89, y: 0.57, size: 16},
  {name: 'heart', color: colors.teal, x: 0.88, y: 0.54, size: 17},
  {name: 'star', color: colors.yellow, x: -0.83, y: 0.7, size: 15},
  {name: 'play', color: colors.lilac, x: 0.86, y: 0.71, size: 20},
];

const floating: Keyframe[] = [
  {transform: [{translateY: 4}, {rotate: '-12deg'}]},
  {transform: [{translateY: -4}, {rotate: '12deg'}]},
];
const drifting: Keyframe[] = [{transform: [{translateX: -8}]}, {transform: [{translateX: 8}]}];

/** At the lower edge of the screen. */
export function GuideHills() {
  const {width} = useDimensions();
  const hills = useHdMode() ? pictures.novice_meadow_hd : pictures.novice_meadow;
  return <Image source={hills.source} style={[styles.hills, {width, height: (width * hills.height) / hills.width}]} />;
}

/** The background of the questions, which stays in place while the pages slide. */
export function GuideScene() {
  const {width, height} = useDimensions();
  const isHd = useHdMode();
  const cloud = pictures.novice_cloud;
  const clouds = isHd
    ? [
        {x: 0.12, y: 0.16, size: 1.9},
        {x: 0.77, y: 0.09, size: 2.3},
      ]
    : [{x: 0.79, y: 0.05, size: 0.8}];
  return (
    <View aria-hidden style={styles.meadow}>
      <GuideHills />
      {clouds.map(({x, y, size}, place) => (
        <Keyframes
          key={place}
          frames={drifting}
          duration={5000 + 1500 * place}
          loop="alternate"
          style={[styles.thing, {left: x * width, top: y * height}]}
        >
          <Image
            source={cloud.source}
            style={{width: scaleSize(cloud.width * size), height: scaleSize(cloud.height * size)}}
          />
        </Keyframes>
      ))}
      {signs.map(({name, color, x, y, size}, place) => {
        const side = scaleSize(size, 1.8 * size);
        const [across, down] = isHd ? [x * (0.6 + 0.06 * place), 0.8 * y - 0.03] : [x, y];
        return (
          <Keyframes
            key={place}
            frames={floating}
            duration={2200 + 330 * place}
            loop="alternate"
            style={[styles.thing, styles.pale, {left: ((1 + across) * width - side) / 2, top: down * height}]}
          >
            <Glyph name={name} size={side} color={color} />
          </Keyframes>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  meadow: {position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none'},
  hills: {position: 'absolute', bottom: 0},
  thing: {position: 'absolute'},
  pale: {opacity: 0.45},
});
