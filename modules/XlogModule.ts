import {NativeModules} from 'react-native';

/** The writer of the phone's log files. */
type Spec = {
  /**
   * Writes all further lines to files in this folder, one file a day; their names begin with `prefix` and end in
   * ".xlog". The host deletes them after ten days.
   */
  openAppender(folder: string, prefix: string): Promise<void>;
  /** Levels: info, debug, warning, error. Lines written before `openAppender` are kept. */
  write(level: 'i' | 'd' | 'w' | 'e', line: string): void;
  /** Resolves once the files hold all lines so far. */
  appenderFlush(synchronous: boolean): Promise<void>;
};
export const XlogModule: Partial<Spec> | undefined = NativeModules.XlogModule;
