import {NativeModules} from 'react-native';

/** For testers: the launcher icon shows the server environment. */
type Spec = {
  /** "Default", "Prerelease", "Develop" or "Custom". */
  getIconName(): Promise<string>;
  changeIcon(from: string, to: string): Promise<void>;
};
export const LauncherIconModule: Partial<Spec> | undefined = NativeModules.LauncherIconModule;
