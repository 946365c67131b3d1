import React, {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {LinearGradient} from '#/component/LinearGradient';
import {pictures} from '#/resource/generated';
import {sizeOf} from './look';

/** Position in percent of the screen, and size. The stars keep clear of the texts. */
type Star = [left: number, top: number, size: number];
const uprightStars: Star[] = [
  [30, 6, 0.6],
  [58, 9, 1],
  [91, 31, 0.7],
  [31, 32, 0.5],
  [15, 53, 0.7],
  [82, 52, 1],
  [2, 66, 0.6],
  [94, 77, 0.7],
];
const wideStars: Star[] = [
  [5, 24, 1],
  [17, 7, 0.7],
  [38, 9, 1.2],
  [50, 20, 0.6],
  [64, 8, 0.9],
  [84, 15, 0.6],
  [93, 28, 1.2],
  [8, 55, 0.7],
  [49, 66, 1],
  [92, 60, 0.7],
];
const twinkle: Keyframe[] = [
  {opacity: 0.35, transform: [{scale: 0.7}]},
  {opacity: 1, transform: [{scale: 1.1}]},
];

/** Background of both steps. Only a wide screen has room for the friends. */
export const NightSky = memo(function NightSky() {
  const styles = useStyleSheet(makeStyles);
  const isHd = isHdMode();
  const {phone_login_spark: spark, phone_login_friends_left: left, phone_login_friends_right: right} = pictures;
  const moon = pictures.phone_login_moon;
  return (
    <LinearGradient colors={['#33258f', colors.night, colors.violet]} locations={[0, 0.45, 1]} style={styles.sky}>
      <View style={[styles.ball, styles.upperBall]} />
      <View style={[styles.ball, styles.lowerBall]} />
      {(isHd ? wideStars : uprightStars).map(([x, y, size], i) => (
        <Keyframes
          key={i}
          frames={twinkle}
          duration={1300 + ((i * 370) % 900)}
          loop="alternate"
          style={[styles.star, {left: `${x}%`, top: `${y}%`}]}
        >
          <Image source={spark.source} style={sizeOf(spark, size)} />
        </Keyframes>
      ))}
      {isHd && <Image source={moon.source} style={[styles.moon, sizeOf(moon, 1.4)]} />}
      <Image source={pictures.phone_login_hills.source} resizeMode="cover" style={styles.hills} />
      {isHd && (
        <View style={styles.friends}>
          <Image source={left.source} style={sizeOf(left)} />
          <Image source={right.source} style={sizeOf(right)} />
        </View>
      )}
    </LinearGradient>
  );
});

const makeStyles = () =>
  StyleSheet.create({
    sky: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
    ball: {position: 'absolute', aspectRatio: 1, borderRadius: unit(200), backgroundColor: colors.white, opacity: 0.05},
    upperBall: {top: unit(-40), right: unit(-90), width: unit(300)},
    lowerBall: {top: '44%', left: unit(-110), width: unit(240)},
    star: {position: 'absolute'},
    moon: {position: 'absolute', top: '6%', left: '71%'},
    hills: {position: 'absolute', bottom: 0, width: '100%', height: unit(150)},
    friends: {
      position: 'absolute',
      left: unit(30),
      right: unit(30),
      bottom: unit(26),
      flexDirection: 'row',
      justifyContent: 'space-between',
    },
  });
