import {NativeModules, requireNativeComponent, type ViewProps} from 'react-native';

/** Android only, for developers. */
type Spec = {
  /** Serves a folder by WebDAV on a port that the host chooses. */
  webdav(folder: string): Promise<void>;
};
export const WebdavServerModule: Partial<Spec> | undefined = NativeModules.WebdavServerModule;

/** Reserved: no screen of the app mounts it. */
export const WebdavServerView = requireNativeComponent<ViewProps>('WebdavServerView');
