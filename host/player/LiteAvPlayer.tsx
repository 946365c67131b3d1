/*
 * Plays videos in views that the app steers by `nativeID`: `liteAvPlayer` finds the mounted
 * `Player` in a shared map and passes the command to its `Playback`. What the playback reports
 * goes back through the view's newest props, states as numeric codes. `Player` adds the timing of
 * the controls, which are reported but not drawn here. Commands for a view that is not mounted do
 * nothing.
 */
import React, {useLayoutEffect, useRef} from 'react';
import {View} from 'react-native';
import type {LiteAvPlayerViewProps} from '../../modules/LiteAvPlayerModule';
import {Playback} from './Playback';
import {Screen} from './Screen';

/** The kit's own numbers. */
const CODES = {playing: 2005, ended: 2006, loading: 2007};
/** The controls are hidden after this time, in ms. */
const CONTROLS = 5000;

/** One mounted view: the playback, and when the kit would show its controls. */
class Player {
  readonly playback: Playback;
  private hasControls = false;
  private hiding?: ReturnType<typeof setTimeout>;

  constructor(
    screen: Element,
    private readonly props: {current: LiteAvPlayerViewProps},
  ) {
    this.playback = new Playback(screen, {
      changed: state => {
        // Only the app pauses a video, so it gets no event for that.
        if (state === 'paused') return;
        props.current.onPlayStateChange?.({nativeEvent: {state: CODES[state]}});
        // `Playback` sets its state before it calls `changed`, so `showControls` sees 'ended' here
        // and starts no timer: the controls stay after the end.
        if (state === 'ended') this.showControls(true);
      },
      moved: (current, duration) => props.current.onProgress?.({nativeEvent: {current, duration}}),
      failed: () => props.current.onPlayError?.(),
    });
  }
  play(video: string) {
    this.playback.open(video);
    this.showControls(true);
  }
  tap() {
    this.showControls(!this.hasControls);
  }
  end() {
    // Without this, the timer could still report hidden controls after the view is gone.
    clearTimeout(this.hiding);
    this.playback.end();
  }

  private showControls(isVisible: boolean) {
    // An older timer must not hide controls that were just shown again.
    clearTimeout(this.hiding);
    this.hasControls = isVisible;
    if (isVisible && this.playback.state !== 'ended')
      this.hiding = setTimeout(() => this.showControls(false), CONTROLS);
    this.props.current.onControllerViewChange?.({nativeEvent: {isVisible}});
  }
}

/** By the `nativeID` of their views. */
const players = new Map<string, Player>();

export const liteAvPlayer = {
  play: (view: string, {fileId}: {fileId: string}) => players.get(view)?.play(String(fileId)),
  pause: async (view: string) => players.get(view)?.playback.pause(),
  resume: (view: string) => players.get(view)?.playback.resume(),
  seek: (view: string, seconds: number) => players.get(view)?.playback.seek(seconds),
  resetPlayer: (view: string) => players.get(view)?.playback.reset(),
  // The level comes in percent: 40 becomes 0.4, and 150 is cut to 1 by `Playback`.
  setVolume: (view: string, level: number) => players.get(view)?.playback.setVolume(level / 100),
};

/** The view of `LiteAvPlayerModule`. */
export function LiteAvPlayerView(props: LiteAvPlayerViewProps) {
  const {nativeID, style} = props;
  const screen = useRef<SVGSVGElement>(null);
  const latest = useRef(props);
  // Runs after each commit, so the long-lived `Player` calls the current handlers and is not
  // rebuilt for new ones.
  useLayoutEffect(() => {
    latest.current = props;
  });
  useLayoutEffect(() => {
    const player = new Player(screen.current!, latest);
    players.set(nativeID, player);
    return () => {
      player.end();
      players.delete(nativeID);
    };
  }, [nativeID]);
  return (
    <View style={style}>
      <Screen ref={screen} onTap={() => players.get(nativeID)?.tap()} />
    </View>
  );
}
