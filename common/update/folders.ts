import blob from 'react-native-blob-util';

const {fs} = blob;

/** Unpacked packages: "rn_update/<package>/<version>", below the documents folder. */
export const UPDATE_FOLDER = 'rn_update';
export const DOWNLOAD_FOLDER = 'rn_update_temp';
/** Files that don't belong to a package's script. All installed packages share them. */
export const OUTSIDE_FOLDER = 'assets_outside_src';
/** Among the assets of the installed app. */
export const SHIPPED_FOLDER = 'bundles';

/**
 * Path of a file in the documents folder, the only one that the app can write to. Untrusted names go through
 * `joinInside`.
 */
export const getWritablePath = (path = '') => `${fs.dirs.DocumentDir}/${path}`;

/** Creates the folder if it is missing. */
export async function checkDir(folder: string): Promise<true> {
  try {
    if (!(await fs.isDir(folder))) await fs.mkdir(folder);
  } catch (error) {
    // A concurrent call may have created it.
    if (!(await fs.isDir(folder))) {
      console.log('error:', error);
      throw error;
    }
  }
  return true;
}
