import {NativeModules} from 'react-native';

/** 7z archives. */
type Spec = {
  /** Without entries everything is taken out. */
  unzip(archive: string, folder: string, entries?: readonly string[]): Promise<unknown>;
  /** HarmonyOS only. */
  getAppIdentifier(): Promise<string>;
};
export const Archive: Spec | undefined = NativeModules.Archive;
