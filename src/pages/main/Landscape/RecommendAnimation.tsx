import React, {memo} from 'react';
import {StyleSheet} from 'react-native';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {pictures} from '#/resource/generated';
import {Drawing} from './Drawing';

const halo: Keyframe[] = [
  {opacity: 1, transform: [{scale: 1}]},
  {opacity: 0, transform: [{scale: 1.15}]},
];

/** Behind the current lesson's card: each second a copy of it grows out and fades. */
export const RecommendAnimation = memo(function RecommendAnimation() {
  return [0, 1000].map(delay => (
    <Keyframes key={delay} frames={halo} duration={2000} delay={delay} easing="linear" loop style={styles.halo}>
      <Drawing picture={pictures.strip_card_current} />
    </Keyframes>
  ));
});

const styles = StyleSheet.create({halo: {...StyleSheet.absoluteFill, pointerEvents: 'none'}});
