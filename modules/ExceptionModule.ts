import {NativeModules} from 'react-native';

export type ExceptionEvents = {
  /** Native code has crashed; the payload describes it. */
  NativeCrash: string;
};

/** Reports crashes of native code. */
type Spec = {
  /**
   * `keepsPlatformHandler`: the handlers that were installed before run afterwards. `forceQuit`: end the process without
   * them.
   */
  setNativeHandler(options: {forceQuit: boolean; keepsPlatformHandler: boolean}): void;
};
export const ExceptionModule: Partial<Spec> | undefined = NativeModules.ExceptionModule;
