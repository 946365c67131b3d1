import blob from 'react-native-blob-util';
import {MergeActionType} from '#/data/actionTypes';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {store} from '#/state/DataStore';
import {getWritablePath, unlinkIfExists} from '#/utils/FileUtils';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {saveToAlbum} from '#/utils/saveToAlbum';

const PICTURE = 'test.png';

/** Anything else could reach the app's own files. */
const isBareName = (name: unknown) => typeof name === 'string' && !/[/\\]|^\.{0,2}$/.test(name);

/** Saves under a new name each time, because Android's album rejects a name that was used too often. */
async function savePicture() {
  const copy = `${blob.fs.dirs.CacheDir}/page_${Date.now()}.png`;
  try {
    await blob.fs.cp(getWritablePath(PICTURE), copy);
    await saveToAlbum(copy);
    toast(Strings.person_save_success);
  } catch (error) {
    Log.i('H5Module downloadImage : ', error);
    toast(Strings.person_save_fail);
  } finally {
    await logFailure('Deleting a saved picture', () => unlinkIfExists(copy));
  }
}

/** Handlers for pictures that a page has drawn. */
export const pictureHandlers = {
  async setShareImage({base64Image, imageName = PICTURE}: {base64Image: string; imageName?: string}) {
    if (!isBareName(imageName)) throw new Error(`No file name: ${imageName}`);
    const img = getWritablePath(imageName);
    await blob.fs.writeFile(img, base64Image, 'base64');
    return {img};
  },
  downloadImage: () => void savePicture(),
  sendBase64ImageConfig(fields: object) {
    store.dispatch({type: MergeActionType.common, payload: {base64Image: {...fields}}});
  },
};
