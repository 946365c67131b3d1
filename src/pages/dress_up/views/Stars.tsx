/*
 * Lays small pulsing images over the parent at random places. The places are drawn once for each
 * mount, so hiding and showing brings the same ones back.
 */
import React, {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {Keyframes} from '#/component/Keyframes';
import {Images} from '#/resource/Images';

/**
 * The last frame equals the first, so one pass joins the next without a jump.
 */
const PULSE = [
  {opacity: 0.3, transform: [{scale: 0.6}]},
  {opacity: 1, transform: [{scale: 1.4}]},
  {opacity: 0.3, transform: [{scale: 0.6}]},
];

/** Spreads them over rows, so that no part of the piece stays dark. */
const scatter = (count: number) =>
  Array.from({length: count}, (_, i) => ({
    left: `${5 + 80 * Math.random()}%` as const,
    top: `${Math.round((85 * (i + Math.random())) / count)}%` as const,
  }));

/** Stars that pulse over a piece of furniture. Their places stay the same. */
export function Stars({count, isShown}: {count: number; isShown: boolean}) {
  const styles = useStyleSheet(makeStyles);
  // `count` matters on the first render only. With 4 stars, the one at index 1 gets a `top`
  // between about 21% and 43%, as each has its own quarter of the 85%.
  const [places] = useState(() => scatter(count));
  if (!isShown) return null;
  const {STAR1, STAR2} = Images.FURNITURE;
  return (
    <View style={styles.layer}>
      {places.map((place, i) => (
        <Keyframes
          key={i}
          frames={PULSE}
          duration={1000}
          loop="alternate"
          easing="linear"
          style={[styles.place, place]}
        >
          <Image source={(i % 2 ? STAR2 : STAR1).source} style={styles.star} />
        </Keyframes>
      ))}
    </View>
  );
}

/**
 * Without `pointerEvents: 'none'` the layer would catch the presses meant for what lies under it.
 */
const makeStyles = () =>
  StyleSheet.create({
    layer: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
    place: {position: 'absolute'},
    star: {width: scaleSize(16), height: scaleSize(16)},
  });
