import React, {type ReactNode} from 'react';
import {Image, StyleSheet} from 'react-native';
import {colors} from '#/common/theme';
import {LinearGradient} from '#/component/LinearGradient';
import {pictures} from '#/resource/generated';

/** A starry background for a whole page. */
export const StarGround = ({children}: {children?: ReactNode}) => (
  <LinearGradient colors={['#402ca6', colors.violet]} style={styles.ground}>
    <Image source={pictures.drill_stars.source} resizeMode="cover" style={styles.stars} />
    {children}
  </LinearGradient>
);

const styles = StyleSheet.create({
  ground: {...StyleSheet.absoluteFill, overflow: 'hidden'},
  stars: {width: '100%', height: '100%'},
});
