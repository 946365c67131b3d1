import React, {useCallback, type Ref} from 'react';
import {View} from 'react-native';
import LottieView, {type LottieViewProps} from 'lottie-react-native';
import {PackId} from '#/data/Enumerations';
import {useLoaded} from '#/hooks/useLoaded';
import {motions, type MotionName} from '#/resource/generated';
import {fillJsonText} from '#/utils/JsonText';
import {embedPictures} from '#/utils/lottieFiles';
import {downloadedOrShipped, packFolder} from './DynamicView/packFiles';

const PICTURES = packFolder(PackId.checkInPictures);

type Props = Pick<LottieViewProps, 'loop' | 'style' | 'onAnimationFinish'> & {
  ref?: Ref<LottieView>;
  motion: MotionName;
  /** Replacements for names and texts in the animation. */
  fill: Record<string, string>;
};

/** An animation with pictures from the pack of the check-in calendar. It plays as soon as they are read. */
export function MonthAnimation({motion, fill, ...player}: Props) {
  // Callers pass a new object on each render.
  const names = JSON.stringify(fill);
  const source = useLoaded(
    useCallback(() => {
      const filled = fillJsonText(JSON.stringify(motions[motion]), JSON.parse(names));
      return embedPictures(JSON.parse(filled), () => downloadedOrShipped(PICTURES));
    }, [motion, names]),
  );
  if (!source) return <View style={player.style} />;
  return <LottieView {...player} source={source} autoPlay />;
}
