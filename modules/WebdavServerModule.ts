import {NativeModules} from 'react-native';

type Spec = {
  /** Shows a folder to the developers' machines. */
  webdav(folder: string): Promise<void>;
};
export const WebdavServerModule: Partial<Spec> | undefined = NativeModules.WebdavServerModule;
