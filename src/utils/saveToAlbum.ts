import {PermissionsAndroid} from 'react-native';
import {CameraRoll} from '@react-native-camera-roll/camera-roll';
import {platform} from '../../common/platform';
import {requestWritePermission, STORAGE} from './initWritePermission';

async function isNewlyAllowed() {
  if (platform.name !== 'android' || (await PermissionsAndroid.check(STORAGE))) return false;
  return requestWritePermission();
}

/** Newer Android versions need no permission, so it is requested only after a failure. */
export async function saveToAlbum(path: string) {
  const save = () => CameraRoll.saveAsset(`file://${path}`, {type: 'photo'});
  try {
    await save();
  } catch (error) {
    if (!(await isNewlyAllowed())) throw error;
    await save();
  }
}
