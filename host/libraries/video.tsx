// There are no video files here. The player shows an animation instead, "x.mp4.json" in the same folder as "x.mp4".
import React, {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {AnimationObject} from 'lottie-react-native';
import type {ReactVideoProps} from 'react-native-video';
import {takeAudioFocus} from './audioFocus';
import {load} from './files';
import LottieView from './lottie';

type Props = Pick<ReactVideoProps, 'style' | 'repeat' | 'paused' | 'resizeMode' | 'disableFocus' | 'onError'> & {
  source: {uri: string};
};

export default function Video(props: Props) {
  const {source, style, repeat = false, paused = false, resizeMode, disableFocus = false, onError} = props;
  const {uri} = source;
  const [film, setFilm] = useState<AnimationObject>();
  const [isSilenced, setSilenced] = useState(false);
  const fail = useEffectEvent((error: unknown) => onError?.({error: {errorString: String(error)}}));
  useEffect(() => {
    let isWanted = true;
    load(`${uri}.json`)
      .then(bytes => isWanted && setFilm(JSON.parse(new TextDecoder().decode(bytes))))
      .catch(error => isWanted && fail(error));
    return () => {
      isWanted = false;
    };
  }, [uri]);
  useEffect(() => {
    if (!film || paused || disableFocus) return undefined;
    takeAudioFocus({lose: () => setSilenced(true)});
    return () => setSilenced(false);
  }, [film, paused, disableFocus]);

  return (
    <View style={style}>
      {film && (
        <LottieView
          source={film}
          autoPlay
          loop={repeat}
          speed={paused || isSilenced ? 0 : 1}
          resizeMode={resizeMode === 'cover' ? 'cover' : 'contain'}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}
