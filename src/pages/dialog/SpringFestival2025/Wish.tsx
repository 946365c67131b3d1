/*
 * Draws the day's wish as a picture with a line of text below, on a rounded board that clips its
 * content. Two more pictures lie exactly over the first and fade in and out in turn. The beam has
 * no clock here: the caller's `light` value, from 0 to 1, becomes a horizontal shift, so the
 * caller decides when it moves and whether it repeats.
 */
import React from 'react';
import {Animated, Image, StyleSheet, View} from 'react-native';
import {scaleOnePointSix as scale, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {HBase} from '#/component/StyledText/HBase';
import type {FestivalDay} from '#/data/springFestival';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

/** Distance that the beam travels, in design units. */
const SWEEP = 660;

/**
 * Each argument becomes one frame: fading(0, 1) gives [{opacity: 0}, {opacity: 1}]. The two lists
 * below have equal length and no position where both hold 1. They begin and end at 0, so the
 * restart of the loop is invisible.
 */
const fading = (...opacities: number[]): Keyframe[] => opacities.map(opacity => ({opacity}));
/** The two other colours of the words take turns over the first one. */
const variants = [
  {variant: 1, frames: fading(0, 0, 1, 1, 0, 0, 0)},
  {variant: 2, frames: fading(0, 0, 0, 0, 1, 1, 0)},
] as const;

/** The day's wish on a red board, over which the beam passes. */
export function Wish({day, light}: {day: FestivalDay; light: Animated.Value}) {
  const styles = useStyleSheet(makeStyles);
  // At 0 the beam is at rest outside the left edge. This distance uses another scale than the
  // board's width, so compare them after scaling.
  const translateX = light.interpolate({inputRange: [0, 1], outputRange: [0, scaleSize(SWEEP)]});
  return (
    <View style={styles.board}>
      <View accessible accessibilityRole="image" accessibilityLabel={day.wish} style={styles.words}>
        <Image source={pictures[`festival_text_${day.number}`].source} style={styles.words} />
        {variants.map(({variant, frames}) => (
          <Keyframes key={variant} frames={frames} duration={4800} loop style={StyleSheet.absoluteFill}>
            <Image source={pictures[`festival_text_${day.number}_${variant}`].source} style={styles.words} />
          </Keyframes>
        ))}
      </View>
      <HBase style={styles.line}>{byLang(day.zh, day.en)}</HBase>
      <Animated.Image source={pictures.festival_light.source} style={[styles.light, {transform: [{translateX}]}]} />
    </View>
  );
}

/**
 * The beam's `left` is minus its own width, which hides it before a sweep. Its height fits between
 * the borders: 132 - 2 × 4 = 124.
 */
const makeStyles = () =>
  StyleSheet.create({
    board: {
      alignItems: 'center',
      justifyContent: 'center',
      gap: scale(6),
      width: scale(310),
      height: scale(132),
      overflow: 'hidden',
      borderRadius: scale(28),
      borderWidth: scale(4),
      borderColor: colors.yellow,
      backgroundColor: '#d42a2a',
    },
    words: {width: scale(250), height: scale(60)},
    line: {fontSize: scale(18), lineHeight: scale(26), color: colors.white, textAlign: 'center'},
    light: {position: 'absolute', top: 0, left: -scale(90), width: scale(90), height: scale(124)},
  });
