import {codegenNativeCommands, requireNativeComponent, type HostComponent, type ViewProps} from 'react-native';

export type SuperPlayerViewProps = Pick<ViewProps, 'style'> & {
  /** Always "FULLSCREEN": without the controls for a small window. */
  playerMode?: string;
  /** "RENDER_MODE_ADJUST_RESOLUTION" shows the whole picture, "RENDER_MODE_FILL_SCREEN" covers the view. */
  renderMode?: string;
  /** Whether the screen around it is upright. */
  isPortrait?: boolean;
  /** Speed of the playback; 1 is normal. */
  rate?: number;
  /** Sent at each change: 0 playing, 1 paused, 2 loading, 3 ended. */
  onPlayStateChange?(event: {nativeEvent: {state: number}}): void;
  /** In seconds, a few times a second. */
  onPlayProgress?(event: {nativeEvent: {current: number; duration: number}}): void;
  onSingleTap?(): void;
};

export type SuperPlayerView = React.ComponentRef<HostComponent<SuperPlayerViewProps>>;
/** Commands to the view, which is their first argument here only. */
interface Spec {
  play(view: SuperPlayerView): void;
  /** Plays a web address. */
  playUrl(view: SuperPlayerView, url: string): void;
  /** Plays a video of the video service. The host knows the account: it is `videoAppId` of `settings.json`. */
  playVideoId(view: SuperPlayerView, id: string): void;
  seekPlayer(view: SuperPlayerView, seconds: number): void;
  stop(view: SuperPlayerView): void;
  resume(view: SuperPlayerView): void;
  pause(view: SuperPlayerView): void;
  /** Stops, and forgets the video. */
  resetPlayer(view: SuperPlayerView): void;
  /** Shows or hides the player's own controls. */
  toggleControllerView(view: SuperPlayerView, visible: boolean): void;
  setRenderMode(view: SuperPlayerView, mode: string): void;
  setRate(view: SuperPlayerView, rate: number): void;
}
/** React Native's code generator expects this name. */
export const Commands = codegenNativeCommands<Spec>({
  supportedCommands: [
    'play',
    'playUrl',
    'playVideoId',
    'seekPlayer',
    'stop',
    'resume',
    'pause',
    'resetPlayer',
    'toggleControllerView',
    'setRenderMode',
    'setRate',
  ],
});

/** The video service's own player, on Android. The app draws the controls: the player may show its own only at the end. */
export const TxSuperPlayer = requireNativeComponent<SuperPlayerViewProps>('TxSuperPlayer');
/** The same view on iOS and HarmonyOS. */
export const ExSuperPlayer = requireNativeComponent<SuperPlayerViewProps>('ExSuperPlayer');
