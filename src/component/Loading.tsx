import React, {memo, useEffect} from 'react';
import {Image, StyleSheet, View, type ViewProps} from 'react-native';
import Animated, {Easing, useAnimatedStyle, useSharedValue, withRepeat, withTiming} from 'react-native-reanimated';
import {platform} from '../../common/platform';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {Images} from '#/resource/Images';

/** Milliseconds for ten turns. */
const ROUND = 12_000;

/**
 * Covers a page that waits for a request. The page has to remove it. Over a page that only loads, set `pointerEvents` to
 * "none", so that its back button works.
 */
export const Loading = memo(function Loading({style, ...rest}: ViewProps) {
  const angle = useSharedValue(0);
  useEffect(() => {
    angle.value = withRepeat(withTiming(3600, {duration: ROUND, easing: Easing.linear}), -1);
  }, [angle]);
  const turned = useAnimatedStyle(() => ({transform: [{rotateZ: `${angle.value}deg`}]}));
  const styles = useStyleSheet(makeStyles);
  return (
    <View {...rest} style={[styles.layer, platform.name === 'android' && styles.raised, style]}>
      <View style={styles.box}>
        <Animated.View style={turned}>
          <Image source={Images.GENERAL.LOADING.source} style={styles.wheel} />
        </Animated.View>
      </View>
    </View>
  );
});
export default Loading;

const makeStyles = () =>
  StyleSheet.create({
    layer: {position: 'absolute', width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center'},
    raised: {zIndex: 1},
    box: {
      width: scaleSize_portrait(90),
      height: scaleSize_portrait(90),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize_portrait(15),
      backgroundColor: 'rgba(0, 0, 0, .3)',
    },
    wheel: {width: scaleSize_portrait(28), height: scaleSize_portrait(28)},
  });
