import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {pictures} from '#/resource/generated';

const {strip_owl: owl, strip_frog: frog, strip_fox: fox, strip_lion: lion} = pictures;

/** The friends cheer on the month's hills. On a phone, two of them fit beside the button. */
export function Friends() {
  const styles = useStyleSheet(makeStyles);
  const isHd = useHdMode();
  const stand = ({source}: typeof owl) => <Image source={source} style={isHd ? styles.large : styles.small} />;
  return (
    <View aria-hidden style={[styles.ground, isHd && styles.wide]}>
      {isHd && stand(owl)}
      {stand(frog)}
      <View style={styles.middle} />
      {stand(lion)}
      {isHd && stand(fox)}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    ground: {
      ...StyleSheet.absoluteFill,
      flexDirection: 'row',
      alignItems: 'flex-end',
      paddingBottom: unit(40),
      pointerEvents: 'none',
    },
    wide: {paddingHorizontal: unit(60)},
    middle: {flex: 1},
    small: {width: unit(0.7 * owl.width), height: unit(0.7 * owl.height)},
    large: {width: unit(1.1 * owl.width), height: unit(1.1 * owl.height)},
  });
