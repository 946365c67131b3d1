import React, {memo, useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';

const atOnce = {duration: 0};

/** A gleam that crosses the button of an activity popup every four seconds. */
export const ButtonLineAnimation = memo(function ButtonLineAnimation() {
  const styles = useStyleSheet(makeStyles);
  const offset = useSharedValue(0);
  useEffect(() => {
    const sweep = withSequence(
      withTiming(0, atOnce),
      withTiming(scaleSize(350), {duration: 1000}),
      withTiming(0, atOnce),
      withDelay(3000, withTiming(0, atOnce)),
    );
    offset.value = withRepeat(sweep, -1);
  }, [offset]);
  const moved = useAnimatedStyle(() => ({transform: [{translateX: offset.value}]}));
  return (
    <View style={styles.frame}>
      <Reanimated.View style={[styles.row, moved]}>
        <View style={[styles.bar, styles.wide]} />
        <View style={[styles.bar, styles.narrow]} />
      </Reanimated.View>
    </View>
  );
});
export default ButtonLineAnimation;

const makeStyles = (scale: typeof scaleSize) =>
  StyleSheet.create({
    frame: {
      position: 'absolute',
      left: scale(29),
      bottom: scale(40),
      width: scale(247),
      height: scale(62),
      alignItems: 'center',
      justifyContent: 'center',
      overflow: 'hidden',
      pointerEvents: 'none',
    },
    row: {position: 'absolute', left: scale(-100), flexDirection: 'row'},
    bar: {height: scale(80), backgroundColor: 'white', opacity: 0.3, transform: [{rotate: '30deg'}]},
    wide: {width: scale(20)},
    narrow: {width: scale(10), marginLeft: scale(20)},
  });
