import {NativeModules} from 'react-native';

/** Notices when a person takes a screenshot: it then sends an event of its own name with the picture's path as `uri`. */
type Spec = {
  /** `keywords`: what folders of screenshots are called, separated by commas. */
  startListener(keywords: string): void;
  stopListener(): void;
  clearCache(): Promise<unknown>;
  screenCapture(withStatusBar: boolean): Promise<unknown>;
};
export const ScreenCapture: Partial<Spec> | undefined = NativeModules.ScreenCapture;
