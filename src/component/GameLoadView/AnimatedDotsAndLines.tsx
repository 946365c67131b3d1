import React, {Fragment, memo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated, {
  interpolate,
  interpolateColor,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated';
import {scaleSize_portrait, useDimensions} from '#/common/ScreenUtils';
import {HBase} from '#/component/StyledText/HBase';
import type {LoadingStep} from './steps';
import {gameLoadingOffset, lineWidth, move, rowOffset, runOf, timeline} from './timeline';
import {useShownStep} from './useShownStep';

interface StepProps {
  currentIndexSharedValue: SharedValue<number>;
  /** The game continues with another section or stage, so what is already visible does not animate in again. */
  isChangedGameKey: boolean;
}

const PLAIN = '#b4b0ff';
const CURRENT = '#787dff';

const AnimatedDot = memo(function AnimatedDot({
  index,
  currentIndexSharedValue: current,
  dots,
  isChangedGameKey,
}: StepProps & {index: number; dots: LoadingStep[]}) {
  const [{dotWidth, dotWithTitleWidth, dotWithTitleHeight, backgroundColor}] = useState(gameLoadingOffset);
  const shown = useShownStep(current);
  // 0 is the plain dot, 1 the labelled pill.
  const size = useSharedValue(0);
  const fill = useSharedValue(0);
  const label = useSharedValue(0);
  useAnimatedReaction(
    () => current.value,
    value => {
      const run = runOf(value, isChangedGameKey);
      if (run === 'opening') {
        size.value = 0;
        label.value = 0;
      }
      const [to, when] = index === value ? ([1, run] as const) : ([0, 'past'] as const);
      size.value = move(to, timeline.pill[when]);
      fill.value = move(to, timeline.fill[when]);
      label.value = move(to, timeline.label[when]);
    },
  );

  const grown = useAnimatedStyle(() => {
    const width = interpolate(size.value, [0, 1], [dotWidth, dotWithTitleWidth]);
    const height = interpolate(size.value, [0, 1], [dotWidth, dotWithTitleHeight]);
    return {
      width,
      height,
      left: (dotWidth - width) / 2 - 1,
      top: (dotWidth - height) / 2 - 1,
      backgroundColor: interpolateColor(fill.value, [0, 1], [PLAIN, CURRENT]),
    };
  });
  const faded = useAnimatedStyle(() => ({opacity: label.value}));
  return (
    <View style={[styles.dot, {width: dotWidth, height: dotWidth, borderColor: backgroundColor}]}>
      <Animated.View style={[styles.pill, {borderColor: backgroundColor}, grown]}>
        <Animated.View style={[{width: dotWithTitleWidth}, faded]}>
          <HBase numberOfLines={1} style={[styles.label, {fontSize: scaleSize_portrait(16)}]}>
            {dots[shown]?.title}
          </HBase>
        </Animated.View>
      </Animated.View>
    </View>
  );
});

const AnimatedLine = memo(function AnimatedLine({
  index,
  currentIndexSharedValue: current,
  isChangedGameKey,
}: StepProps & {index: number}) {
  const [offset] = useState(gameLoadingOffset);
  const width = useSharedValue(offset.shortLineWidth);
  useAnimatedReaction(
    () => current.value,
    value => {
      const run = runOf(value, isChangedGameKey);
      if (run === 'opening') width.value = offset.shortLineWidth;
      width.value = move(lineWidth(index, value, offset), timeline.row[run]);
    },
  );
  const stretched = useAnimatedStyle(() => ({width: width.value}));
  return <Animated.View style={[{height: scaleSize_portrait(3), backgroundColor: PLAIN}, stretched]} />;
});

/** The steps of a lesson. The current one is in the middle of the screen and wide enough for its name. */
export const AnimatedDotsAndLines = memo(function AnimatedDotsAndLines({
  dots,
  currentIndexSharedValue: current,
  isChangedGameKey,
}: StepProps & {dots: LoadingStep[]}) {
  const [offset] = useState(gameLoadingOffset);
  const {width} = useDimensions();
  const left = useSharedValue(0);
  useAnimatedReaction(
    () => current.value,
    value => {
      const run = runOf(value, isChangedGameKey);
      if (run === 'opening') left.value = width / 2 + offset.shortLineWidth;
      left.value = move(rowOffset(value, width, offset), timeline.row[run]);
    },
  );
  const moved = useAnimatedStyle(() => ({left: left.value}));
  return (
    <Animated.View style={[styles.row, {height: offset.dotWithTitleHeight}, moved]}>
      {dots.map((_, index) => (
        <Fragment key={index}>
          {index > 0 && (
            <AnimatedLine index={index - 1} currentIndexSharedValue={current} isChangedGameKey={isChangedGameKey} />
          )}
          <AnimatedDot
            index={index}
            dots={dots}
            currentIndexSharedValue={current}
            isChangedGameKey={isChangedGameKey}
          />
        </Fragment>
      ))}
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  row: {width: '100%', flexDirection: 'row', alignItems: 'center'},
  dot: {zIndex: 1, borderWidth: 1, borderRadius: 100, backgroundColor: PLAIN},
  pill: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 100,
    // Otherwise a plain dot would show a part of its label.
    overflow: 'hidden',
  },
  label: {textAlign: 'center', color: 'white'},
});
