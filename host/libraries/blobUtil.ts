import {md5} from '@noble/hashes/legacy.js';
import {bytesToHex} from '@noble/hashes/utils.js';
import {actionViewIntent} from '../modules/appPackage';
import {device} from './device';
import {download, wrap} from './download';
import {managedDownload, type AndroidDownload} from './downloadManager';
import * as files from './files';

const dirs = {
  DocumentDir: '/data/files',
  CacheDir: '/data/cache',
  DownloadDir: '/data/download',
  /** The public one; `DownloadDir` is the app's own. */
  LegacyDownloadDir: '/data/public/Download',
  MainBundleDir: '/android_asset',
};

/** Android's packager compresses every asset but pictures, sounds and videos. */
const isCompressedAsset = (path: string) =>
  path.startsWith('bundle-assets://') && !/\.(png|jpe?g|gif|webp|mp3|wav|ogg|aac|m4a|mp4|webm)$/i.test(path);

/** The library asks for an asset's file descriptor, which a compressed one does not have. */
const exists = async (path: string) => !isCompressedAsset(path) && files.exists(path);

/**
 * The library does not specify the case. One platform returns capitals, which reveals code that relies on lower case.
 */
async function hash(path: string, _algorithm: 'md5') {
  const digest = bytesToHex(md5(await files.load(path)));
  return device.settings.platform === 'harmony' ? digest.toUpperCase() : digest;
}

async function mkdir(path: string) {
  if (await files.exists(path)) throw new Error(`'${path}' already exists`);
  await files.makeFolder(path);
}

async function ls(folder: string) {
  if (!(await files.isFolder(folder))) throw new Error(`not a folder: ${folder}`);
  return files.list(folder);
}

const isLocked = (path: string) => device.hasReadOnlyStorage && path.startsWith(dirs.LegacyDownloadDir);

async function unlink(path: string) {
  if (isLocked(path) || !(await files.exists(path))) throw new Error(`Failed to delete '${path}'`);
  await files.remove(path);
}

/** On a phone `mv` and `cp` fail without the target's folder, which `writeFile` and a download would create. */
const intoFolder = (transfer: typeof files.move) => async (from: string, to: string) => {
  const folder = to.replace(/^file:\/\/|\/+[^/]+\/*$/g, '');
  const isThere = Object.values(dirs).includes(folder) || (await files.isFolder(folder));
  if (!isThere) throw new Error(`the destination directory doesn't exist: ${folder}`);
  if (isLocked(to)) throw new Error('mv failed for unknown reasons');
  await transfer(from, to);
};

async function stat(path: string) {
  if (isCompressedAsset(path)) throw new Error(`failed to stat path ${path}`);
  const filename = path.split('/').findLast(Boolean);
  // Times are not kept.
  const known = {filename, path, lastModified: 0};
  if (await files.isFolder(path)) return {...known, size: 0, type: 'directory'};
  return {...known, size: (await files.load(path)).length, type: 'file'};
}

const fromBase64 = (text: string) => Uint8Array.from(atob(text), character => character.charCodeAt(0));
const toBase64 = (bytes: files.Bytes) => btoa(Array.from(bytes, byte => String.fromCharCode(byte)).join(''));

/** On Android, two texts; on iOS, one number. */
async function df() {
  const free = device.settings.freeBytes;
  return device.settings.platform === 'ios' ? {free} : {internal_free: String(free), external_free: String(free)};
}

const fs = {
  dirs,
  asset: (name: string) => `bundle-assets://${name}`,
  exists,
  isDir: files.isFolder,
  mkdir,
  ls,
  lstat: async (folder: string) => Promise.all((await ls(folder)).map(name => stat(`${folder}/${name}`))),
  stat,
  unlink,
  mv: intoFolder(files.move),
  cp: intoFolder(files.copy),
  writeFile: (path: string, text: string, encoding = 'utf8') =>
    files.write([[path, encoding === 'base64' ? fromBase64(text) : new TextEncoder().encode(text)]]),
  async readFile(path: string, encoding = 'utf8') {
    const bytes = await files.load(path);
    return encoding === 'base64' ? toBase64(bytes) : new TextDecoder().decode(bytes);
  },
  hash,
  df,
};

function config(options: {path?: string}): {fetch: ReturnType<typeof download>};
function config(options: {addAndroidDownloads: AndroidDownload}): {fetch: ReturnType<typeof managedDownload>};
function config({path, addAndroidDownloads: managed}: {path?: string; addAndroidDownloads?: AndroidDownload}) {
  return {fetch: managed?.useDownloadManager ? managedDownload(managed) : download(path)};
}
export default {fs, config, wrap, fetch: download(), android: {actionViewIntent}};
