import React, {useCallback, useEffect, useImperativeHandle, useRef, type Ref} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';
import LottieView from 'lottie-react-native';
import {useLoaded} from '#/hooks/useLoaded';
import {loadZipAnimation} from './load';

export type ZipLottieHandle = {pause(): void; resume(): void};

type Props = {
  ref?: Ref<ZipLottieHandle>;
  /** Full address of the zip file. */
  zipSource: string;
  /** The animation inside the zip; by default its first JSON file. */
  fileName?: string;
  loop?: boolean;
  style?: StyleProp<ViewStyle>;
  onAnimationFinish?: (isCancelled: boolean) => void;
};

/** Plays a zipped Lottie animation from the CDN, downloaded once. An empty view holds its place until it has loaded. */
export function ZipLottie({ref, zipSource, fileName, loop = true, style, onAnimationFinish}: Props) {
  const animation = useLoaded(useCallback(() => loadZipAnimation(zipSource, fileName), [zipSource, fileName]));
  const player = useRef<LottieView>(null);
  const isPaused = useRef(false);

  useImperativeHandle(ref, () => ({
    pause() {
      isPaused.current = true;
      player.current?.pause();
    },
    resume() {
      isPaused.current = false;
      player.current?.resume();
    },
  }));
  // A pause can come while the zip is still loading.
  useEffect(() => {
    if (animation && isPaused.current) player.current?.pause();
  }, [animation]);

  if (!animation) return <View style={style} />;
  return (
    <LottieView
      ref={player}
      source={animation}
      style={style}
      loop={loop}
      autoPlay
      onAnimationFinish={onAnimationFinish}
    />
  );
}
