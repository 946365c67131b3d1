import {NativeModules} from 'react-native';

/** All in the phone's own unit. */
export type RamInfo = {
  totalMemory: number;
  /** What the app takes: on iOS. */
  usedMemory?: number;
  /** The same on the other platforms. */
  appUsedMemory?: number;
};

type Spec = {getAllRamInfo(): Promise<RamInfo>};
export const RamModule: Partial<Spec> | undefined = NativeModules.RamModule;
