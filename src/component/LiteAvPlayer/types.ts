import type {StyleProp, ViewStyle} from 'react-native';

/** Play states by the video kit's own numbers. The player can report others, too. */
export const TencentPlayEvent = {
  PLAY_EVT_PLAY_PROGRESS: 2005,
  PLAY_EVT_PLAY_END: 2006,
  PLAY_EVT_PLAY_LOADING: 2007,
} as const;

export interface LiteAvPlayerHandle {
  /** `fileId`: a video of the video service; `appId`: the app's account there. */
  play(video: {fileId: string; appId: number}): void;
  /** Resolves once the video has paused. */
  pause(): Promise<void>;
  /** After an error, reloads the video and continues from the last position. */
  resume(): void;
  seek(seconds: number): void;
  /** Stops the video and frees the player. */
  resetPlayer(): void;
  /** From 0 to 100. */
  setVolume(level: number): void;
}

export interface LiteAvPlayerProps {
  style?: StyleProp<ViewStyle>;
  onPlayStateChange?(state: number): void;
  /** Called when the screen has to show or hide its controls. */
  onControllerViewChange?(isVisible: boolean): void;
  onPlayError?(): void;
  /** In seconds. */
  onProgress?(progress: {current: number; duration: number}): void;
}
