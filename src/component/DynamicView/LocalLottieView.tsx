import React, {memo, useCallback} from 'react';
import LottieView, {type LottieViewProps} from 'lottie-react-native';
import {useLoaded} from '#/hooks/useLoaded';
import {readLocalAnimation} from './packFiles';

type Props = Pick<LottieViewProps, 'style' | 'loop' | 'autoPlay' | 'onAnimationFinish'> & {
  /** Relative to the documents folder. */
  jsonPath: string;
  /** The folder of the animation's pictures, relative to the documents folder. */
  hotUpdateImageFolder?: string;
};

/** Plays a Lottie file from the documents folder, else its shipped copy. An unreadable one draws nothing. */
export const LocalLottieView = memo(function LocalLottieView({jsonPath, hotUpdateImageFolder, ...player}: Props) {
  const animation = useLoaded(
    useCallback(() => readLocalAnimation(jsonPath, hotUpdateImageFolder), [jsonPath, hotUpdateImageFolder]),
  );
  return animation && <LottieView {...player} source={animation} />;
});
