import {NativeModules} from 'react-native';

/**
 * The sides are those of react-native-screens: "LANDSCAPE_LEFT" is `SCREEN_ORIENTATION_REVERSE_LANDSCAPE` on Android and
 * `UIInterfaceOrientationMaskLandscapeLeft` on iOS. "LANDSCAPE" allows both.
 */
export type ScreenSide = 'PORTRAIT' | 'LANDSCAPE' | 'LANDSCAPE_LEFT' | 'LANDSCAPE_RIGHT';

/** Android and HarmonyOS. */
type Spec = {
  /** Resolves without waiting for the screen to turn. */
  lockOrientation(side: ScreenSide): Promise<void>;
  /** Android only. Drops the window's own brightness, so that the system's setting applies again. */
  resetBrightness(): Promise<void>;
};
export const ScreenModule: Partial<Spec> | undefined = NativeModules.ScreenModule;
