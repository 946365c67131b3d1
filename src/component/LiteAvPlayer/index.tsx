import React, {useId, useImperativeHandle, type Ref} from 'react';
import {LiteAvPlayerModule, NativeLiteAvPlayer} from '../../../modules/LiteAvPlayerModule';
import type {LiteAvPlayerHandle, LiteAvPlayerProps} from './types';

export {TencentPlayEvent, type LiteAvPlayerHandle, type LiteAvPlayerProps} from './types';

/** Plays videos of the video service. The screen renders the controls. */
export function LiteAvPlayer({ref, ...props}: LiteAvPlayerProps & {ref?: Ref<LiteAvPlayerHandle>}) {
  const {style, onPlayStateChange, onControllerViewChange, onPlayError, onProgress} = props;
  const id = useId();
  useImperativeHandle(
    ref,
    () => ({
      play: video => LiteAvPlayerModule?.play?.(id, video),
      pause: async () => LiteAvPlayerModule?.pause?.(id),
      resume: () => LiteAvPlayerModule?.resume?.(id),
      seek: seconds => LiteAvPlayerModule?.seek?.(id, seconds),
      resetPlayer: () => LiteAvPlayerModule?.resetPlayer?.(id),
      setVolume: level => LiteAvPlayerModule?.setVolume?.(id, level),
    }),
    [id],
  );
  return (
    <NativeLiteAvPlayer
      nativeID={id}
      style={style}
      onPlayStateChange={({nativeEvent}) => onPlayStateChange?.(nativeEvent.state)}
      onControllerViewChange={({nativeEvent}) => onControllerViewChange?.(nativeEvent.isVisible)}
      onPlayError={() => onPlayError?.()}
      onProgress={({nativeEvent}) => onProgress?.(nativeEvent)}
    />
  );
}
