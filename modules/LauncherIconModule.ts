import {NativeModules} from 'react-native';

type Spec = {
  getIconName(): Promise<string>;
  changeIcon(from: string, to: string): Promise<void>;
};
export const LauncherIconModule: Partial<Spec> | undefined = NativeModules.LauncherIconModule;
