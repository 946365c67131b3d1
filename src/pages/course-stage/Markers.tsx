import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {cubicBezier} from 'react-native-reanimated';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {Keyframes} from '#/component/Keyframes';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

/** Duration of one direction in ms; no pause at either end. */
const sway = {duration: 600, loop: 'alternate', easing: cubicBezier(0.37, 0, 0.63, 1)} as const;
const rise = [{transform: [{translateY: 0}, {scale: 1}]}, {transform: [{translateY: -4}, {scale: 1.2}]}];
const slide = [{transform: [{translateX: 0}]}, {transform: [{translateX: 10}]}];

/** The pin at the kid's level. */
export function AnimatedLocation() {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.pinBox}>
      <Keyframes {...sway} frames={rise}>
        <Image source={pictures.stage_location.source} style={styles.pin} />
      </Keyframes>
    </View>
  );
}

/** Points at the button of the level that suits the kid's grade. */
export function AnimatedRecommend() {
  const styles = useStyleSheet(makeStyles);
  return (
    <Keyframes {...sway} frames={slide}>
      <Image
        accessibilityLabel={byLang('推荐', 'Recommended')}
        source={byLang(pictures.stage_recommend_zh, pictures.stage_recommend_en).source}
        style={styles.arrow}
      />
    </Keyframes>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    pinBox: {alignItems: 'center', justifyContent: 'flex-end'},
    pin: {width: scaleSize(41 / 3), height: scaleSize(50 / 3)},
    arrow: {
      width: scaleSize(112 / 3, 38),
      height: isHdMode() ? scaleSize(513 / 28) : scaleSize(18),
      marginRight: scaleSize(11),
    },
  });
