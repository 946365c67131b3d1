import {NativeModules} from 'react-native';

type Spec = {
  /** Name of the store or the maker that the app was installed from. */
  getDownloadChannel(): Promise<string>;
};
export const AppDownloaderModule: Partial<Spec> | undefined = NativeModules.AppDownloaderModule;
