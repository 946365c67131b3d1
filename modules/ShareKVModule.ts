import {NativeModules} from 'react-native';

/**
 * Android only. Texts stored outside the app: they remain after an uninstall, and the developers' toolbox app writes
 * them. They can change the server, so only apps that are signed with this app's certificate may read or write them. On
 * iOS the keychain has them.
 */
type Spec = {
  /** "" if there is none. */
  getShareKV(name: string): Promise<string>;
  setShareKV(name: string, text: string): Promise<void>;
};
export const ShareKVModule: Partial<Spec> | undefined = NativeModules.ShareKVModule;
