import {NativeModules} from 'react-native';

type Spec = {
  /** The first page is drawn: the host takes its launch picture away. */
  appLoadEnd(): Promise<void>;
};
export const CocosViewModule: Partial<Spec> | undefined = NativeModules.CocosViewModule;
