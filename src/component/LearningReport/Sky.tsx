/*
 * Fills the window behind the report with sky and hills, and adds side pictures in HD.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isHdMode, useDimensions} from '#/common/ScreenUtils';
import {pictures} from '#/resource/generated';

export const SKY = '#8fd0ff';

/** The background behind the report, whose own picture is only as wide as its column. */
export function Sky() {
  const {width} = useDimensions();
  const {learning_report_sides: sides, day_hills: hills} = pictures;
  // Stretches a picture to the window's width and keeps its shape: 800 by 200 in a window 400 wide
  // becomes 400 by 100.
  const across = ({width: w, height: h}: typeof hills) => ({width, height: (width * h) / w});
  return (
    <View style={styles.sky}>
      {isHdMode() && <Image source={sides.source} style={across(sides)} />}
      <Image source={hills.source} style={[styles.hills, across(hills)]} />
    </View>
  );
}

const styles = StyleSheet.create({
  sky: {...StyleSheet.absoluteFill, backgroundColor: SKY},
  hills: {position: 'absolute', bottom: 0},
});
