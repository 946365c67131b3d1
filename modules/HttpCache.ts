import {NativeModules} from 'react-native';

/** iOS only: called after a memory warning while a web page is open. */
type Spec = {
  /** Empties the cache of the app's requests and of its web views. */
  clearCache(): void;
};
export const HttpCache: Partial<Spec> | undefined = NativeModules.HttpCache;
