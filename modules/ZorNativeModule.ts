import {NativeModules} from 'react-native';

/** Scripts and facts that only the native host knows. Like every host module it can be missing. */
export const ZorNativeModule: Partial<Spec> & Pick<Spec, 'loadScriptFromAsset'> | undefined = NativeModules.ZorNativeModule;

type Spec = {
  /** Done when the package has run: then its modules can be reached. */
  loadScriptFromAsset(path: string, synchronous: boolean): Promise<void>;
  isTablet(): Promise<boolean>;
};
