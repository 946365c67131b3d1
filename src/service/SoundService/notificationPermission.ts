import {NotificationSettings} from '../../../modules/NotificationSettings';
import {askPhone} from '../../../common/askPhone';
import {STORE_USER_PERMISSIONS, USER_PERMISSION_KEY} from '#/common/Constants';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {changeNotificationOpenStatus} from '#/state/actions/devicesFields';
import {canParseToJSON} from '#/utils/Utils';

/** Called at each return to the app, because users change the permission in the system's settings. */
export async function refreshNotificationPermission() {
  const isAllowed = await askPhone(() => NotificationSettings?.checkNotificationStatus?.());
  if (isAllowed === undefined) return;
  StoreManager.getInstance().dispatch(changeNotificationOpenStatus(isAllowed));
  const stored = DataDB.getItem(STORE_USER_PERMISSIONS);
  const permissions = {
    ...(canParseToJSON(stored) && JSON.parse(stored)),
    [USER_PERMISSION_KEY.NOTIFICATION]: isAllowed ? 1 : 0,
  };
  DataDB.setItem(STORE_USER_PERMISSIONS, JSON.stringify(permissions));
  const text = Object.entries(permissions)
    .map(([name, value]) => `${name}=${value}`)
    .join('&');
  AnalyticsModule.set_super_properties({user_permission: JSON.stringify(text)});
}
