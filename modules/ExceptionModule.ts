import {NativeModules} from 'react-native';

/** Notices crashes of the phone's own code: it then sends the event "NativeCrash" with a text. */
type Spec = {
  setNativeHandler(options: {forceQuit: boolean; keepsPlatformHandler: boolean}): void;
};
export const ExceptionModule: Partial<Spec> | undefined = NativeModules.ExceptionModule;
