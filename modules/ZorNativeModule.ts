import {NativeModules} from 'react-native';

type Spec = {
  /** Done when the package has run: then its modules can be reached. */
  loadScriptFromAsset(path: string, synchronous: boolean): Promise<void>;
  isTablet(): Promise<boolean>;
};
/** Like every host module, it or one of its methods can be missing. */
export const ZorNativeModule: Partial<Spec> | undefined = NativeModules.ZorNativeModule;
