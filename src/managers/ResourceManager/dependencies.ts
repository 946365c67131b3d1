import {noop} from 'es-toolkit';
import {joinInside, moveFile} from '../../../common/files';
import {Config} from '#/common/Config';
import {RESOURCE_PACK_PATH, RESOURCE_PACK_TEMP_PATH, RESOURCE_TEMP_PATH} from '#/common/Constants';
import type {Dependency, DiffPackage} from '#/data/types/resources';
import {unpackDownload} from '#/managers/ArchiveManager';
import {DownloadManager} from '#/managers/DownloadManager';
import {checkDir, getWritablePath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import {findGameDiff, waitingFile} from './gamePackages';
import type {ResourceManager} from './index';
import {inTurn} from './turns';

/** From 0 to 1. */
type Progress = (fraction: number) => void;
/** Runs the work that puts a downloaded file into its pack, or leaves the file where it is. */
type Place = (work: () => Promise<unknown>) => Promise<unknown>;

/** Creates the folder first, because a shipped file cannot be copied to a missing folder on a phone. */
async function fetchFile(file: DiffPackage, filePath: string, onProgress?: Progress) {
  await checkDir(getWritablePath(RESOURCE_TEMP_PATH));
  await DownloadManager.getInstance().downloadFile({
    url: Config.CDN_URL + file.package,
    md5: file.md5,
    filePath,
    copyLocalAsset: true,
    callbackObj: {onProgress},
  });
}

/**
 * Downloads a file and then calls `use`, which moves or deletes it. Packs that need the same file take turns; each
 * caller gets the progress of the running download.
 */
async function useFile(file: DiffPackage, filePath: string, onProgress: Progress, use: () => Promise<unknown>) {
  const url = Config.CDN_URL + file.package;
  const stopWatching = DownloadManager.getInstance().addCallback(url, filePath, undefined, undefined, onProgress);
  const work = async () => {
    await fetchFile(file, filePath);
    await use();
  };
  await inTurn(filePath, work).finally(stopWatching);
}

/**
 * Resolves to the archive to install: the whole game, or the changes since version `base`. Undefined if the game is
 * installed.
 */
export async function downloadCocosPackage(this: ResourceManager, dependency: Dependency, onProgress: Progress = noop) {
  const {game_key = '', version} = dependency;
  const isInstalled = async () => (await this.getLocalCocosPackageVersion(game_key, version)) >= Number(version);
  if (await isInstalled()) {
    onProgress(1);
    return undefined;
  }
  if (this.checkSkipDiffPackage(game_key, version)) {
    Log.i(
      `ResourceManager.downloadCocosPackage skipDiffPackageMap[${game_key}][${version}] is true, skip diff package download`,
    );
  }
  const diff = await findGameDiff(this, dependency);
  if (diff) {
    Log.i(
      `ResourceManager.downloadCocosPackage found diff package for ${game_key}[${version}]: ${diff.package}, base diff version : ${diff.base}`,
    );
  }
  const file = diff ?? dependency;
  const archive = waitingFile(file.md5);
  await fetchFile(file, archive, onProgress).catch(async (error: unknown) => {
    // Another pack with this game may have used up the archive while it was checked.
    if (!(await isInstalled())) throw error;
  });
  return {archive, base: diff?.base};
}

/** Finds a smaller archive that updates the installed files to this version. */
async function findZipDiff(manager: ResourceManager, {parent_resource_id = 0, unzip_path, diff}: Dependency) {
  const pack = manager.getResourceInfo(parent_resource_id);
  // A pack that ships with the app has a record but no installed files to patch.
  if (!pack?.version || !(await manager.checkLocalResourceExist(parent_resource_id))) return undefined;
  const known = pack.dependencies.find(old => old.unzip_path === unzip_path);
  const smaller = known && diff?.[known.version];
  return smaller?.package && smaller.md5 ? smaller : undefined;
}

/** The first folder of a relative path, once "." and ".." are resolved. */
function topFolder(path: string) {
  const steps: string[] = [];
  for (const step of path.split('/')) {
    if (step === '..') steps.pop();
    else if (step && step !== '.') steps.push(step);
  }
  return steps[0];
}

/**
 * Only the pack's own folder is moved into place at the end. For other folders, an installed pack unzips directly to
 * the final place.
 */
async function unzipFolder(manager: ResourceManager, {parent_resource_id: id = 0, unzip_path = ''}: Dependency) {
  const isDirect = topFolder(unzip_path) !== `resource_${id}` && (await manager.checkLocalResourceExist(id));
  return joinInside(getWritablePath(isDirect ? RESOURCE_PACK_PATH : RESOURCE_PACK_TEMP_PATH), unzip_path);
}

export async function downloadZip(this: ResourceManager, dependency: Dependency, onProgress: Progress, place: Place) {
  const folder = await unzipFolder(this, dependency);
  const source = (await findZipDiff(this, dependency)) ?? dependency;
  const archive = waitingFile(source.md5);
  const onFetch = (fraction: number) => onProgress(fraction / 2);
  const onUnzip = (fraction: number) => onProgress((1 + fraction) / 2);
  await useFile(source, archive, onFetch, () => place(() => unpackDownload(archive, folder, onUnzip)));
}

export async function downloadFile(dependency: Dependency, onProgress: Progress, place: Place) {
  const {parent_resource_id, file_name = '', file_type, md5} = dependency;
  const file = waitingFile(md5, file_type);
  const folder = getWritablePath(`${RESOURCE_PACK_TEMP_PATH}resource_${parent_resource_id}`);
  const target = joinInside(folder, file_name);
  const move = async () => {
    try {
      await checkDir(target.slice(0, target.lastIndexOf('/')));
      await moveFile(file, target);
    } catch (error) {
      Log.e('move file err:::::::;', error, file, target);
      throw error;
    }
    Log.i('move file success:::::::;', file, target);
  };
  await useFile(dependency, file, onProgress, () => place(move));
}
