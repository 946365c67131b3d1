import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {colors} from '#/common/theme';
import {pictures} from '#/resource/generated';

/** The pictures beside the web page on a tablet. Lengths in points. */
export function TabletSides({width, height}: {width: number; height: number}) {
  const {explain_l: left, explain_r: right} = pictures;
  const picture = {width: (height * left.width) / left.height, height};
  return (
    <>
      <View style={[styles.side, {left: 0, width, alignItems: 'flex-end'}]}>
        <View style={styles.hill} />
        <Image source={left.source} style={picture} />
      </View>
      <View style={[styles.side, {right: 0, width, alignItems: 'flex-start'}]}>
        <View style={styles.hill} />
        <Image source={right.source} style={picture} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  side: {position: 'absolute', top: 0, bottom: 0, overflow: 'hidden', backgroundColor: colors.mist},
  // As high as the hill at the outer edge of the pictures, which do not reach the edges of wide screens.
  hill: {position: 'absolute', bottom: 0, left: 0, right: 0, height: '25%', backgroundColor: colors.lilac},
});
