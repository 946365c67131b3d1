import {NativeModules} from 'react-native';

/** iOS only. */
type Spec = {
  /** 1 if the user has switched cellular data off for this app. */
  checkPermission(): Promise<number>;
};
export const CellularNetworkPermissionModule: Partial<Spec> | undefined = NativeModules.CellularNetworkPermissionModule;
