import {device} from '../device';

const isForNotifications = (permission: string) => permission === 'android.permission.POST_NOTIFICATIONS';

/** The device page says how the person answers. All permissions but that for notifications are one, for storage. */
export const PermissionsAndroid = {
  check: async (permission: string) =>
    isForNotifications(permission) ? device.settings.notifications : device.settings.storagePermission,
  async requestMultiple(permissions: string[]) {
    // From Android 13 on the permission for storage is never granted.
    const grantsStorage = !device.settings.refusesPermissions && parseInt(device.settings.systemVersion, 10) < 13;
    if (!permissions.every(isForNotifications)) device.set({storagePermission: grantsStorage});
    device.note(`asks for ${permissions.join(', ')}`);
    const answers = permissions.map(async name => [
      name,
      (await PermissionsAndroid.check(name)) ? 'granted' : 'denied',
    ]);
    return Object.fromEntries(await Promise.all(answers));
  },
};
