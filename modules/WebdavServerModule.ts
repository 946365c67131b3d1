import {NativeModules, requireNativeComponent, type ViewProps} from 'react-native';

/** Android only, for developers. */
type Spec = {
  /** Serves a folder by WebDAV. The host chooses the port, and shows the address. */
  webdav(folder: string): Promise<void>;
};
export const WebdavServerModule: Partial<Spec> | undefined = NativeModules.WebdavServerModule;

/** Reserved: no screen of the app mounts it. */
export const WebdavServerView = requireNativeComponent<ViewProps>('WebdavServerView');
