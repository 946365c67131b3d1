import {NativeModules, requireNativeComponent, type ViewProps} from 'react-native';

type Spec = {
  /** Shows a folder to the developers' machines. */
  webdav(folder: string): Promise<void>;
};
export const WebdavServerModule: Partial<Spec> | undefined = NativeModules.WebdavServerModule;

/** The server's native view. The server runs without it. */
export const WebdavServerView = requireNativeComponent<ViewProps>('WebdavServerView');
