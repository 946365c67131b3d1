import {CellularNetworkPermissionModule} from '../../modules/CellularNetworkPermissionModule';

export const CellularNetworkPermission = {
  /** iOS: 1 when the user has switched cellular data off for this app. */
  checkPermission: () => CellularNetworkPermissionModule?.checkPermission?.(),
};
