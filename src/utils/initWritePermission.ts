import {PermissionsAndroid} from 'react-native';
import {getSystemVersion} from 'react-native-device-info';

export const STORAGE = 'android.permission.WRITE_EXTERNAL_STORAGE';

export const requestWritePermission = async () =>
  (await PermissionsAndroid.requestMultiple([STORAGE]))[STORAGE] === 'granted';

/** Android 13 has replaced the permission for storage: writing needs none, and reading one for each kind of media. */
export const hasMediaPermissions = () => Number(getSystemVersion()) >= 13;

/** Whether the app may write to Android's public folders. */
export async function initWritePermission() {
  if (hasMediaPermissions()) return true;
  return requestWritePermission();
}
