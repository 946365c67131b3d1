import {NativeModules} from 'react-native';

export type ScreenSide = 'PORTRAIT' | 'LANDSCAPE' | 'LANDSCAPE_LEFT' | 'LANDSCAPE_RIGHT';

type Spec = {
  /** "LANDSCAPE" takes either side. The screen turns a moment later. */
  lockOrientation(side: ScreenSide): Promise<void>;
  getOrientation(): Promise<ScreenSide>;
  /** Gives the brightness back to the system's own setting. */
  resetBrightness(): Promise<void>;
};
export const ScreenModule: Partial<Spec> | undefined = NativeModules.ScreenModule;
