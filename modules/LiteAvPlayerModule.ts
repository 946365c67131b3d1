import {NativeModules, requireNativeComponent, type ViewProps} from 'react-native';

export type LiteAvPlayerViewProps = Pick<ViewProps, 'style'> & {
  /** The module's methods address the view by this id. */
  nativeID: string;
  /** 2005 playing, 2006 ended, 2007 loading. Other codes are ignored. */
  onPlayStateChange?(event: {nativeEvent: {state: number}}): void;
  /**
   * Shows or hides the page's controls. Send true at the start, at the end and after a tap, and false 5 seconds later or
   * at the next tap.
   */
  onControllerViewChange?(event: {nativeEvent: {isVisible: boolean}}): void;
  onPlayError?(): void;
  /** In seconds. */
  onProgress?(event: {nativeEvent: {current: number; duration: number}}): void;
};

/** A player of the video service, Tencent VOD. `view`: the `nativeID` of a mounted view. */
type Spec = {
  /** `fileId`: the video; `appId`: the app's account at the service. */
  play(view: string, video: {fileId: string; appId: number}): void;
  /** Resolves once the video has paused. */
  pause(view: string): Promise<void>;
  resume(view: string): void;
  seek(view: string, seconds: number): void;
  /** Stops, and forgets the video. */
  resetPlayer(view: string): void;
  /** From 0 to 100. */
  setVolume(view: string, level: number): void;
};
export const LiteAvPlayerModule: Partial<Spec> | undefined = NativeModules.LiteAvPlayerModule;

/** Only the picture: the page draws the controls over it. */
export const NativeLiteAvPlayer = requireNativeComponent<LiteAvPlayerViewProps>('LiteAvPlayerView');
