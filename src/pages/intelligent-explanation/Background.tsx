import React from 'react';
import {StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Image} from '#/component/AppImage';
import {pictures} from '#/resource/generated';

/** Stars, planets and signs at the edges of a night sky. `isWide`: as the HD layout has them. */
export function Decoration({isWide = false}) {
  const styles = useStyleSheet(isWide ? makeWideStyles : makeStyles);
  const sky = isWide ? wide() : upright();
  // The stars fill the window, so they depend on the app's layout and not on `isWide`.
  const stars = isHdMode() ? pictures.explain_stars_hd : pictures.explain_stars;
  return (
    <>
      <Image source={stars.source} style={styles.stars} resizeMode="cover" />
      <Image source={sky.topLeft.source} style={styles.topLeft} />
      <Image source={sky.topRight.source} style={styles.topRight} />
      <Image source={sky.right.source} style={styles.right} />
      <Image source={sky.left.source} style={styles.left} />
    </>
  );
}

/** The night behind every page of the explanation area. */
export function Background() {
  return (
    <View style={styles.ground}>
      <Decoration isWide={isHdMode()} />
    </View>
  );
}

const upright = () => ({
  topLeft: pictures.explain_top_left,
  topRight: pictures.explain_top_right,
  right: pictures.explain_right,
  left: pictures.explain_left,
});
const wide = () => ({
  topLeft: pictures.explain_top_left_hd,
  topRight: pictures.explain_top_right_hd,
  right: pictures.explain_right_hd,
  left: pictures.explain_left_hd,
});

const styles = StyleSheet.create({
  ground: {...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: colors.violet},
});

function place(sky: ReturnType<typeof upright>, scale: (length: number) => number) {
  const size = ({width, height}: typeof sky.left) =>
    ({position: 'absolute', width: scale(width), height: scale(height)}) as const;
  return StyleSheet.create({
    // Without a size of its own it would keep the picture's.
    stars: {position: 'absolute', width: '100%', height: '100%'},
    topLeft: {...size(sky.topLeft), top: 0, left: 0},
    topRight: {...size(sky.topRight), top: 0, right: 0},
    right: {...size(sky.right), top: '46%', right: 0},
    left: {...size(sky.left), top: '66%', left: 0},
  });
}
const makeStyles = () => place(upright(), scaleSize_portrait);
const makeWideStyles = () => place(wide(), scaleSize);
