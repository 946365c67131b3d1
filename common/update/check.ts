import {withTimeout} from 'es-toolkit/promise';
import {verify} from '../rsa';
import {settings} from '../settings';
import {storage} from '../storege';
import {_checkClientLogId, log, logStart} from './log';
import {
  forgetUnreadable,
  getCurrentCommonBundleVersion,
  installedVersion,
  isRefused,
  packagePlatform,
  setCurrentCommonBundleVersion,
  type BundleName,
} from './records';
import {cdnBase, update, type RemoteItem, type UpdateTask} from './task';

/** The manifest of the last check, unchanged. */
const UPDATE_INFO_KEY = 'store_rn_update_info';
/** In ms: the start waits for it. */
const MANIFEST_TIMEOUT = 8000;

const UpdateType = {noUpdate: 0, forceUpdate: 1, silentUpdate: 2} as const;

async function fetchManifest() {
  const reply = await fetch(`${cdnBase()}update/manifest.${packagePlatform()}.json`);
  if (!reply.ok) throw new Error(`${reply.status} for the update manifest`);
  return reply.text();
}

/** The manifest is signed, because the scripts that it names run in every install. */
function readItems(manifest: string): Partial<Record<BundleName, RemoteItem>> {
  try {
    const {items, sign} = JSON.parse(manifest);
    if (!verify(items, sign, settings.keys.update)) throw new Error('wrong signature');
    storage.set(UPDATE_INFO_KEY, manifest);
    return JSON.parse(items);
  } catch (error) {
    log(`Update manifest refused : ${error}`);
    return {};
  }
}

type Items = ReturnType<typeof readItems>;
type Versions = Record<BundleName, number>;

/** The newest versions that this phone can read and that have not failed together. */
function chooseVersions(items: Items, installed: Versions): Versions {
  const choices = (name: BundleName) => {
    const {version, bytecode_version} = items[name] ?? {};
    // Older servers send no bytecode version, so the engine may be unable to read such an item. In a browser, neither
    // side has a version.
    const isOffered = Number(version) > installed[name] && bytecode_version === globalThis.bytecodeVersion;
    return isOffered ? [Number(version), installed[name]] : [installed[name]];
  };
  const pairs = choices('common').flatMap(common => choices('business').map(business => ({common, business})));
  return pairs.find(({common, business}) => !isRefused(common, business)) ?? installed;
}

function checkUpdateType(bundleName: BundleName, remoteItem: RemoteItem, curVersion: number, chosen: number) {
  console.log('Update checkUpdateType ', bundleName, remoteItem, curVersion);
  if (chosen === curVersion) return UpdateType.noUpdate;
  return Number(remoteItem.force_update_version) > curVersion ? UpdateType.forceUpdate : UpdateType.silentUpdate;
}

async function _checkUpdate() {
  logStart();
  _checkClientLogId();
  forgetUnreadable();
  // A start-up package that is installed now runs from the next start on.
  if (!getCurrentCommonBundleVersion()) setCurrentCommonBundleVersion(installedVersion('common'));

  const items = readItems(await withTimeout(fetchManifest, MANIFEST_TIMEOUT));
  const installed = {common: installedVersion('common'), business: installedVersion('business')};
  const chosen = chooseVersions(items, installed);
  const tasks: UpdateTask[] = [];
  let isForced = false;
  for (const bundleName of ['common', 'business'] as const) {
    const remoteItem = items[bundleName];
    if (!remoteItem) continue;
    const curVersion = installed[bundleName];
    const type = checkUpdateType(bundleName, remoteItem, curVersion, chosen[bundleName]);
    if (type === UpdateType.noUpdate) continue;
    isForced ||= type === UpdateType.forceUpdate;
    tasks.push({bundleName, remoteItem, curVersion});
  }
  // Both are installed together, even if only one is forced: each may need the other's new version.
  const done = update(tasks);
  if (isForced) await done;
  else done.catch((error: unknown) => console.log('Update silent task err : ', error));
}

let updateFuncPromise = Promise.resolve();

/** One check at a time: a later call waits, then runs its own. After a failed check, later ones fail at once. */
export function checkUpdate() {
  updateFuncPromise = updateFuncPromise.then(_checkUpdate);
  return updateFuncPromise;
}
