// Which version of each package runs, which is installed, and in which folder.
import {attempt} from 'es-toolkit';
import {ZorNativeModule} from '../../modules/ZorNativeModule';
import {AppInfo} from '../app_info';
import {joinInside} from '../files';
import {platform} from '../platform';
import {storage} from '../storege';
import {forgetAssets} from './assets';
import {UPDATE_FOLDER} from './folders';

export type BundleName = 'common' | 'business';

let commonVersion = 0;
let businessVersion = 0;
export const getCurrentCommonBundleVersion = () => commonVersion;
export const setCurrentCommonBundleVersion = (version: number) => void (commonVersion = version);
export const getCurrentBusinessBundleVersion = () => businessVersion;
export const setCurrentBusinessBundleVersion = (version: number) => void (businessVersion = version);

/** Packages are built for these two platforms. HarmonyOS runs those for Android. */
export const packagePlatform = () => (platform.name === 'ios' ? 'ios' : 'android');
export const scriptName = (name: BundleName) => `${name}.${packagePlatform()}.bundle`;
/** Relative to the documents folder, like all stored folders. */
export const bundleFolder = (name: BundleName, version: number | string) =>
  joinInside(`${UPDATE_FOLDER}/${name}`, String(version));

const createBundleVersionKey = (name: BundleName) => `store_rn_update_version_${name}`;
const createBundleHasUpdateKey = (name: BundleName) => `store_rn_update_has_update_${name}`;
const createBundlePathKey = (name: BundleName) => `store_rn_update_path_${name}`;

export const setBundleVersion = (name: BundleName, version: number | string) =>
  storage.setOrThrow(createBundleVersionKey(name), String(version));
const storedVersion = (name: BundleName) => Number(storage.getString(createBundleVersionKey(name)) ?? 0);

/** Stores the shipped version if none is stored. */
export function getBundleVersion(name: BundleName, shipped: number | string) {
  if (!storedVersion(name)) storage.set(createBundleVersionKey(name), String(shipped));
  return storedVersion(name) || Number(shipped);
}

export const setBundleHasUpdate = (name: BundleName, has: boolean) =>
  storage.setOrThrow(createBundleHasUpdateKey(name), String(has));
export const getBundleHasUpdate = (name: BundleName) => storage.getString(createBundleHasUpdateKey(name)) === 'true';

/** The folder of the installed script; none while the shipped one is in use. */
export const getBundlePath = (name: BundleName) => storage.getString(createBundlePathKey(name));
export const setBundlePath = (name: BundleName, folder: string) =>
  storage.setOrThrow(createBundlePathKey(name), folder);

/**
 * Whether the next start runs the start-up package of `getBundlePath`. On a full phone, the previous path may still be
 * stored.
 */
export const isCommonPathSaved = () => storage.isSaved(createBundlePathKey('common'));

/**
 * The folder of the running start-up package; undefined for the shipped one. Read when this module loads, because a
 * check can install another one.
 */
export const runningFolder = getBundlePath('common');

/**
 * `AppInfo` of an updated start-up package describes that update, not the installed app, so the host is asked. Without
 * a reply it is 0, and any update counts as newer.
 */
function shippedVersion(name: BundleName) {
  const versions = runningFolder ? ZorNativeModule?.shippedVersions?.() : AppInfo.bundleVersion[packagePlatform()];
  return Number(versions?.[`${name}Version`] ?? 0);
}

/** Makes the shipped package run from now on. */
export function forgetBundle(name: BundleName) {
  // The version is removed first and set last. If the app is killed in between, there is none, and the next check calls
  // this again.
  storage.remove(createBundleVersionKey(name));
  storage.remove(createBundlePathKey(name));
  attempt(() => {
    setBundleHasUpdate(name, false);
    forgetAssets(`${UPDATE_FOLDER}/${name}/`);
    setBundleVersion(name, shippedVersion(name));
  });
}

/** The installed version. After an update of the app itself, a newer shipped package replaces the installed one. */
export function installedVersion(name: BundleName) {
  const shipped = shippedVersion(name);
  if (shipped > storedVersion(name)) forgetBundle(name);
  return getBundleVersion(name, shipped);
}

declare global {
  /**
   * The bytecode version that the engine reads, written into the start-up package by the build. Undefined in a browser.
   */
  var bytecodeVersion: number | undefined;
}
const BYTECODE_KEY = 'store_rn_update_bytecode';

/** Drops the installed packages if an update of the app has changed its engine, which may be unable to read them. */
export function forgetUnreadable() {
  const {bytecodeVersion} = globalThis;
  const former = storage.getNumber(BYTECODE_KEY);
  if (former === bytecodeVersion) return;
  if (former) for (const name of ['common', 'business'] as const) forgetBundle(name);
  if (bytecodeVersion) storage.set(BYTECODE_KEY, bytecodeVersion);
}

/** Pairs of versions that have failed together. With another partner, each of them is tried again. */
const REFUSED_KEY = 'store_rn_update_refused';
const readRefused = () => storage.getString(REFUSED_KEY)?.split(',') ?? [];

export const isRefused = (common: number, business: number) => readRefused().includes(`${common}+${business}`);
export const refusePair = (common: number, business: number) =>
  storage.set(REFUSED_KEY, [...readRefused(), `${common}+${business}`].slice(-10).join(','));
