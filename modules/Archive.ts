import {NativeModules} from 'react-native';

/** 7z archives. */
type Spec = {
  /**
   * Extracts the named entries, or all for null, with their folders. Names are literal, without wildcards. Overwrites
   * files; rejects an archive whose entries lead out of `folder`.
   */
  unzip(archive: string, folder: string, entries: readonly string[] | null): Promise<unknown>;
  /** HarmonyOS only: the app's id there. */
  getAppIdentifier(): Promise<string>;
};
export const Archive: Spec | undefined = NativeModules.Archive;
