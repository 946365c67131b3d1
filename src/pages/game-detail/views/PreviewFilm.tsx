import React, {useEffect} from 'react';
import {StyleSheet} from 'react-native';
import Reanimated, {useAnimatedStyle, useSharedValue, withDelay, withSpring} from 'react-native-reanimated';
import Video from 'react-native-video';
import {useIsFocused} from '@react-navigation/native';
import {getAssetsImagePath} from '#/utils/FileUtils';

/** How long the picture below shows first, in ms. */
const HEAD_START = 1000;

/** A silent film over its parent. `file` ships with the app. */
export function PreviewFilm({file, isPaused}: {file: string; isPaused: boolean}) {
  const isFocused = useIsFocused();
  const opacity = useSharedValue(0);
  useEffect(() => opacity.set(withDelay(HEAD_START, withSpring(1))), [opacity]);
  const appearing = useAnimatedStyle(() => ({opacity: opacity.get()}));
  return (
    <Reanimated.View style={[StyleSheet.absoluteFill, appearing]}>
      <Video
        source={{uri: getAssetsImagePath(`local_assets/images/${file}`)}}
        style={StyleSheet.absoluteFill}
        resizeMode="cover"
        muted
        repeat
        playWhenInactive
        fullscreenAutorotate={false}
        paused={isPaused || !isFocused}
      />
    </Reanimated.View>
  );
}
