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
import {ANIMATION_DURATION, move, timeline} from './timeline';
import {TitleImage} from './TitleImage';

const BREATH = 600;

/** The current step's picture grows in, then breathes and bobs. */
export const AnimatedImageTitle = memo(function AnimatedImageTitle({
  isChangedGameKey,
  ...picture
}: ComponentProps<typeof TitleImage> & {isChangedGameKey: boolean}) {
  const {imageWidth, currentIndexSharedValue: current} = picture;
  const scale = useSharedValue(0);
  const side = useSharedValue(0);
  const lift = useSharedValue(0);
  useAnimatedReaction(
    () => current.value,
    index => {
      const isDelayed = index === 0 || isChangedGameKey;
      const entrance = timeline.picture[isDelayed ? 'delayed' : 'quick'];
      const [wait, length] = entrance;
      const breath = (to: number) => withTiming(to, {duration: BREATH});
      const swing = (to: number) => withRepeat(breath(to), -1, true);
      side.value = isDelayed ? imageWidth : 0;
      side.value = isDelayed
        ? withSequence(move(0, timeline.box.shrink), move(imageWidth, timeline.box.grow))
        : move(imageWidth, entrance);
      scale.value = 0;
      scale.value = withSequence(move(1, entrance), breath(1), swing(0.9));
      // A repeat swings back to its start value, so reach 0 first: a new step interrupts the bobbing anywhere.
      const top = -imageWidth * 0.05;
      lift.value = withDelay((wait + length) * ANIMATION_DURATION, withSequence(breath(top), breath(0), swing(top)));
    },
  );
  const moved = useAnimatedStyle(() => ({
    width: side.value,
    height: side.value,
    transform: [{scale: scale.value}, {translateY: lift.value}],
  }));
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
  column: {alignItems: 'center', justifyContent: 'center'},
  rim: {alignItems: 'center', justifyContent: 'center', borderRadius: 1000, backgroundColor: '#0ed392'},
});
