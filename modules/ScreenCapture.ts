import {NativeModules} from 'react-native';

export type ScreenCaptureEvents = {
  /** The user has taken a screenshot. `uri`: path of the picture. */
  ScreenCapture: {uri?: string};
};

/**
 * Detects screenshots. Android and iOS. From Android 13 on it needs the permission `READ_MEDIA_IMAGES`, which the user
 * grants in the system's settings.
 */
type Spec = {
  /** `keywords`: parts of folder names that mean screenshots, separated by commas. Android looks for them. */
  startListener(keywords: string): void;
  stopListener(): void;
  /** Deletes the pictures that `screenCapture` has made. */
  clearCache(): Promise<unknown>;
  /** Takes a screenshot, and resolves to the path of the picture. */
  screenCapture(withStatusBar: boolean): Promise<unknown>;
};
export const ScreenCapture: Partial<Spec> | undefined = NativeModules.ScreenCapture;
