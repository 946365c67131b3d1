// Loads the business package.
import blob from 'react-native-blob-util';
import {ZorNativeModule} from '../../modules/ZorNativeModule';
import {platform} from '../platform';
import {findPictures} from './assets';
import {getWritablePath, SHIPPED_FOLDER} from './folders';
import {log} from './log';
import {
  forgetBundle,
  getBundlePath,
  installedVersion,
  scriptName,
  setCurrentBusinessBundleVersion,
  type BundleName,
} from './records';

const {fs} = blob;

async function runInstalled(path: string) {
  console.log(`Update debug ${platform.name} hotUpdateBundlePath : `, path);
  await (platform.name === 'ios'
    ? ZorNativeModule?.loadScriptFromFile?.(path, false)
    : ZorNativeModule?.loadScriptFromFile?.(path, path, false));
}

async function runShipped() {
  const path = `${SHIPPED_FOLDER}/${scriptName('business')}`;
  console.log(`Update debug ${platform.name} loadScriptFromAsset`);
  await (platform.name === 'ios'
    ? ZorNativeModule?.loadScriptFromFile?.(`${fs.dirs.MainBundleDir}/${path}`, false)
    : ZorNativeModule?.loadScriptFromAsset?.(path, false));
}

/** Runs the installed business package, or the shipped one if none is installed. Resolves when it has run. */
export async function loadScriptFromFile(): Promise<void> {
  setCurrentBusinessBundleVersion(installedVersion('business'));
  const folder = getBundlePath('business');
  log(`Update debug hotUpdateBundlePath : ${folder}`);
  findPictures();
  const path = folder && getWritablePath(`${folder}/${scriptName('business')}`);
  if (path && !(await fs.exists(path))) {
    // Its files are missing. The next update check downloads them again.
    forgetBundle('business');
    return loadScriptFromFile();
  }
  await (path ? runInstalled(path) : runShipped());
  console.log('Update debug loadScript finish');
}

const bundleLoadedListenerMap = new Map<BundleName, (() => void)[]>();

export function waitBundleLoaded(name: BundleName, listener: () => void) {
  console.log('Update waitBundleLoaded bundleName : ', name);
  bundleLoadedListenerMap.set(name, [...(bundleLoadedListenerMap.get(name) ?? []), listener]);
}

export function onBundleLoaded(name: BundleName) {
  console.log('Update onBundleLoaded bundleName : ', name);
  for (const listener of bundleLoadedListenerMap.get(name) ?? []) listener();
}
