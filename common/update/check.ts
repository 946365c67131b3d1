import {withTimeout} from 'es-toolkit/promise';
import {verify} from '../rsa';
import {settings} from '../settings';
import {storage} from '../storege';
import {_checkClientLogId, log, logStart} from './log';
import {
  bundleFolder,
  getCurrentCommonBundleVersion,
  installedVersion,
  isRefused,
  packagePlatform,
  setCurrentCommonBundleVersion,
  type BundleName,
} from './records';
import {cdnBase, update, type RemoteItem, type UpdateTask} from './task';

/** The manifest of the last check, as it came. */
const UPDATE_INFO_KEY = 'store_rn_update_info';
/** In ms: the start waits for it. */
const MANIFEST_TIMEOUT = 8000;

const UpdateType = {noUpdate: 0, forceUpdate: 1, silentUpdate: 2} as const;

async function fetchManifest() {
  const reply = await fetch(`${cdnBase()}update/manifest.${packagePlatform()}.json`);
  if (!reply.ok) throw new Error(`${reply.status} for the update manifest`);
  return reply.text();
}

/** Whoever could change this list could run a script of his own in every install, so it has to be signed. */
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

function checkUpdateType(bundleName: BundleName, remoteItem: RemoteItem, curVersion: number) {
  console.log('Update checkUpdateType ', bundleName, remoteItem, curVersion);
  // A task installs `version`: when that is no newer one, it would do so at every start.
  const isNewer = Number(remoteItem.version) > curVersion;
  if (!isNewer || isRefused(bundleFolder(bundleName, remoteItem.version))) return UpdateType.noUpdate;
  return Number(remoteItem.force_update_version) > curVersion ? UpdateType.forceUpdate : UpdateType.silentUpdate;
}

async function updateAll(tasks: UpdateTask[]) {
  for (const task of tasks) await update(task);
}

async function _checkUpdate() {
  logStart();
  _checkClientLogId();
  // What a check installs of the start-up package runs from the next start on.
  if (!getCurrentCommonBundleVersion()) setCurrentCommonBundleVersion(installedVersion('common'));

  const items = readItems(await withTimeout(fetchManifest, MANIFEST_TIMEOUT));
  const forced: UpdateTask[] = [];
  const silent: UpdateTask[] = [];
  // In this order: a business package can need the start-up package of its time.
  for (const bundleName of ['common', 'business'] as const) {
    const remoteItem = items[bundleName];
    if (!remoteItem) continue;
    const curVersion = installedVersion(bundleName);
    const type = checkUpdateType(bundleName, remoteItem, curVersion);
    if (type === UpdateType.noUpdate) continue;
    (type === UpdateType.forceUpdate ? forced : silent).push({bundleName, remoteItem, curVersion});
  }
  try {
    await updateAll(forced);
  } finally {
    updateAll(silent).catch((error: unknown) => console.log('Update silent task err : ', error));
  }
}

let updateFuncPromise = Promise.resolve();

/** One check at a time: a call meanwhile waits, then runs its own. After a failed one no other holds this start up. */
export function checkUpdate() {
  updateFuncPromise = updateFuncPromise.then(_checkUpdate);
  return updateFuncPromise;
}
