import {NativeModules} from 'react-native';

type Spec = {
  /** Opens the system's network settings. Android only. */
  openNetworkSettings(): void;
};
export const SettingsTool: Partial<Spec> | undefined = NativeModules.SettingsTool;
