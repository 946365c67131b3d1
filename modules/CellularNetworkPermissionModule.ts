import {NativeModules} from 'react-native';

type Spec = {
  /** 1 when the person has switched cellular data off for this app. */
  checkPermission(): Promise<number>;
};
export const CellularNetworkPermissionModule: Partial<Spec> | undefined = NativeModules.CellularNetworkPermissionModule;
