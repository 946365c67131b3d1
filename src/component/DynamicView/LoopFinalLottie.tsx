import React, {useCallback, useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import LottieView, {type AnimationObject, type LottieViewProps} from 'lottie-react-native';
import {platform} from '../../../common/platform';
import {useLoaded} from '#/hooks/useLoaded';
import {readLocalAnimation} from './packFiles';

type PlayerProps = Omit<LottieViewProps, 'source'>;
type Props = PlayerProps & {
  /** Relative to the documents folder. */
  jsonPaths: string[];
  /** The folder of the animations' pictures, relative to the documents folder. */
  hotUpdateImageFolder?: string;
};

/** Plays each file once and loops the last. Draws nothing until all are loaded, or when one is unreadable. */
export function LoopFinalLottie({jsonPaths, hotUpdateImageFolder, ...player}: Props) {
  // As text, so that a new list of the same paths does not restart the sequence.
  const paths = jsonPaths.join('\n');
  const animations = useLoaded(
    useCallback(
      () => Promise.all(paths.split('\n').map(path => readLocalAnimation(path, hotUpdateImageFolder))),
      [paths, hotUpdateImageFolder],
    ),
  );
  return animations && <Sequence {...player} animations={animations} />;
}

/** On Android the loop waits in a second, hidden player, so that it is ready when the opening ends. */
function Sequence({animations, style, ...player}: PlayerProps & {animations: AnimationObject[]}) {
  const [index, setIndex] = useState(0);
  const first = useRef<LottieView>(null);
  const second = useRef<LottieView>(null);
  // A layout effect, since its clean-up runs while the refs are still set.
  useLayoutEffect(() => () => [first, second].forEach(({current}) => current?.reset()), []);

  const last = animations.length - 1;
  const hasSecond = platform.name === 'android' && last > 0;
  const isFinal = index === last;
  const shared = {...player, cacheComposition: false};
  const advance = (isCancelled: boolean) => {
    if (!isCancelled) setIndex(hasSecond ? last : Math.min(index + 1, last));
  };
  return (
    <View style={style}>
      {!(hasSecond && isFinal) && (
        <LottieView
          {...shared}
          ref={first}
          source={animations[index]!}
          style={StyleSheet.absoluteFill}
          loop={isFinal}
          onAnimationFinish={advance}
        />
      )}
      {hasSecond && (
        <LottieView
          {...shared}
          ref={second}
          source={animations[last]!}
          style={[StyleSheet.absoluteFill, {opacity: isFinal ? 1 : 0}]}
          loop
          autoPlay={isFinal}
        />
      )}
    </View>
  );
}
