import {NativeModules} from 'react-native';

/** In bytes. */
export type RamInfo = {
  totalMemory: number;
  /** Used by the app, on iOS. */
  usedMemory?: number;
  /** Used by the app, on the other platforms. */
  appUsedMemory?: number;
};

type Spec = {getAllRamInfo(): Promise<RamInfo>};
export const RamModule: Partial<Spec> | undefined = NativeModules.RamModule;
