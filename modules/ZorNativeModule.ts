import {NativeModules} from 'react-native';

type Spec = {
  /** Versions of the two packages that were installed with the app. Synchronous. */
  shippedVersions(): {commonVersion: string; businessVersion: string};
  /**
   * Runs a package from a file; done when it has run: then its modules can be reached.
   * Android wants the full path twice, then the flag; iOS the path and the flag.
   */
  loadScriptFromFile(
    path: string,
    ...more: [samePath: string, synchronous: boolean] | [synchronous: boolean]
  ): Promise<void>;
  /** The same for a package shipped with the app. */
  loadScriptFromAsset(path: string, synchronous: boolean): Promise<void>;
  /** Ends the script runtime and starts the app in a new one, as after a cold start. Never resolves. */
  restart(): Promise<void>;
  isTablet(): Promise<boolean>;
  /** The device's own id. */
  getIdentify(): Promise<string>;
  /** The device's id for advertisers. */
  getOaid(): Promise<string>;
  /** The host's addresses, for a log line. Rejects if the name cannot be resolved. */
  queryIpByHostName(host: string): Promise<string>;
  setKeepScreenOn(on: boolean): Promise<unknown>;
};
/** Like every host module, it or one of its methods can be missing. */
export const ZorNativeModule: Partial<Spec> | undefined = NativeModules.ZorNativeModule;
