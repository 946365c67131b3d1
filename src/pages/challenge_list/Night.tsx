import React from 'react';
import {StyleSheet, View} from 'react-native';
import {
  isHdMode,
  isPad,
  scaleSize_portrait as scale,
  useDimensions,
  useHdMode,
  useStyleSheet,
} from '#/common/ScreenUtils';
import {Image} from '#/component/AppImage';
import {pictures} from '#/resource/generated';

/** Stage lights, and friends who cheer from the sides. In portrait the cards would cover them, so there are clouds. */
export function Night() {
  const styles = useStyleSheet(makeStyles);
  const {width} = useDimensions();
  const top = {width, height: width / (isPad ? 2.1937842778793417 : 1.1432926829268293)};
  const {pk_stars, pk_top, pk_top_pad, pk_clouds} = pictures;
  const [left, right] = useHdMode() ? [pictures.pk_left, pictures.pk_right] : [pk_clouds, pk_clouds];
  return (
    <View style={styles.ground}>
      <Image source={pk_stars.source} style={[styles.stars, {width, height: width / 0.5282465150403521}]} />
      <Image source={(isPad ? pk_top_pad : pk_top).source} style={[styles.top, top]} />
      <Image source={right.source} style={[styles.side, styles.right]} />
      <Image source={left.source} style={[styles.side, styles.left]} />
    </View>
  );
}

const makeStyles = () => {
  const {width, height} = pictures.pk_left;
  const inset = scale(isHdMode() ? 12 : -36);
  return StyleSheet.create({
    ground: {...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: 'rgb(79, 60, 187)'},
    stars: {position: 'absolute', top: scale(55)},
    top: {position: 'absolute'},
    side: {position: 'absolute', width: scale(width), height: scale(height)},
    right: {top: '45%', right: inset},
    left: {top: '40%', left: inset},
  });
};
