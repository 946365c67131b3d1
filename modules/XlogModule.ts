import {NativeModules} from 'react-native';

/** The writer of the native log files. */
type Spec = {
  appenderFlush(synchronous: boolean): Promise<void>;
};
export const XlogModule: Partial<Spec> | undefined = NativeModules.XlogModule;
