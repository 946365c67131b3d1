import {PermissionsAndroid} from 'react-native';
import {CameraRoll} from '@react-native-camera-roll/camera-roll';
import {platform} from '../../common/platform';
import {requestWritePermission, STORAGE} from './initWritePermission';

async function isNewlyAllowed() {
  if (platform.name !== 'android' || (await PermissionsAndroid.check(STORAGE))) return false;
  return requestWritePermission();
}

/**
 * On iOS the library reads a saved picture back. If the user has only allowed the app to add pictures, it then rejects
 * with an error of its own. Errors of the system have another domain.
 */
const isSavedUnread = (error: unknown) =>
  error instanceof Error &&
  'code' in error &&
  'domain' in error &&
  error.code === 'E_UNABLE_TO_SAVE' &&
  error.domain === 'RCTErrorDomain';

/** Newer Android versions need no permission, so it is requested only after a failure. */
export async function saveToAlbum(path: string) {
  const save = () => CameraRoll.saveAsset(`file://${path}`, {type: 'photo'});
  try {
    await save();
  } catch (error) {
    if (isSavedUnread(error)) return;
    if (!(await isNewlyAllowed())) throw error;
    await save();
  }
}
