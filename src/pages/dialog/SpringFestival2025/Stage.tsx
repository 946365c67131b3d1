import React from 'react';
import {Animated, Image, StyleSheet, type ViewStyle} from 'react-native';
import LottieView from 'lottie-react-native';
import {scaleOnePointSix as scale, useStyleSheet} from '#/common/ScreenUtils';
import {motions, pictures} from '#/resource/generated';
import type {EntryValues} from './useEntry';

/** In design units. */
export const STAGE_HEIGHT = 250;
const WIDTH = 375;
/** How much further out a side figure stands when there is room. */
const SPREAD = 42;

/** A square of this size around a figure's feet at (x, y), counted from the stage's top centre. */
const standing = (x: number, y: number, size: number) =>
  ({
    position: 'absolute',
    left: scale(WIDTH / 2 + x - size / 2),
    top: scale(y - size),
    width: scale(size),
    height: scale(size),
  }) satisfies ViewStyle;

const sideFigures = [
  {name: 'festival_green', side: -1},
  {name: 'festival_orange', side: 1},
] as const;
/** Each is a small picture while the stage rises, and an animation afterwards. */
const greeters = [
  {name: 'festival_blue', side: -1},
  {name: 'festival_red', side: 1},
] as const;

/** The five friends in their red coats. */
export function Stage({values}: {values: EntryValues}) {
  const styles = useStyleSheet(makeStyles);
  const {huddle, smallFigures, growth} = values;
  const grown = smallFigures.interpolate({inputRange: [0, 0.5, 1], outputRange: [1, 1, 0]});
  return (
    <Animated.View style={[styles.stage, {transform: [{scale: growth}]}]}>
      <Image source={pictures.festival_stage.source} style={styles.floor} />
      {greeters.map(({name, side}) => (
        <React.Fragment key={name}>
          <Animated.Image
            source={pictures[name].source}
            style={[standing(side * 76, 166, 120), {opacity: smallFigures}]}
          />
          <Animated.View style={[standing(side * 76, 166, 160), {opacity: grown}]}>
            <LottieView source={motions[name]} autoPlay loop style={styles.fill} />
          </Animated.View>
        </React.Fragment>
      ))}
      {sideFigures.map(({name, side}) => {
        const translateX = huddle.interpolate({inputRange: [0, 1], outputRange: [scale(side * SPREAD), 0]});
        return (
          <Animated.Image
            key={name}
            source={pictures[name].source}
            style={[standing(side * 134, 196, 124), {transform: [{translateX}]}]}
          />
        );
      })}
      <Image source={pictures.festival_rabbit.source} style={standing(0, 204, 184)} />
    </Animated.View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    stage: {width: scale(WIDTH), height: scale(STAGE_HEIGHT)},
    floor: {
      position: 'absolute',
      bottom: 0,
      left: scale((WIDTH - pictures.festival_stage.width) / 2),
      width: scale(pictures.festival_stage.width),
      height: scale(pictures.festival_stage.height),
    },
    fill: {width: '100%', height: '100%'},
  });
