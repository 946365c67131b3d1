import blob from 'react-native-blob-util';
import {ResourceId} from '#/data/Enumerations';
import type {Dependency, PackRecord} from '#/data/types/resources';
import {ApolloManager} from '#/managers/ApolloManager';
import {shippedCopy} from '#/managers/DownloadManager';
import {assetExists} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import {isOlder} from './files';
import {findGameDiff, gameFolder, waitingFile} from './gamePackages';
import type {ResourceManager} from './index';

const {fs} = blob;

const TIMEOUT = 3000;
const HOUR = 3_600_000;

const print = (error: unknown) => console.log('getResourcePromise', error);

/**
 * Resolves to true if the pack must be downloaded. A slow or failing check resolves to false, and the installed pack is
 * used.
 */
export async function checkResourceUpdate(this: ResourceManager, id: number): Promise<boolean> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isAwaited = true;
  const timeout = new Promise<false>(resolve => {
    timer = setTimeout(() => {
      isAwaited = false;
      Log.i(`checkResourceUpdate network timeout, resource_id : ${id}`);
      resolve(false);
    }, TIMEOUT);
  });
  const isBuilt = id <= ResourceId.skipUnitTest;
  const check = (isBuilt ? buildPack(this, id, () => isAwaited) : needsDownload(this, id)).catch((error: unknown) => {
    print(error);
    return false;
  });
  const answer = await Promise.race([check, timeout]);
  clearTimeout(timer);
  return answer;
}

async function buildPack(manager: ResourceManager, id: number, isAwaited: () => boolean) {
  delete manager.allResourceInfo[id];
  const builder = manager.allResourceInfoCallback.get(id);
  if (!builder) Log.e(`checkResourceUpdate dynamic resourceInfo is not exist, resource_id : ${id}`);
  const pack = await builder?.(id, isAwaited);
  if (pack) manager.remoteResourceInfo[id] = pack;
  return Boolean(pack);
}

/** Fetches the record at most once an hour. After a failure the older one is used. */
async function fetchRecord(manager: ResourceManager, id: number) {
  const known = manager.remoteResourceInfo[id];
  // Negative after the device's clock was set back.
  if (known && Math.abs(Date.now() - (known.fetchTimeStamp ?? 0)) <= HOUR) return known;
  const reply = await ApolloManager.getInstance().getResourceInfo(id).catch(print);
  const record = reply?.data?.resourceInfo;
  if (record) manager.remoteResourceInfo[id] = {...record, fetchTimeStamp: Date.now()};
  return manager.remoteResourceInfo[id];
}

async function needsDownload(manager: ResourceManager, id: number) {
  const newest = await fetchRecord(manager, id);
  const known = manager.getResourceInfo(id);
  if (!newest) {
    Log.i(`checkResourceUpdate resourceInfo is not exist, resource_id : ${id}`);
    return false;
  }
  if (!known) {
    Log.i(`checkResourceUpdate local resourceInfo is not exist, resource_id : ${id}`);
    return true;
  }
  if (isOlder(known, newest)) {
    Log.i(`checkResourceUpdate resourceInfo is outdated, resource_id : ${id}`);
    return true;
  }
  return lacksGames(manager, known);
}

/** Whether a game of the pack has to be downloaded. */
export async function lacksGames(manager: ResourceManager, {resource_id, dependencies}: PackRecord) {
  for (const dependency of dependencies) {
    dependency.parent_resource_id = resource_id;
    if (dependency.type === 'cocos' && (await lacksGame(manager, dependency))) return true;
  }
  return false;
}

/** The game is neither installed nor waiting to be, and does not ship with the app. */
async function lacksGame(manager: ResourceManager, dependency: Dependency) {
  const {game_key = '', version, md5} = dependency;
  if (await manager.getLocalCocosPackageVersion(game_key, version)) return false;
  await logDiff(dependency);
  const diff = await findGameDiff(manager, dependency);
  const archive = waitingFile(diff?.md5 ?? md5);
  if (!(await fs.exists(archive)) && !(await assetExists(shippedCopy(archive)))) return true;
  if (diff) {
    Log.i(
      `checkResourceUpdate cocos diff package exist, resource_id : ${dependency.parent_resource_id}, gameKey : ${game_key}, version : ${version}, diffVersion : ${diff.base}, md5 : ${diff.md5}`,
    );
  }
  return false;
}

/** Logs the diff that an earlier check has chosen. */
async function logDiff({game_key = '', diffVersion, diffMd5 = ''}: Dependency) {
  if (!diffVersion) return;
  const line = `checkResourceUpdate dependencyItem.diffVersion : ${diffVersion}, md5 : ${diffMd5}`;
  Log.i(line);
  const isThere = (await fs.exists(gameFolder(game_key, diffVersion))) && (await fs.exists(waitingFile(diffMd5)));
  if (!isThere) Log.i(`${line} not exists`);
}
