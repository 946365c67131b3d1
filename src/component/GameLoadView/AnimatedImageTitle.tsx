import React, {memo, type ComponentProps} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import Animated, {
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {pictures} from '#/resource/generated';
import {ANIMATION_DURATION, timeline} from './timeline';
import {TitleImage} from './TitleImage';

const BREATH = 600;

/** The current step's picture grows in, then breathes and bobs. */
export const AnimatedImageTitle = memo(function AnimatedImageTitle({
  isChangedGameKey,
  ...picture
}: ComponentProps<typeof TitleImage> & {isChangedGameKey: boolean}) {
  const {imageWidth, currentIndexSharedValue: current} = picture;
  const scale = useSharedValue(0);
  const lift = useSharedValue(0);
  useAnimatedReaction(
    () => current.value,
    index => {
      const [wait, length] = timeline.picture[index === 0 || isChangedGameKey ? 'delayed' : 'quick'];
      const swing = (to: number) => withRepeat(withTiming(to, {duration: BREATH}), -1, true);
      scale.value = 0;
      scale.value = withDelay(
        wait * ANIMATION_DURATION,
        withSequence(withTiming(1, {duration: length * ANIMATION_DURATION}), withDelay(BREATH, swing(0.9))),
      );
      lift.value = withDelay((wait + length) * ANIMATION_DURATION, swing(-imageWidth * 0.05));
    },
  );
  const moved = useAnimatedStyle(() => ({transform: [{scale: scale.value}, {translateY: lift.value}]}));
  const {loading_arrow: arrow} = pictures;
  const arrowStyle = {
    width: scaleSize_portrait(arrow.width),
    height: scaleSize_portrait(arrow.height),
    marginTop: -scaleSize_portrait(7),
  };
  return (
    <Animated.View style={[styles.column, moved]}>
      <View style={[styles.rim, {width: imageWidth - 20, height: imageWidth - 20}]}>
        <TitleImage {...picture} />
      </View>
      <Image source={arrow.source} style={arrowStyle} />
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  column: {alignItems: 'center'},
  rim: {alignItems: 'center', justifyContent: 'center', borderRadius: 1000, backgroundColor: '#0ed392'},
});
