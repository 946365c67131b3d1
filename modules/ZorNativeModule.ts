import {NativeModules} from 'react-native';

/** Runs the packages, and describes the device. */
type Spec = {
  /** Versions of the two packages that were installed with the app. */
  shippedVersions(): {commonVersion: string; businessVersion: string};
  /**
   * Runs a package from a file, and resolves when its code has run. Rejects a file that is missing or empty. Android and
   * HarmonyOS get the full path, the same path again, and false; iOS gets the full path and false.
   */
  loadScriptFromFile(
    path: string,
    ...more: [samePath: string, synchronous: boolean] | [synchronous: boolean]
  ): Promise<void>;
  /** Android and HarmonyOS. The same for a package in the app's assets; `path` begins below `assets/`. */
  loadScriptFromAsset(path: string, synchronous: boolean): Promise<void>;
  /**
   * Ends the script runtime, chooses the start-up package again and runs it in a new one. Called only before `appLoadEnd`.
   * Never resolves.
   */
  restart(): Promise<void>;
  /** Whether the device is a tablet, whatever the window's size. */
  isTablet(): Promise<boolean>;
  /** An id of the device that stays the same, such as the Android ID or `identifierForVendor`. */
  getIdentify(): Promise<string>;
  /** Android only. The device's id for advertisers; "" if there is none. */
  getOaid(): Promise<string>;
  /** The host's addresses, for a log line. Rejects if the name cannot be resolved. */
  queryIpByHostName(host: string): Promise<string>;
  /** Whether the screen stays on while the app is in front. */
  setKeepScreenOn(on: boolean): Promise<unknown>;
};
export const ZorNativeModule: Partial<Spec> | undefined = NativeModules.ZorNativeModule;
