import {mayUseCamera} from '../../modules/cameraPermission';
import {device} from '../device';

const NOTIFICATIONS = 'android.permission.POST_NOTIFICATIONS';
const CAMERA = 'android.permission.CAMERA';

const PICTURES = 'android.permission.READ_MEDIA_IMAGES';

/** From Android 13 on there are permissions for each kind of media, and the one for storage is never granted. */
const hasMediaPermissions = () => parseInt(device.settings.systemVersion, 10) >= 13;

/** The panel says how the person answers. */
function askForStorage() {
  if (!hasMediaPermissions()) device.set({storagePermission: !device.settings.refusesPermissions});
}

/** All permissions but those for notifications, the camera and pictures are one, for storage. */
export const PermissionsAndroid = {
  async check(permission: string) {
    const {notifications, camera, storagePermission} = device.settings;
    if (permission === CAMERA) return camera === 'allowed';
    if (permission === NOTIFICATIONS) return notifications;
    return storagePermission && hasMediaPermissions() === (permission === PICTURES);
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
