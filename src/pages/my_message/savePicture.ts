import {Image} from 'react-native';
import blob from 'react-native-blob-util';
import {download} from '../../../common/files';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {saveToAlbum} from '#/utils/saveToAlbum';

async function savePicToAlbum(address: string) {
  // Phones cache a picture's size by its path, and Android's album refuses a name that it has had too often.
  const path = `${blob.fs.dirs.CacheDir}/message_${Date.now()}.png`;
  await download({url: address, path});
  try {
    // Fails for a page that came in the picture's place, as the login page of a hotel's network does.
    await Image.getSize(`file://${path}`);
    await saveToAlbum(path);
  } finally {
    await logFailure('Deleting a downloaded picture', () => blob.fs.unlink(path));
  }
}

let isSaving = false;

/** Tells by a toast how it went. Further presses meanwhile do nothing. */
export async function trySaveToAlbum(address: string) {
  if (isSaving) return;
  isSaving = true;
  try {
    await savePicToAlbum(address);
    toast(Strings.person_save_success);
  } catch (error) {
    Log.w('A picture cannot be saved : ', error);
    toast(Strings.person_save_fail);
  } finally {
    isSaving = false;
  }
}
