import {NativeModules} from 'react-native';

/** A crash reporting service of the host's choice, which reports crashes of native code by itself. */
type Spec = {
  captureMessage(message: string, level: 'info' | 'warning' | 'error'): Promise<void>;
  captureError(error: {name: string; message: string; stack?: string}): Promise<void>;
  /** Added to every later report. */
  setTag(name: string, value: string): Promise<void>;
};
export const CrashReportModule: Partial<Spec> | undefined = NativeModules.CrashReportModule;
