import blob from 'react-native-blob-util';
import {attemptAsync} from 'es-toolkit';
import {joinInside} from '../../common/files';
import {platform} from '../../common/platform';
import {DOWNLOAD_FOLDER, getWritablePath, UPDATE_FOLDER} from '../../common/update/folders';
import {LATEST_RES_FOLDER_NAME, LOG_PATH} from '#/common/Constants';
import {toast} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {Log} from './LogUtils';

const {fs} = blob;

// ───── Places ─────

export {getWritablePath};

/** The scripts, which are signed, and the key-value store. */
const PROTECTED: readonly string[] = [UPDATE_FOLDER, DOWNLOAD_FOLDER, 'mmkv'];

/** Path of a folder that a data tree names. Throws if the name leads out of the documents or into a protected folder. */
export function getDataPath(name: string) {
  if (name.split('/').some(step => PROTECTED.includes(step))) throw new Error(`"${name}" is protected`);
  return joinInside(getWritablePath(), name);
}

/** Path of a file shipped with the app, for file operations. */
export const getAssetsPath = (name: string) =>
  platform.name === 'ios' ? `${fs.dirs.MainBundleDir}/${name}` : fs.asset(name);

/** For a path of `getAssetsPath`. On Android `exists` is false for a compressed asset, but hashing it succeeds. */
export async function assetExists(path: string) {
  if (await fs.exists(path)) return true;
  const [error] = await attemptAsync(() => fs.hash(path, 'md5'));
  return !error;
}

const ANDROID_ASSETS = 'file:///android_asset/';

/** The same file, as the source of an image view. */
export const getAssetsImagePath = (name: string) =>
  platform.name === 'android'
    ? getAssetsPath(name).replace(/^bundle-assets:\/\//, ANDROID_ASSETS)
    : getAssetsPath(name);

/** The same file, as an address in a web view. */
export const getLocalWebAssetsPath = (name: string) => (platform.name === 'ios' ? name : ANDROID_ASSETS + name);

export const getLogFilePath = () => getWritablePath(LOG_PATH);

export const LATEST_RES_FOLDER_ABSOLUTE_PATH = getWritablePath(LATEST_RES_FOLDER_NAME);
/** The archive of the newest problem sets. Single files are extracted from it when a game requests them. */
export const LATEST_PROBLEM_SET_PACK_7Z_ABSOLUTE_PATH = `${LATEST_RES_FOLDER_ABSOLUTE_PATH}/ProblemSetPack.7z`;

/** The text after the last "/"; empty without one. */
export const getFileName = (path: string) => (path.includes('/') ? path.slice(path.lastIndexOf('/') + 1) : '');
/** The text after the last ".", in its original case; empty without one. */
export const getFileExtension = (path: string) => (path.includes('.') ? path.slice(path.lastIndexOf('.') + 1) : '');

// ───── Folders ─────

const checks = new Map<string, Promise<true>>();

async function ensureFolder(path: string): Promise<true> {
  try {
    if (await fs.exists(path)) return true;
    await fs.mkdir(path).catch(async error => {
      // A concurrent call for a subfolder may have created it.
      if (!(await fs.exists(path))) throw error;
    });
    return true;
  } catch (error) {
    console.log('checkDir error:', error);
    throw error;
  } finally {
    checks.delete(path);
  }
}

/** Creates the folder if it is missing. Concurrent calls share one attempt. */
export function checkDir(path: string) {
  const known = checks.get(path);
  if (known) return known;
  const check = ensureFolder(path);
  checks.set(path, check);
  // The extra `then` makes the first caller continue after the others.
  return check.then(done => done);
}

const copyFile = (from: string, to: string) =>
  fs.cp(from, to).catch((cause: Error) => {
    throw new Error(`${from} cannot be copied: ${cause.message}`, {cause});
  });

/** Copies the folder's contents. After a failure the target keeps what has been copied. */
export async function cpDir(source: string, target: string): Promise<true> {
  await checkDir(target);
  const entries = await fs.lstat(source);
  if (!Array.isArray(entries)) throw new Error('参数要是目录');
  await Promise.all(
    entries.map(({filename, path, type}) => (type === 'directory' ? cpDir : copyFile)(path, `${target}/${filename}`)),
  );
  return true;
}
/** In spite of its name, it keeps the source. */
export {cpDir as mvDir};

/** Deletes a file, or a folder with its contents. */
export async function unlink(path: string) {
  try {
    await fs.unlink(path);
  } catch (error) {
    Log.d('unlink err : ', error);
    throw error;
  }
}

export async function unlinkIfExists(path: string) {
  if (await fs.exists(path)) await unlink(path);
}

// ───── Space ─────

type Usage = Awaited<ReturnType<typeof fs.df>>;
const freeBytes = ({free = 0, internal_free = '0', external_free = '-1'}: Usage) =>
  platform.name === 'ios' ? free : Math.max(Number(internal_free), Number(external_free));

const showLowSpaceToast = () => toast(Strings.toast_storage_full, 2000);

/** Calls `warn` when little space is left, and returns whether it did. */
export async function checkFreeSpaceLessThan500Mb(warn = showLowSpaceToast) {
  const usage = await fs.df().catch(() => undefined);
  if (!usage) return false;
  const megabytes = Math.floor(freeBytes(usage) / 1_000_000);
  Log.d('Free space', megabytes, usage);
  Log.d('Free space', megabytes);
  if (megabytes >= 500) return false;
  warn();
  Log.d('Free space less than 500Mb', megabytes);
  return true;
}
