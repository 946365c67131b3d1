import React from 'react';
import {StyleSheet, View} from 'react-native';
import {isPad, scaleSize_portrait as scale, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {Image} from '#/component/AppImage';
import {pictures} from '#/resource/generated';

/** Stage lights, and friends who cheer from the sides. */
export function Night() {
  const styles = useStyleSheet(makeStyles);
  const {width} = useDimensions();
  const top = {width, height: width / (isPad ? 2.1937842778793417 : 1.1432926829268293)};
  return (
    <View style={styles.ground}>
      <Image source={pictures.pk_stars.source} style={[styles.stars, {width, height: width / 0.5282465150403521}]} />
      <Image source={(isPad ? pictures.pk_top_pad : pictures.pk_top).source} style={[styles.top, top]} />
      <Image source={pictures.pk_right.source} style={[styles.friend, styles.right]} />
      <Image source={pictures.pk_left.source} style={[styles.friend, styles.left]} />
    </View>
  );
}

const makeStyles = () => {
  const {width, height} = pictures.pk_left;
  // On a phone only the margins beside the cards are free.
  const hidden = isPad ? scale(12) : scale(-width * 0.55);
  return StyleSheet.create({
    ground: {...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: 'rgb(79, 60, 187)'},
    stars: {position: 'absolute', top: scale(55)},
    top: {position: 'absolute'},
    friend: {position: 'absolute', width: scale(width), height: scale(height)},
    right: {top: '45%', right: hidden},
    left: {top: '40%', left: hidden},
  });
};
