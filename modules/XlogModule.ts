import {NativeModules} from 'react-native';

/** The writer of the phone's log files. */
type Spec = {
  /** From now on lines go to files in this folder, a new one each day; their names begin with `prefix` and end in ".xlog". */
  openAppender(folder: string, prefix: string): Promise<void>;
  write(level: 'i' | 'd' | 'w' | 'e', line: string): void;
  /** Afterwards the files hold all lines so far. */
  appenderFlush(synchronous: boolean): Promise<void>;
};
export const XlogModule: Partial<Spec> | undefined = NativeModules.XlogModule;
