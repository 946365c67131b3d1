import {device} from '../device';

const isForNotifications = (permission: string) => permission === 'android.permission.POST_NOTIFICATIONS';

/** The device page says how the person answers. All permissions but that for notifications are one, for storage. */
export const PermissionsAndroid = {
  check: async (permission: string) =>
    isForNotifications(permission) ? device.settings.notifications : device.settings.storagePermission,
  async requestMultiple(permissions: string[]) {
    if (!permissions.every(isForNotifications)) device.set({storagePermission: !device.settings.refusesPermissions});
    device.note(`asks for ${permissions.join(', ')}`);
    const answers = permissions.map(async name => [
      name,
      (await PermissionsAndroid.check(name)) ? 'granted' : 'denied',
    ]);
    return Object.fromEntries(await Promise.all(answers));
  },
};
