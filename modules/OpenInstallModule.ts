import {NativeModules} from 'react-native';

/** Where an installation came from; `data` is JSON text on Android and a record on iOS. */
export type InstallSource = {channel?: string; data?: string | Record<string, unknown>};
export type InstallListener = (source: InstallSource) => void;

export type OpenInstallEvents = {
  /** A page that uses the service has opened the app. If this started the app, the host keeps the event until `addListener`. */
  onOpenInstallWakeUp: InstallSource;
};

/** OpenInstall, which attributes installations. Android and iOS. */
type Spec = {
  /** `adid`: the id for advertisers, on iOS. */
  init(options: {adid: string} | null): void;
  /** Calls back within that many seconds, without fields if nothing is known. */
  getInstall(seconds: number, callback: InstallListener): void;
  /** The service's id of this installation. */
  getOperationId(): Promise<string>;
  /** Reports a new account. The host keeps this and the next call until the service has started. */
  reportRegister(): void;
  /** Reports the named action. */
  reportEffectPoint(name: string, value: number, extra: Record<string, string> | null): void;
};
export const OpenInstallModule: Partial<Spec> | undefined = NativeModules.OpenInstallModule;
