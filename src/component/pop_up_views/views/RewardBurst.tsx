import {mapValues} from 'es-toolkit';
import React, {type ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {type Keyframe, Keyframes} from '#/component/Keyframes';
import {Images} from '#/resource/Images';

export const fullTurn: Keyframe[] = [{transform: [{rotate: '0deg'}]}, {transform: [{rotate: '360deg'}]}];
const sizes = (...list: number[]): Keyframe[] => list.map(size => ({transform: [{scale: size}]}));
const grows = sizes(0.2, 1.5, 0.2);
const shrinks = sizes(1.5, 0.2, 1.5);

/** Distances from the box's edges, in design units. Neighbouring stars twinkle alternately. */
const stars: Record<string, number>[] = [
  {top: 50, left: 29},
  {top: 55, left: 60},
  {bottom: 63, left: 30},
  {top: 43, right: 33},
  {top: 70, right: 51},
  {bottom: 62, right: 60},
  {bottom: 32, right: 73},
];

/** Turning rays, glitter and twinkling stars around a reward. A new `key` starts them again. */
export function RewardBurst({title, children}: {title?: ReactNode; children: ReactNode}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.box}>
      <Keyframes frames={fullTurn} duration={2000} loop easing="linear" style={styles.layer}>
        <Image source={Images.SIGN.LIGHT_RAY.source} style={styles.rays} />
      </Keyframes>
      <View style={styles.title}>{title}</View>
      <View style={styles.layer}>
        <Image source={Images.SIGN.LIGHT_POINT.source} style={styles.glitter} />
      </View>
      <View style={styles.layer}>{children}</View>
      {stars.map((place, i) => (
        <Keyframes
          key={i}
          frames={i % 2 ? shrinks : grows}
          duration={1000}
          loop
          easing="linear"
          style={[styles.star, mapValues(place, scale)]}
        >
          <Image source={Images.SIGN.STAR.source} style={styles.starPicture} />
        </Keyframes>
      ))}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    box: {width: scale(210), height: scale(210), alignItems: 'center'},
    layer: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
    rays: {width: scale(210), height: scale(210)},
    title: {position: 'absolute', top: 0},
    glitter: {width: scale(222), height: scale(215)},
    star: {position: 'absolute'},
    starPicture: {width: scale(20), height: scale(20)},
  });
