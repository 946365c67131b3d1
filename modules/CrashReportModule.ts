import {NativeModules} from 'react-native';

type Spec = {
  captureMessage(message: string, level: 'warning' | 'error'): Promise<void>;
};
export const CrashReportModule: Partial<Spec> | undefined = NativeModules.CrashReportModule;
