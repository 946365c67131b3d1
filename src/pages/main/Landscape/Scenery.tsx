import React, {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {getAppSize, scaleSize} from '#/common/ScreenUtils';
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
const sway: Keyframe[] = [{transform: [{rotate: '-2.5deg'}]}, {transform: [{rotate: '2.5deg'}]}];

/** Per cent of the width; the others in design units. */
const stars = [
  {left: 27, top: 122, size: 12},
  {left: 30, top: 44, size: 16},
  {left: 39, top: 72, size: 9},
  {left: 46, top: 30, size: 12},
  {left: 56, top: 58, size: 15},
  {left: 64, top: 28, size: 9},
  {left: 70, top: 84, size: 12},
  {left: 73, top: 156, size: 10},
  {left: 17, top: 170, size: 9},
] as const;

const friends = [
  {picture: pictures.strip_frog, left: 192, bottom: 36},
  {picture: pictures.strip_fox, left: 344, bottom: 38},
  {picture: pictures.strip_owl, left: 116, bottom: 14},
  {picture: pictures.strip_lion, left: 420, bottom: 14},
  {picture: pictures.strip_rabbit, left: 268, bottom: 10},
];

/** Behind the strip: the night sky, and the friends who watch from the hills. */
export const Scenery = memo(function Scenery() {
  const hillsWidth = Math.max(getAppSize().width, scaleSize(pictures.strip_hills.width));
  return (
    <LinearGradient colors={['#3a2a9c', '#523cb9', '#8a63dd']} locations={[0, 0.4, 0.85]} style={styles.sky}>
      {stars.map(({left, top, size}, i) => (
        <Keyframes
          key={left}
          frames={twinkle}
          duration={1300 + (i % 4) * 350}
          delay={i * 170}
          loop="alternate"
          style={[styles.placed, {left: `${left}%`, top: scaleSize(top)}]}
        >
          <Glyph name="star" size={scaleSize(size + 4)} color={i % 3 ? colors.white : colors.yellow} />
        </Keyframes>
      ))}
      <Drawing picture={pictures.strip_left_top} style={styles.placed} />
      <Drawing picture={pictures.strip_right_top} style={[styles.placed, {right: 0}]} />
      <View style={styles.ground}>
        <Drawing picture={pictures.strip_hills} resizeMode="stretch" style={{width: hillsWidth}} />
      </View>
      {friends.map(({picture, left, bottom}, i) => (
        <Keyframes
          key={left}
          frames={sway}
          duration={1500 + i * 230}
          loop="alternate"
          style={[styles.friend, {left: scaleSize(left), bottom: scaleSize(bottom)}]}
        >
          <Drawing picture={picture} />
        </Keyframes>
      ))}
    </LinearGradient>
  );
});

const styles = StyleSheet.create({
  sky: {...StyleSheet.absoluteFill, overflow: 'hidden'},
  placed: {position: 'absolute'},
  ground: {position: 'absolute', bottom: 0},
  friend: {position: 'absolute', transformOrigin: 'bottom'},
});
