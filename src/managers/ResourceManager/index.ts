import blob from 'react-native-blob-util';
import {once} from 'es-toolkit';
import {ALL_RESOURCE_INFO, RESOURCE_PACK_PATH} from '#/common/Constants';
import {HandlerPriority, TaskCond} from '#/data/EventNames';
import type {PackRecord} from '#/data/types/resources';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {getWritablePath} from '#/utils/FileUtils';
import {downloadCocosPackage, downloadFile, downloadZip} from './dependencies';
import {downloadResource} from './downloadResource';
import {
  checkCocosLandscape,
  getConfigByResourceId,
  getLocalJsonInResourceInfo,
  getResourceFilePath,
  isOlder,
} from './files';
import {
  addSkipDiffPackage,
  checkSkipDiffPackage,
  findCocosDiffVersion,
  getLocalCocosPackageVersion,
} from './gamePackages';
import {installGamePackage} from './installGamePackage';
import type {PackRun} from './PackRun';
import {init, loadEssentialResource, unzipEssentialCocosPackage} from './start';
import {checkResourceUpdate} from './updateCheck';

/** By pack id. */
export type Packs = Record<number, PackRecord>;
/** Builds the record of a pack on the device. `isAwaited` returns false once the update check has timed out. */
type PackBuilder = (id: number, isAwaited: () => boolean) => Promise<PackRecord | undefined>;

/** Manages packs: the content of the app and of its games. */
export class ResourceManager {
  static readonly getInstance = once(() => new ResourceManager());

  /** The packs on the device. Stored, unlike the next two. */
  allResourceInfo: Packs = {};
  /** What ships with the app. */
  localResourceInfo: Packs = {};
  /** The latest records from the server, or from a `PackBuilder`. */
  remoteResourceInfo: Packs = {};
  readonly allResourceInfoCallback = new Map<number, PackBuilder>();
  /** By game key and version. */
  readonly skipDiffPackageMap: Record<string, Record<string, boolean>> = {};
  /** Downloads that run. */
  readonly callbackObjListMap = new Map<string, PackRun>();

  init = init;
  loadEssentialResource = loadEssentialResource;
  unzipEssentialCocosPackage = unzipEssentialCocosPackage;

  getConfigByResourceId = getConfigByResourceId;
  getLocalJsonInResourceInfo = getLocalJsonInResourceInfo;
  getResourceFilePath = getResourceFilePath;
  checkCocosLandscape = checkCocosLandscape;

  getLocalCocosPackageVersion = getLocalCocosPackageVersion;
  findCocosDiffVersion = findCocosDiffVersion;
  addSkipDiffPackage = addSkipDiffPackage;
  checkSkipDiffPackage = checkSkipDiffPackage;

  checkResourceUpdate = checkResourceUpdate;
  downloadResource = downloadResource;
  downloadCocosPackage = downloadCocosPackage;
  installGamePackage = installGamePackage;
  downloadZip = downloadZip;
  downloadFile = downloadFile;

  getResourceInfo(id: number): PackRecord | undefined {
    return this.allResourceInfo[id];
  }

  /** Searches all known packs, whether on the device or not. */
  findPacksOfGame(gameKey: string) {
    const packs: Packs = {...this.localResourceInfo, ...this.allResourceInfo, ...this.remoteResourceInfo};
    return Object.values(packs).filter(({dependencies}) => dependencies.some(({game_key}) => game_key === gameKey));
  }

  /** The device lacks the pack, or the server is known to have a newer one. */
  isOutdated(id: number) {
    const known = this.getResourceInfo(id);
    const newest = this.remoteResourceInfo[id];
    return !known || (newest !== undefined && isOlder(known, newest));
  }

  /** Copies that ship with the app don't count. */
  checkLocalResourceExist(id: number) {
    return blob.fs.exists(getWritablePath(`${RESOURCE_PACK_PATH}resource_${id}`));
  }

  updateAllResourceInfo(all: Packs) {
    this.allResourceInfo = all;
    DataDB.setItemObj(ALL_RESOURCE_INFO, all);
  }

  /** For packs that are made for each run of a game. */
  registerResourceInfoCallback(id: number, builder: PackBuilder) {
    this.allResourceInfoCallback.set(id, builder);
  }
}

TaskManager.getInstance().registerAsyncTask(TaskCond.AppLoading, () => ResourceManager.getInstance().init(), {
  priority: HandlerPriority.AppLoading.ResourceManager,
  timeout: -1,
  debugName: 'ResourceManager',
});
