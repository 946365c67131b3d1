import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {pictures} from '#/resource/generated';

/** At both sides of the chapters in HD: the hill of the pages that they lead to, each with a friend. */
export function Hills() {
  const styles = useStyleSheet(makeStyles);
  const {skill_corner_foot: hill, strip_lion: lion, strip_frog: frog} = pictures;
  return (
    <View aria-hidden style={styles.hills}>
      <Image source={hill.source} style={[styles.hill, styles.mirrored]} />
      <Image source={hill.source} style={styles.hill} />
      <Image source={lion.source} style={[styles.friend, styles.left]} />
      <Image source={frog.source} style={[styles.friend, styles.right]} />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    // A point wider, because rounding can leave a gap at the edge.
    hills: {
      position: 'absolute',
      inset: -1,
      flexDirection: 'row',
      alignItems: 'flex-end',
      justifyContent: 'space-between',
      pointerEvents: 'none',
    },
    hill: {width: scale(320), height: scale(320)},
    mirrored: {transform: [{scaleX: -1}]},
    friend: {position: 'absolute', bottom: scale(24), width: scale(112), height: scale(140)},
    left: {left: scale(150)},
    right: {right: scale(150)},
  });
