import {NativeModules} from 'react-native';

export type ExceptionEvents = {
  /**
   * Native code has crashed; the payload describes it. Keep the process alive for another half a second, so that the app
   * can store that the next start has to upload the log files.
   */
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
