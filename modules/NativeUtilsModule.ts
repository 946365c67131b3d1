import {NativeModules} from 'react-native';

type Spec = {
  /** Milliseconds since the device booted: a clock that nobody can set. It begins at 0 after a reboot. */
  getElapsedRealtime(): Promise<number>;
};
export const NativeUtilsModule: Partial<Spec> | undefined = NativeModules.NativeUtilsModule;
