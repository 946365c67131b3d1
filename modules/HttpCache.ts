import {NativeModules} from 'react-native';

type Spec = {
  /** Empties the cache of all that the app and its web pages have fetched. */
  clearCache(): void;
};
export const HttpCache: Partial<Spec> | undefined = NativeModules.HttpCache;
