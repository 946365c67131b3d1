import {codegenNativeCommands, requireNativeComponent, type HostComponent, type ViewProps} from 'react-native';

export type SuperPlayerViewProps = Pick<ViewProps, 'style'> & {
  playerMode?: string;
  renderMode?: string;
  /** Speed of the playback; 1 is normal. */
  rate?: number;
  /** A `PlayerState`, whenever it changes. */
  onPlayStateChange?(event: {nativeEvent: {state: number}}): void;
  /** In seconds, a few times a second. */
  onPlayProgress?(event: {nativeEvent: {current: number; duration: number}}): void;
  onSingleTap?(): void;
};

export type SuperPlayerView = React.ComponentRef<HostComponent<SuperPlayerViewProps>>;
interface Spec {
  play(view: SuperPlayerView): void;
  playUrl(view: SuperPlayerView, url: string): void;
  playVideoId(view: SuperPlayerView, id: string): void;
  seekPlayer(view: SuperPlayerView, seconds: number): void;
  stop(view: SuperPlayerView): void;
  resume(view: SuperPlayerView): void;
  pause(view: SuperPlayerView): void;
  resetPlayer(view: SuperPlayerView): void;
  toggleControllerView(view: SuperPlayerView, visible: boolean): void;
  setRenderMode(view: SuperPlayerView, mode: string): void;
  setRate(view: SuperPlayerView, rate: number): void;
}
/** React Native's compiler wants this name. */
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

/** The same view under the names that it has on Android, and on iOS and HarmonyOS. */
export const TxSuperPlayer = requireNativeComponent<SuperPlayerViewProps>('TxSuperPlayer');
export const ExSuperPlayer = requireNativeComponent<SuperPlayerViewProps>('ExSuperPlayer');
