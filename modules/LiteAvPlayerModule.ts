import {NativeModules, requireNativeComponent, type ViewProps} from 'react-native';

export type LiteAvPlayerViewProps = Pick<ViewProps, 'style'> & {
  /** Names the view in the module's commands. */
  nativeID: string;
  /** A code of the video kit. */
  onPlayStateChange?(event: {nativeEvent: {state: number}}): void;
  onControllerViewChange?(event: {nativeEvent: {isVisible: boolean}}): void;
  onPlayError?(): void;
  /** In seconds. */
  onProgress?(event: {nativeEvent: {current: number; duration: number}}): void;
};

type Spec = {
  /** `fileId`: a video of the video service; `appId`: the app's account there. */
  play(view: string, video: {fileId: string; appId: number}): void;
  /** Resolves once the video stands still. */
  pause(view: string): Promise<void>;
  resume(view: string): void;
  seek(view: string, seconds: number): void;
  resetPlayer(view: string): void;
  /** From 0 to 100. */
  setVolume(view: string, level: number): void;
};
export const LiteAvPlayerModule: Partial<Spec> | undefined = NativeModules.LiteAvPlayerModule;

export const NativeLiteAvPlayer = requireNativeComponent<LiteAvPlayerViewProps>('LiteAvPlayerView');
