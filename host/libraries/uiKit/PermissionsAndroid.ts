import {mayUseCamera} from '../../modules/cameraPermission';
import {device} from '../device';

const NOTIFICATIONS = 'android.permission.POST_NOTIFICATIONS';
const CAMERA = 'android.permission.CAMERA';

/** From Android 13 on it is never granted. The panel says how the person answers. */
function askForStorage() {
  const {refusesPermissions, systemVersion} = device.settings;
  device.set({storagePermission: !refusesPermissions && parseInt(systemVersion, 10) < 13});
}

/** All permissions but those for notifications and the camera are one, for storage. */
export const PermissionsAndroid = {
  async check(permission: string) {
    const {notifications, camera, storagePermission} = device.settings;
    if (permission === CAMERA) return camera === 'allowed';
    return permission === NOTIFICATIONS ? notifications : storagePermission;
  },
  async requestMultiple(permissions: string[]) {
    device.note(`asks for ${permissions.join(', ')}`);
    if (permissions.includes(CAMERA)) await mayUseCamera();
    if (permissions.some(name => name !== CAMERA && name !== NOTIFICATIONS)) askForStorage();
    const answers = permissions.map(async name => [
      name,
      (await PermissionsAndroid.check(name)) ? 'granted' : 'denied',
    ]);
    return Object.fromEntries(await Promise.all(answers));
  },
};
