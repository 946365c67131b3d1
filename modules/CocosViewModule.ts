import {NativeModules} from 'react-native';

/** The game engine's view, which also holds the launch picture. */
type Spec = {
  appLoadStart(): Promise<void>;
  setLoadingPageMount(): Promise<void>;
  /** The first page is drawn: the host takes its launch picture away. */
  appLoadEnd(): Promise<void>;
  onResume(): Promise<void>;
  onPause(): Promise<void>;
};
export const CocosViewModule: Partial<Spec> | undefined = NativeModules.CocosViewModule;
