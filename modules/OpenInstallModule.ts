import {NativeModules} from 'react-native';

/** Where an installation came from; `data` is JSON text on Android and a record on iOS. */
export type InstallSource = {channel?: string; data?: string | Record<string, unknown>};
type Listener = (source: InstallSource) => void;

type Spec = {
  init(options?: {adid: string}): void;
  /** Answers within that many seconds. */
  getInstall(seconds: number, callback: Listener): void;
  addWakeUpListener(callback: Listener): void;
  removeWakeUpListener(callback: Listener): void;
};
export const OpenInstallModule: Partial<Spec> | undefined = NativeModules.OpenInstallModule;
