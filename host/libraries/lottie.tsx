import React, {useEffect, useImperativeHandle, useRef, type Ref} from 'react';
import {View} from 'react-native';
import type {AnimationObject, LottieViewProps} from 'lottie-react-native';
import lottie, {type AnimationItem} from 'lottie-web/build/player/lottie_light';

type Picture = {u?: string; p?: string; e?: number};
type Player = {play(from?: number, to?: number): void; pause(): void; resume(): void; reset(): void};
type Props = Omit<LottieViewProps, 'source'> & {source: AnimationObject; ref?: Ref<Player>};

/** One transparent pixel. */
const NOTHING = 'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7';

/** Refuses picture files: iOS does not find them, and without a folder for them Android's player ends the app. */
function withoutFiles(source: AnimationObject) {
  const copy = structuredClone(source);
  for (const picture of copy.assets as Picture[]) {
    if (picture.p === undefined || picture.p.startsWith('data:')) continue;
    console.error(`Unexpected file in an animation: ${picture.p}`);
    Object.assign(picture, {u: '', p: NOTHING, e: 1});
  }
  return copy;
}

export default function LottieView(props: Props) {
  const {ref, source, style, loop = true, speed = 1, progress, resizeMode, testID} = props;
  const box = useRef<HTMLDivElement>(null);
  const item = useRef<AnimationItem>(null);
  const isRunning = useRef(false);
  const latest = useRef(props);
  latest.current = props;

  /** A new start ends the old one as cancelled. A loop has no end. */
  const end = (isCancelled: boolean) => {
    if (!isRunning.current) return;
    isRunning.current = false;
    latest.current.onAnimationFinish?.(isCancelled);
  };
  const play = (from?: number, to?: number) => {
    end(true);
    isRunning.current = true;
    if (from !== undefined && to !== undefined) return item.current?.playSegments([from, to], true);
    item.current?.resetSegments(true);
    item.current?.goToAndPlay(0, true);
  };
  useImperativeHandle(ref, () => ({
    play,
    pause: () => item.current?.pause(),
    resume: () => item.current?.play(),
    reset() {
      end(true);
      item.current?.goToAndStop(0, true);
    },
  }));

  useEffect(() => {
    const container = box.current!;
    container.replaceChildren();
    const animation = lottie.loadAnimation({
      container,
      renderer: 'svg',
      loop: latest.current.loop ?? true,
      autoplay: false,
      animationData: withoutFiles(source),
      rendererSettings: {preserveAspectRatio: resizeMode === 'cover' ? 'xMidYMid slice' : 'xMidYMid meet'},
    });
    item.current = animation;
    animation.addEventListener('complete', () => end(false));
    latest.current.onAnimationLoaded?.();
    if (latest.current.autoPlay) play();
    return () => {
      end(true);
      const last = container.firstElementChild?.cloneNode(true);
      animation.destroy();
      item.current = null;
      // Keeps the last picture, because the screen stays visible until its exit animation ends.
      if (last) container.append(last);
    };
  }, [source, resizeMode]);
  // The native players also start when `autoPlay` is switched on later.
  useEffect(() => {
    if (props.autoPlay && !isRunning.current) play();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- `play` reads refs only
  }, [props.autoPlay]);
  useEffect(() => item.current?.setLoop(loop), [loop]);
  useEffect(() => item.current?.setSpeed(speed), [speed]);
  useEffect(() => {
    const animation = item.current;
    if (animation && progress !== undefined) animation.goToAndStop(progress * (animation.totalFrames - 1), true);
  }, [progress, source]);

  return (
    <View style={style} testID={testID}>
      <div ref={box} style={{position: 'absolute', inset: 0}} />
    </View>
  );
}
