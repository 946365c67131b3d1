/*
 * Offers `Playback` as a React component that is steered through its ref. An effect creates the
 * playback once per mount; the handle's commands look it up at each call, and its reports go to
 * the newest props. The render mode and the replay sign are React state, because they change what
 * is rendered, while position and speed stay in `Playback`.
 */
import React, {useImperativeHandle, useLayoutEffect, useRef, useState, type Ref} from 'react';
import {View} from 'react-native';
import type {Commands, SuperPlayerViewProps} from '../../modules/SuperPlayerView';
import {PlayerState} from '../../src/data/Enumerations';
import {Playback} from './Playback';
import {Screen} from './Screen';

type Spec = typeof Commands;
/** The commands that the app calls on a view's ref, without their first parameter, the view. */
type Handle = {
  /**
   * Drops the view from a command's parameters: `(view, seconds) => void` becomes `(seconds) =>
   * void`.
   */
  [Name in keyof Spec]: Spec[Name] extends (view: never, ...input: infer Input) => void
    ? (...input: Input) => void
    : never;
};

const CODES = {
  loading: PlayerState.LOADING,
  playing: PlayerState.PLAYING,
  paused: PlayerState.PAUSE,
  ended: PlayerState.END,
};
const FILLED = 'RENDER_MODE_FILL_SCREEN';
/** The id in the address of a video. */
const idIn = (url: string) => /([^/]+?)(\.\w+)?(\?.*)?$/.exec(url)?.[1] ?? '';

/** "TxSuperPlayer" and "ExSuperPlayer". */
export function SuperPlayer({ref, ...props}: SuperPlayerViewProps & {ref?: Ref<Handle>}) {
  const {style, rate = 1, renderMode} = props;
  const screen = useRef<SVGSVGElement>(null);
  const playback = useRef<Playback>(null);
  const latest = useRef(props);
  // The prop gives the first value only; later changes come through `setRenderMode`.
  const [mode, setMode] = useState(renderMode);
  const [hasControls, showControls] = useState(false);
  useLayoutEffect(() => {
    latest.current = props;
  });
  useLayoutEffect(() => {
    const report = (state: number) => latest.current.onPlayStateChange?.({nativeEvent: {state}});
    const player = new Playback(screen.current!, {
      changed(state) {
        // The kit offers to play again, unless the app hides that.
        showControls(state === 'ended');
        report(CODES[state]);
      },
      moved: (current, duration) => latest.current.onPlayProgress?.({nativeEvent: {current, duration}}),
      // The kit has no event for errors. The video stays paused until the app resumes it.
      failed: () => report(PlayerState.PAUSE),
    });
    playback.current = player;
    return () => player.end();
  }, []);
  // Declared after the effect that creates the playback, so the first rate already finds it. It
  // runs again only for a changed prop, so a rate set by command lasts until then.
  useLayoutEffect(() => playback.current?.setRate(rate), [rate]);

  useImperativeHandle(ref, () => {
    // Before the playback exists, a command is dropped and not kept for later.
    const on = (command: (player: Playback) => void) => {
      if (playback.current) command(playback.current);
    };
    return {
      play: () => on(player => player.play()),
      // `idIn` takes the last part without extension and query: "a/611.mp4?t=1" gives "611".
      playUrl: url => on(player => player.open(idIn(url))),
      playVideoId: id => on(player => player.open(String(id))),
      seekPlayer: seconds => on(player => player.seek(seconds)),
      stop: () => on(player => player.reset()),
      resume: () => on(player => player.resume()),
      pause: () => on(player => player.pause()),
      resetPlayer: () => on(player => player.reset()),
      toggleControllerView: showControls,
      setRenderMode: setMode,
      setRate: factor => on(player => player.setRate(factor)),
    };
  }, []);

  return (
    <View style={style}>
      <Screen ref={screen} isFilled={mode === FILLED} onTap={() => latest.current.onSingleTap?.()} />
      {hasControls && (
        <div style={CONTROLS}>
          <div style={REPLAY}>↺</div>
        </div>
      )}
    </View>
  );
}

/**
 * Without `pointerEvents: 'none'` this layer would catch taps on the replay sign, and
 * `onSingleTap` would not be called for them.
 */
const CONTROLS = {
  position: 'absolute',
  inset: 0,
  display: 'grid',
  placeItems: 'center',
  pointerEvents: 'none',
} as const;
const REPLAY = {padding: '0 18px 8px', borderRadius: 50, background: '#000a', color: '#fff', fontSize: 50};
