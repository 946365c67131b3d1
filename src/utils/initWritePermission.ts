import {PermissionsAndroid} from 'react-native';
import {getSystemVersion} from 'react-native-device-info';

export const STORAGE = 'android.permission.WRITE_EXTERNAL_STORAGE';

export const requestWritePermission = async () =>
  (await PermissionsAndroid.requestMultiple([STORAGE]))[STORAGE] === 'granted';

/** Whether the app may write to Android's public folders. From version 13 on the permission is neither needed nor granted. */
export async function initWritePermission() {
  if (Number(getSystemVersion()) >= 13) return true;
  return requestWritePermission();
}
