import React, {type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useDimensions} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {LinearGradient} from '#/component/LinearGradient';
import {pictures} from '#/resource/generated';
import {Drawing} from './Drawing';

const twinkle: Keyframe[] = [
  {opacity: 0.25, transform: [{scale: 0.7}]},
  {opacity: 0.9, transform: [{scale: 1}]},
];

/** `left` in per cent of the width, `top` and `size` in design units. */
const stars = [
  {left: 27, top: 122, size: 12},
  {left: 30, top: 44, size: 16},
  {left: 39, top: 72, size: 9},
  {left: 36, top: 30, size: 12},
  {left: 56, top: 58, size: 15},
  {left: 64, top: 28, size: 9},
  {left: 70, top: 84, size: 12},
  {left: 73, top: 156, size: 10},
  {left: 17, top: 170, size: 9},
] as const;

/** The sky with its stars, and the hills. The children are in front. */
export function Night({children}: {children?: ReactNode}) {
  const hillsWidth = Math.max(useDimensions().width, scaleSize(pictures.strip_hills.width));
  return (
    <LinearGradient colors={['#3a2a9c', '#523cb9', '#8a63dd']} locations={[0, 0.4, 0.85]} style={styles.sky}>
      {stars.map(({left, top, size}, i) => (
        <Keyframes
          key={left}
          frames={twinkle}
          duration={1300 + (i % 4) * 350}
          delay={i * 170}
          loop="alternate"
          style={[styles.star, {left: `${left}%`, top: scaleSize(top)}]}
        >
          <Glyph name="star" size={scaleSize(size + 4)} color={i % 3 ? colors.white : colors.yellow} />
        </Keyframes>
      ))}
      <View style={styles.ground}>
        <Drawing picture={pictures.strip_hills} resizeMode="stretch" style={{width: hillsWidth}} />
      </View>
      {children}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  sky: {...StyleSheet.absoluteFill, overflow: 'hidden'},
  star: {position: 'absolute'},
  ground: {position: 'absolute', bottom: 0},
});
