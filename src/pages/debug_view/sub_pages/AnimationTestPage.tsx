/*
 * Runs three small squares across the page to compare linear animations. Two of them start by
 * themselves and run to and fro, one with a timed way back and one that jumps back. The third
 * moves when the button picks a new random target.
 */
import React, {useEffect, useState} from 'react';
import {Button, StyleSheet, View} from 'react-native';
import Reanimated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {PageRoot} from '#/pages/PageRoot';

/** Offsets in points, times in ms. */
const NEAR = 10;
/**
 * Halfway from NEAR to FAR: (10 + 410) / 2 = 210.
 */
const START = 210;
const FAR = 410;
const ROUNDS = 100;
const SECOND = 1000;

const moveTo = (offset: number, duration: number) => withTiming(offset, {duration, easing: Easing.linear});

/** Runs to and fro; the way back takes `returnTime`. */
function Runner({color, returnTime}: {color: string; returnTime: number}) {
  const offset = useSharedValue(0);
  const styles = useStyleSheet(makeStyles);
  useEffect(() => {
    const round = withSequence(moveTo(NEAR, returnTime), moveTo(FAR, SECOND));
    // Jumps to the middle, then covers the 200 points to FAR in 500 ms, at the same 400 points a
    // second as the later runs from NEAR to FAR. Each round therefore begins at FAR. After 100
    // rounds, 200 s for the green square and 100 s for the red, it rests there.
    offset.value = withSequence(moveTo(START, 0), moveTo(FAR, SECOND / 2), withRepeat(round, ROUNDS));
  }, [offset, returnTime]);
  const moved = useAnimatedStyle(() => ({transform: [{translateX: offset.value}]}));
  return <Reanimated.View style={[styles.square, {backgroundColor: color}, moved]} />;
}

/** Moves on from wherever it is when the target changes. */
function Follower({target}: {target: number}) {
  const offset = useSharedValue(target);
  const styles = useStyleSheet(makeStyles);
  // The time is fixed, so the speed follows the distance: 300 points take a second, and so do 30.
  useEffect(() => {
    offset.value = moveTo(target, SECOND);
  }, [offset, target]);
  const moved = useAnimatedStyle(() => ({transform: [{translateX: offset.value}]}));
  return <Reanimated.View style={[styles.square, {backgroundColor: 'black'}, moved]} />;
}

export function AnimationTestPage() {
  const [target, setTarget] = useState(0);
  const styles = useStyleSheet(makeStyles);
  return (
    <PageRoot style={styles.page}>
      <View style={styles.squares}>
        <Runner color="green" returnTime={SECOND} />
        <Runner color="red" returnTime={0} />
        <Follower target={target} />
      </View>
      <Button title="test" onPress={() => setTarget(Math.random() * 300)} />
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {overflow: 'hidden', backgroundColor: colors.white},
    squares: {gap: unit(10), paddingTop: unit(20)},
    square: {width: unit(10), height: unit(10)},
  });
