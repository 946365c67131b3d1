import {Image} from 'react-native';
import blob from 'react-native-blob-util';
import {download} from '../../../common/files';
import {ToastManager} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {Log} from '#/utils/LogUtils';
import {saveToAlbum} from '#/utils/saveToAlbum';

async function savePicToAlbum(address: string) {
  const path = `${blob.fs.dirs.CacheDir}/message.png`;
  await download({url: address, path});
  // Fails for a page that came in the picture's place, as the login page of a hotel's network does.
  await Image.getSize(`file://${path}`);
  await saveToAlbum(path);
}

let isSaving = false;

/** Tells by a toast how it went. Further presses meanwhile do nothing. */
export async function trySaveToAlbum(address: string) {
  if (isSaving) return;
  isSaving = true;
  const toast = (contentText: string) => ToastManager.getInstance().show({contentText});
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
