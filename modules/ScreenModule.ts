import {NativeModules} from 'react-native';

export type ScreenSide = 'PORTRAIT' | 'LANDSCAPE' | 'LANDSCAPE_LEFT' | 'LANDSCAPE_RIGHT';

/** Android and HarmonyOS. */
type Spec = {
  /** "LANDSCAPE" allows both landscape sides. Resolves without waiting for the screen to turn. */
  lockOrientation(side: ScreenSide): Promise<void>;
  getOrientation(): Promise<ScreenSide>;
  /** Android only. Drops the window's own brightness, so that the system's setting applies again. */
  resetBrightness(): Promise<void>;
};
export const ScreenModule: Partial<Spec> | undefined = NativeModules.ScreenModule;
