import {NativeModules} from 'react-native';

type Spec = {
  captureMessage(message: string, level: 'warning' | 'error'): Promise<void>;
  /** Stands on every later report. */
  setTag(name: string, value: string): Promise<void>;
};
export const CrashReportModule: Partial<Spec> | undefined = NativeModules.CrashReportModule;
