import React from 'react';
import {StyleSheet} from 'react-native';
import Video, {type ReactVideoProps} from 'react-native-video';
import {useIsFocused} from '@react-navigation/native';
import {getAssetsImagePath} from '#/utils/FileUtils';

type Props = Pick<ReactVideoProps, 'onError'> & {
  /** Path of a file that ships with the app. */
  file: string;
  isPaused?: boolean;
};

/** A film without sound that repeats and fills its parent. It pauses while its screen is covered. */
export function SilentFilm({file, isPaused = false, onError}: Props) {
  const isFocused = useIsFocused();
  return (
    <Video
      source={{uri: getAssetsImagePath(file)}}
      style={StyleSheet.absoluteFill}
      resizeMode="cover"
      shutterColor="transparent"
      muted
      // On Android even a muted film requests the audio focus: it would stop the music, and be stopped by the next
      // sound.
      disableFocus
      repeat
      playWhenInactive
      fullscreenAutorotate={false}
      paused={isPaused || !isFocused}
      onError={onError}
    />
  );
}
