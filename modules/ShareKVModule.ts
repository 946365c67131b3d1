import {NativeModules} from 'react-native';

/** Texts outside the app's own store: they outlive it, and other apps of the same maker write them. */
type Spec = {
  getShareKV(name: string): Promise<string>;
  setShareKV(name: string, text: string): Promise<void>;
};
export const ShareKVModule: Partial<Spec> | undefined = NativeModules.ShareKVModule;
