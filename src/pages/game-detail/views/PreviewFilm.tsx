import React, {useEffect} from 'react';
import {StyleSheet} from 'react-native';
import Reanimated, {useAnimatedStyle, useSharedValue, withDelay, withSpring} from 'react-native-reanimated';
import {SilentFilm} from '#/component/SilentFilm';

/** How long the picture below shows first, in ms. */
const HEAD_START = 1000;

/** A silent film over its parent. `file` ships with the app. */
export function PreviewFilm({file, isPaused}: {file: string; isPaused: boolean}) {
  const opacity = useSharedValue(0);
  useEffect(() => opacity.set(withDelay(HEAD_START, withSpring(1))), [opacity]);
  const appearing = useAnimatedStyle(() => ({opacity: opacity.get()}));
  return (
    <Reanimated.View style={[StyleSheet.absoluteFill, appearing]}>
      <SilentFilm file={`local_assets/images/${file}`} isPaused={isPaused} />
    </Reanimated.View>
  );
}
