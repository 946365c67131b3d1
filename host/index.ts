// What the native host does on a phone: starts the app inside the frame.
import './refresh';
import './clock';
import './errorUtils';
import './mouseScroll';
import {attempt} from 'es-toolkit';
import {bundleVersion} from '../common/manifest.json';
import {APP_START_TIMESTAMP} from '../src/common/StorageKeys';
import {device} from './libraries/device';
import {createMMKV, loadStorage} from './libraries/mmkv';
import {AppRegistry} from './libraries/reactNative';
import {runPackage} from './modules/runPackage';

const began = Date.now();
const storage = createMMKV();
/** Where the app notes the folder of the start-up package that it has installed, and the version. */
const INSTALLED = 'store_rn_update_path_common';
const VERSION = 'store_rn_update_version_common';

/** A full phone can neither remove nor store a value, so it keeps the time of the previous start. */
function noteStart() {
  storage.remove(APP_START_TIMESTAMP);
  attempt(() => storage.set(APP_START_TIMESTAMP, String(began)));
}

async function start() {
  // Before the start-up package, which reads it while it loads.
  await loadStorage();
  noteStart();
  const system = device.settings.platform === 'ios' ? 'ios' : 'android';
  // An update of the installed app can contain a newer start-up package than the downloaded one.
  if (Number(storage.getString(VERSION)) < Number(bundleVersion[system].commonVersion)) storage.remove(INSTALLED);
  const folder = storage.getString(INSTALLED);
  try {
    await runPackage(folder ? `/data/files/${folder}/common.${system}.bundle` : 'common.web.bundle');
  } catch (error) {
    if (!folder) throw error;
    device.note(`the installed start-up package fails, the shipped one takes its place: ${error}`);
    storage.remove(INSTALLED);
    // Reloads the page, because modules that are already defined would be kept.
    return location.reload();
  }
  const isGallery = new URLSearchParams(location.search).has('gallery');
  if (isGallery) {
    await runPackage('business.web.bundle');
    await runPackage('gallery.web.bundle');
  }
  AppRegistry.runApplication(isGallery ? 'gallery' : 'app', {rootTag: document.getElementById('root')});
}
void start();
