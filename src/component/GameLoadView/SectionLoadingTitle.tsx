/*
 * Plays a single entrance on mount: two sparkles spin away from the centre while the title fades
 * in between them. One shared value running from 0 to 1 drives all three animated styles, which
 * keeps them in step.
 */
import React, {memo, useEffect} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import Animated, {interpolate, useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {ANIMATION_DURATION} from './timeline';

interface Props {
  title: string;
  /** Points that each sparkle flies. */
  titleIconMoveDistance: number;
}

/** The title appears between two sparkles that fly apart. */
export const SectionLoadingTitle = memo(function SectionLoadingTitle({title, titleIconMoveDistance}: Props) {
  const time = useSharedValue(0);
  // The shared value keeps its identity, so the effect runs once, and a later change of title does
  // not replay the entrance.
  useEffect(() => {
    time.value = withTiming(1, {duration: ANIMATION_DURATION});
  }, [time]);
  // Invisible for the first half of the value's range, then linear: 0.75 gives an opacity of 0.5.
  const faded = useAnimatedStyle(() => ({opacity: interpolate(time.value, [0.5, 1], [0, 1], 'clamp')}));
  // The shift comes before the rotation, so the sparkle flies horizontally while it turns once
  // about its own centre. In the reverse order it would move along its turning axis.
  const right = useAnimatedStyle(() => ({
    transform: [{translateX: time.value * titleIconMoveDistance}, {rotate: `${time.value * 360}deg`}],
  }));
  const left = useAnimatedStyle(() => ({
    transform: [{translateX: -time.value * titleIconMoveDistance}, {rotate: `${time.value * 360}deg`}],
  }));
  const {width, height, source} = pictures.loading_title;
  const size = {width: scaleSize_portrait(width), height: scaleSize_portrait(height)};
  return (
    <View style={styles.block}>
      <Animated.View style={faded}>
        <HBase style={{fontSize: scaleSize_portrait(32)}}>{title}</HBase>
      </Animated.View>
      {[right, left].map((flown, i) => (
        <Animated.View key={i} style={[styles.sparkle, flown]}>
          <Image source={source} style={size} />
        </Animated.View>
      ))}
    </View>
  );
});

/**
 * The sparkles take no space in the layout, and the block's centring gives both the same starting
 * point.
 */
const styles = StyleSheet.create({
  block: {alignItems: 'center', justifyContent: 'center'},
  sparkle: {position: 'absolute'},
});
