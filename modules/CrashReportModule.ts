import {NativeModules} from 'react-native';

type Spec = {
  captureMessage(message: string, level: 'info' | 'warning' | 'error'): Promise<void>;
  captureError(error: {name: string; message: string; stack?: string}): Promise<void>;
  /** Stands on every later report. */
  setTag(name: string, value: string): Promise<void>;
};
export const CrashReportModule: Partial<Spec> | undefined = NativeModules.CrashReportModule;
