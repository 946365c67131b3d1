import {NativeModules} from 'react-native';

/** Where an installation came from; `data` is JSON text on Android and a record on iOS. */
export type InstallSource = {channel?: string; data?: string | Record<string, unknown>};
export type InstallListener = (source: InstallSource) => void;

type Spec = {
  init(options?: {adid: string}): void;
  /** Answers within that many seconds. */
  getInstall(seconds: number, callback: InstallListener): void;
  addWakeUpListener(callback: InstallListener): void;
  removeWakeUpListener(callback: InstallListener): void;
  /** The id under which the service knows this installation. */
  getOperationId(): Promise<string>;
  /** This installation has led to a new account. The host keeps this and the next call until the service runs. */
  reportRegister(): void;
  /** It has led to the named action. */
  reportEffectPoint(name: string, value: number, extra: Record<string, string> | null): void;
};
export const OpenInstallModule: Partial<Spec> | undefined = NativeModules.OpenInstallModule;
