import blob from 'react-native-blob-util';

const {fs} = blob;

/** Unpacked packages: "rn_update/<package>/<version>", below the documents folder. */
export const UPDATE_FOLDER = 'rn_update';
export const DOWNLOAD_FOLDER = 'rn_update_temp';
/** Files that no package script asks for by itself; all installed packages share them. */
export const OUTSIDE_FOLDER = 'assets_outside_src';
/** Among the assets of the installed app. */
export const SHIPPED_FOLDER = 'bundles';

/** A file of the app's own folder, the only one that it can write to. Names from outside go through `joinInside`. */
export const getWritablePath = (path = '') => `${fs.dirs.DocumentDir}/${path}`;

/** The folder is there afterwards. */
export async function checkDir(folder: string): Promise<true> {
  try {
    if (!(await fs.isDir(folder))) await fs.mkdir(folder);
  } catch (error) {
    // A concurrent call may have made it.
    if (!(await fs.isDir(folder))) {
      console.log('error:', error);
      throw error;
    }
  }
  return true;
}
