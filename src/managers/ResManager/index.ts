import blob from 'react-native-blob-util';
import {clamp, isEmptyObject, noop, once, sumBy} from 'es-toolkit';
import {joinInside} from '../../../common/files';
import {Update} from '../../../common/update';
import {Config} from '#/common/Config';
import {HOT_RES_TEMP_PATH, LOCAL_CONFIG_ASSETS_PATH, LOGO_ANIM_TIMEOUT_LONG} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {ResType} from '#/data/Enumerations';
import {HandlerPriority, TaskCond} from '#/data/EventNames';
import {EventType} from '#/data/EventType';
import type {VersionEntry, VersionObject} from '#/data/types/resources';
import {ArchiveManager, type Extract} from '#/managers/ArchiveManager';
import {DownloadManager} from '#/managers/DownloadManager';
import {EventManager} from '#/managers/EventManager';
import {TaskManager} from '#/managers/TaskManager';
import {entriesOf, getRes, getResConfig, type ManagedRes, treeVersion} from '#/service/dataTrees';
import {FunService} from '#/service/FunService';
import {delay} from '#/utils';
import {checkDir, getAssetsPath, getWritablePath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import {loadRes} from './install';

export {ResType};
export {
  COURSE_PACK_PATH,
  HOT_RES_TEMP_PATH,
  LESSON_PACK_PATH,
  LOGO_ANIM_TIMEOUT_LONG,
  PROBLEMSET_PACK_PATH,
} from '#/common/Constants';
export {STORE_CONFIG_PREFIX, STORE_DOWNLOADCACHE_PREFIX, STORE_TREECONFIG_PREFIX} from '#/common/StorageKeys';

const managed: readonly ManagedRes[] = [ResType.fun_practice_press_tree, ResType.velkor_press_tree];

/** How long a start waits for newer versions, in ms. */
const TIMEOUT = 1000;

async function readShipped(type: ManagedRes): Promise<VersionObject> {
  const file = getAssetsPath(`${LOCAL_CONFIG_ASSETS_PATH}${type}_${GLOBAL.shortLang}.json`);
  return JSON.parse(await blob.fs.readFile(file, 'utf8'));
}

/** Undefined if the server has no newer version than the installed one. */
async function askServer(type: ManagedRes) {
  const installed = getResConfig(type);
  const version = treeVersion(installed) || Number(installed.version) || 0;
  const {data} = await FunService.getInstance().getAppResource(type, version);
  return data && treeVersion(installed) < treeVersion(data) ? data : undefined;
}

/** An installed folder only needs the changed files. A 7z archive stays packed, so it is replaced as a whole. */
const packageOf = ({type, diff, package: whole, md5}: VersionEntry, installed: VersionEntry | undefined) =>
  (type === 'zip' && installed && diff?.[installed.version]) || {package: whole, md5};

/** Keeps the big data trees and their packages up to date: from the shipped files, then from the server. */
export class ResManager {
  static readonly getInstance = once(() => new ResManager());

  /** Milliseconds; 0 until `init`. */
  private startTimeStamp = 0;
  /** By archive: how far it is, from 0 to 1, and its share in the total. */
  private readonly unzipMap = new Map<string, {percent: number; rate: number}>();
  private totalUnZipPercent = 0;

  getRes = getRes;
  getResConfig = getResConfig;
  getFunPracticePressTree = async () => getRes(ResType.fun_practice_press_tree);
  getVelkorPressTree = async () => getRes(ResType.velkor_press_tree);

  async init() {
    const events = EventManager.getInstance();
    events.sendEvent(EventType.ResManager.LoadStart);
    this.startTimeStamp = Update.getStartTimeStamp() || Date.now();
    try {
      await this.loadAllLocalRes();
    } catch (error) {
      events.sendEvent(EventType.ResManager.LoadError);
      throw error;
    }
    await this.loadAllRemoteRes(LOGO_ANIM_TIMEOUT_LONG - (Date.now() - this.startTimeStamp));
    events.sendEvent(EventType.ResManager.LoadEnd);
  }

  // ───── Shipped versions ─────

  /** The next steps of the start read the trees, so even after a failure this waits for all installations. */
  async loadAllLocalRes() {
    const installs = managed.map(type => this.loadLocalRes(type));
    await Promise.allSettled(installs);
    return (await Promise.all(installs)).some(Boolean);
  }

  async loadLocalRes(type: ManagedRes) {
    const shipped = await readShipped(type);
    return treeVersion(getResConfig(type)) < treeVersion(shipped) && this.loadRes(type, shipped, true);
  }

  // ───── Versions of the server ─────

  /** `budget`: time that the start has left, in ms. Files that are downloaded later are used at the next start. */
  async loadAllRemoteRes(budget: number) {
    const timeout = delay(clamp(budget, 0, TIMEOUT));
    const ready: [ManagedRes, VersionObject][] = [];
    const checks = managed.map(async type => {
      try {
        const versions = await this.loadRemoteRes(type);
        if (versions) ready.push([type, versions]);
      } catch (error) {
        Log.i('ResManager loadRemoteRes fail : ', type, error);
        await timeout;
      }
    });
    await Promise.race([Promise.all(checks), timeout]);
    // Includes versions that get ready during an installation.
    for (let next = ready.shift(); next; next = ready.shift()) await this.handleRemoteRes(...next);
  }

  /** Resolves to the server's version if that is newer, once its changed files are downloaded. */
  async loadRemoteRes(type: ManagedRes) {
    const versions = await askServer(type);
    if (!versions) return undefined;
    const folder = getWritablePath(HOT_RES_TEMP_PATH);
    await checkDir(folder);
    const installed = Object.fromEntries(entriesOf(getResConfig(type)));
    const changed = entriesOf(versions).filter(([name, {version}]) => installed[name]?.version !== version);
    const downloads = changed.map(([name, entry]) => {
      const {package: place, md5} = packageOf(entry, installed[name]);
      entry.remoteMd5 = md5;
      const target = joinInside(folder, `${md5}.${entry.type}`);
      Log.i('ResManager downloadFile : ', place, target, installed[name]?.version, entry);
      return this._downloadFile(Config.CDN_URL + place, md5, target);
    });
    await Promise.all(downloads);
    return versions;
  }

  handleRemoteRes(type: ManagedRes, versions: VersionObject) {
    return this.loadRes(type, versions, false);
  }

  // ───── Outside the start ─────

  async checkHasResUpdate(type: ManagedRes) {
    const installed = getResConfig(type);
    if (isEmptyObject(installed)) return true;
    if (treeVersion(installed) < treeVersion(await readShipped(type))) return true;
    return Boolean(await askServer(type));
  }

  async preloadRes(type: ManagedRes) {
    await this.loadLocalRes(type);
    const versions = await this.loadRemoteRes(type);
    if (versions) await this.handleRemoteRes(type, versions);
  }

  // ───── Files ─────

  loadRes = loadRes;

  _downloadFile(url: string, md5: string, filePath: string) {
    return DownloadManager.getInstance().downloadFile({url, md5, filePath, callbackObj: {}});
  }

  _unzip<Result>(extract: Extract<Result>, archive: string, folder: string, charset?: string) {
    const onProgress = (fraction: number) => this._dispatchUnzipProgress(archive, fraction);
    return ArchiveManager.getInstance().unzip(extract, archive, folder, charset, noop, noop, onProgress);
  }

  /**
   * When an archive starts, the remaining progress is shared out again. The total never runs ahead of the start
   * animation.
   */
  _dispatchUnzipProgress(archive: string, fraction: number) {
    let state = this.unzipMap.get(archive);
    if (!state) {
      state = {percent: 0, rate: 0};
      this.unzipMap.set(archive, state);
      const all = [...this.unzipMap.values()];
      const left = sumBy(all, ({percent}) => 1 - percent);
      for (const each of all) each.rate = (1 - each.percent) / left;
    }
    this.totalUnZipPercent += state.rate * (fraction - state.percent);
    state.percent = fraction;
    const time = Math.min(1, (Date.now() - this.startTimeStamp) / LOGO_ANIM_TIMEOUT_LONG);
    EventManager.getInstance().sendEvent(EventType.ResManager.UnzipProgress, {percent: this.totalUnZipPercent * time});
  }
}

TaskManager.getInstance().registerAsyncTask(TaskCond.AppLoading, () => ResManager.getInstance().init(), {
  timeout: -1,
  debugName: 'ResManager',
  priority: HandlerPriority.AppLoading.ResManager,
});
