import React, {memo, useImperativeHandle, useLayoutEffect, useRef, type Ref} from 'react';
import {platform} from '../../../common/platform';
import {
  Commands,
  ExSuperPlayer,
  TxSuperPlayer,
  type SuperPlayerView,
  type SuperPlayerViewProps,
} from '../../../modules/SuperPlayerView';
import {keepScreenOn} from '#/utils/keepScreenOn';
import {resetBrightness} from '#/utils/NativeUtils';
import {OrientationUtils} from '#/utils/OrientationUtils';

export interface TxSuperPlayerHandle {
  play(): void;
  playUrl(url: string): void;
  playVideoId(id: string): void;
  seek(seconds: number): void;
  stop(): void;
  resume(): void;
  pause(): void;
  resetPlayer(): void;
  /** Shows or hides the player's own controls. */
  toggleControllerView(visible: boolean): void;
  setRenderMode(mode: string): void;
  setRate(rate: number): void;
}

type Props = SuperPlayerViewProps & {
  ref?: Ref<TxSuperPlayerHandle>;
  /** Otherwise the screen is locked to landscape. */
  isPortrait?: boolean;
  /** Callbacks that become props of the native view; they win over props of the same name. */
  gestureDetector?: Pick<SuperPlayerViewProps, 'onSingleTap'>;
};

/** The phone's video player. It reports its state by events only. */
export const TxSuperPlayerView = memo(function TxSuperPlayerView({ref, gestureDetector, ...given}: Props) {
  const props = {
    isPortrait: false,
    playerMode: 'FULLSCREEN',
    renderMode: 'RENDER_MODE_ADJUST_RESOLUTION',
    rate: 1,
    ...given,
    ...gestureDetector,
  };
  const {isPortrait} = props;
  const native = useRef<SuperPlayerView>(null);

  useImperativeHandle(ref, () => {
    const send = (command: (view: SuperPlayerView) => void) => {
      if (native.current) command(native.current);
    };
    return {
      play: () => send(Commands.play),
      playUrl: url => send(view => Commands.playUrl(view, url)),
      playVideoId: id => send(view => Commands.playVideoId(view, id)),
      seek: seconds => Number.isFinite(seconds) && send(view => Commands.seekPlayer(view, seconds)),
      stop: () => send(Commands.stop),
      resume: () => send(Commands.resume),
      pause: () => send(Commands.pause),
      resetPlayer: () => send(Commands.resetPlayer),
      toggleControllerView: visible => send(view => Commands.toggleControllerView(view, visible)),
      setRenderMode: mode => send(view => Commands.setRenderMode(view, mode)),
      setRate: rate => send(view => Commands.setRate(view, rate)),
    };
  }, []);

  useLayoutEffect(() => {
    const view = native.current;
    // Android's player keeps the screen on by itself.
    const letSleep = platform.name === 'ios' ? keepScreenOn({isLater: true}) : undefined;
    if (!isPortrait) OrientationUtils.lockToLandscape();
    return () => {
      if (view) Commands.resetPlayer(view);
      letSleep?.();
      resetBrightness();
    };
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the lock belongs to the mount
  }, []);

  const Player = platform.name === 'android' ? TxSuperPlayer : ExSuperPlayer;
  return <Player ref={native} {...props} />;
});
