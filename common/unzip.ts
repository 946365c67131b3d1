import {subscribe, unzip as unpack} from 'react-native-zip-archive';
import {platform} from './platform';

/** Archives that the library has been given, oldest first. It unpacks one at a time, in this order. */
const pending: string[] = [];

/**
 * File names are read as GBK, except on iOS, where the library rejects every charset but UTF-8.
 * An archive with an entry that leads out of the folder is refused as a whole.
 */
export async function unzip(archive: string, folder: string) {
  pending.push(archive);
  try {
    return await unpack(archive, folder, platform.name === 'ios' ? 'UTF-8' : 'GBK');
  } finally {
    pending.splice(pending.indexOf(archive), 1);
  }
}

/** Progress of every archive, from 0 to 1. On iOS the library's events name the current entry, not the archive. */
export const onUnzipProgress = (listener: (archive: string, progress: number) => void) =>
  subscribe(({filePath, progress}) => {
    const archive = platform.name === 'ios' ? pending[0] : filePath;
    if (archive) listener(archive, progress);
  });
