import {Image} from 'react-native';
import blob from 'react-native-blob-util';
import {download} from '../../../common/files';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {saveToAlbum} from '#/utils/saveToAlbum';

/** Phones read the type from it: an animated GIF under another name is saved as a single picture. */
const endingOf = (address: string) => /\.(?:jpe?g|gif|webp|heic)(?=$|[?#])/i.exec(address)?.[0] ?? '.png';

async function savePicToAlbum(address: string) {
  // A new name each time: phones cache a picture's size by its path, and Android's album limits repeated names.
  const path = `${blob.fs.dirs.CacheDir}/message_${Date.now()}${endingOf(address)}`;
  await download({url: address, path});
  try {
    // Fails if the file is not a picture but, for example, the login page of a hotel's network.
    await Image.getSize(`file://${path}`);
    await saveToAlbum(path);
  } finally {
    await logFailure('Deleting a downloaded picture', () => blob.fs.unlink(path));
  }
}

let isSaving = false;

/** Shows the result in a toast. Ignored while a picture is being saved. */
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
