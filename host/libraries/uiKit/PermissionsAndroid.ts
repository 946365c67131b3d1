import {device} from '../device';

/** Knows the one permission that the app asks for; the device page says how the person answers. */
export const PermissionsAndroid = {
  check: async (_permission: string) => device.settings.storagePermission,
  async requestMultiple(permissions: string[]) {
    const isGranted = !device.settings.refusesPermissions;
    device.set({storagePermission: isGranted});
    device.note(`asks for ${permissions.join(', ')}`);
    return Object.fromEntries(permissions.map(name => [name, isGranted ? 'granted' : 'denied']));
  },
};
