import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useDimensions, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {pictures} from '#/resource/generated';

const {day_hills: hills, strip_owl: owl, strip_frog: frog, strip_fox: fox, strip_lion: lion} = pictures;

/** Of a friend, and between two, in design units. */
const FRIEND = 112;
const GAP = 16;

type Props = {
  /**
   * In HD, friends stand on the grass and leave this width free in the middle: four, or two where it is narrow. Without
   * it there are none.
   */
  column?: number;
};

/** The background of a page whose own colour is the sky: hills along the lower edge. */
export function Meadow({column}: Props) {
  const styles = useStyleSheet(makeStyles);
  const isHd = useHdMode();
  const {width} = useDimensions();
  const isWide = width - (column ?? 0) > scaleSize(4 * FRIEND + 5 * GAP);
  return (
    <View aria-hidden style={styles.meadow}>
      <Image source={hills.source} resizeMode="cover" style={styles.hills} />
      {isHd && column !== undefined && (
        <>
          {isWide && <Image source={owl.source} style={styles.friend} />}
          <Image source={frog.source} style={[styles.friend, {marginRight: column}]} />
          <Image source={fox.source} style={styles.friend} />
          {isWide && <Image source={lion.source} style={styles.friend} />}
        </>
      )}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    meadow: {
      ...StyleSheet.absoluteFill,
      flexDirection: 'row',
      alignItems: 'flex-end',
      justifyContent: 'center',
      gap: scaleSize(GAP),
      overflow: 'hidden',
      pointerEvents: 'none',
    },
    hills: {position: 'absolute', bottom: 0, width: '100%', height: scaleSize(hills.height, 280)},
    friend: {width: scaleSize(FRIEND), height: scaleSize(140), marginBottom: scaleSize(48)},
  });
