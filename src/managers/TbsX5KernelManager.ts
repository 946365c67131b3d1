import {getUserAgentSync, supported64BitAbisSync} from 'react-native-device-info';
import {once} from 'es-toolkit';
import {listenToHost} from '../../common/listenToHost';
import {platform} from '../../common/platform';
import {WebViewModule} from '../../modules/WebViewModule';
import {RESOURCE_PACK_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {PackId} from '#/data/Enumerations';
import {TaskCond} from '#/data/EventNames';
import type {PackRecord} from '#/data/types/resources';
import {getWritablePath} from '#/utils/FileUtils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Log} from '#/utils/LogUtils';
import {ResourceManager} from './ResourceManager';
import {TaskManager} from './TaskManager';

/** The first version of Chrome that renders the app's pages. */
const LEAST_CHROME = 71;
const INSTALLED = 200;
const DOWNLOAD = 'TbsX5KernelManager download kernel ';

const packId = () => (supported64BitAbisSync().length > 0 ? PackId.webKernel64 : PackId.webKernel32);
const textOf = (error: unknown) => JSON.stringify(error instanceof Error ? error.message : error);

/** Brings a newer web kernel to Android phones whose system's web view is too old for the app's pages. */
export class TbsX5KernelManager {
  static readonly getInstance = once(() => new TbsX5KernelManager());

  private eventEmitter?: ReturnType<typeof listenToHost>;
  /** Failed attempts of this run. */
  private retryTimes = 0;

  /** One attempt; it does not wait for the download. */
  async init() {
    try {
      if (!this.needX5() || !WebViewModule?.initTBSX5) return;
      Log.i('TbsX5KernelManager start download kernel:', this.retryTimes);
      void ResourceManager.getInstance().downloadResource(packId(), false, {
        onProgress: progress => Log.i(`${DOWNLOAD}onProgress:`, progress),
        onSuccess: pack => void this.install(pack).catch(this.onThrow),
        onFail: error => {
          Log.e(`${DOWNLOAD}error:`, textOf(error));
          this.retry();
        },
      });
    } catch (error) {
      this.onThrow(error);
    }
  }
  private readonly onThrow = (error: unknown) => {
    Log.d(`${DOWNLOAD}error catch:`, textOf(error), ',retryTimes:', this.retryTimes);
    this.retry();
  };
  /** After 1, 4, 9, 16 … seconds. */
  private retry() {
    this.retryTimes += 1;
    setTimeout(() => void this.init(), this.retryTimes ** 2 * 1000);
  }

  private async install(pack: PackRecord) {
    Log.i(`${DOWNLOAD}onSuccess:`, pack);
    if (this.getIsX5Installed()) return Log.i(`${DOWNLOAD}onSuccess:`, 'already installed');
    if (!(await this.getIsX5Downloaded())) return Log.e(`${DOWNLOAD}onSuccess:`, 'file exist false');

    this.eventEmitter?.remove();
    this.eventEmitter = listenToHost('RNCWebViewModule', 'onInstallFinish', code => {
      if (!this.getIsX5Installed()) LocalStorageHelper.onInstallFinishedStateCode = code;
    });
    const file = `${RESOURCE_PACK_PATH}resource_${packId()}/${pack.dependencies[0]?.file_name}`;
    WebViewModule?.initTBSX5?.({
      downloadWithoutWifi: true,
      coreMinVersion: 46110,
      enableX5WithoutRestart: false,
      installLocalTbsCore: {version: 44286, path: getWritablePath(file)},
    });
  }

  needX5() {
    if (platform.name !== 'android' || GLOBAL.shortLang === 'en') return false;
    const chrome = getUserAgentSync()
      .split(' ')
      .find(token => /^[Cc]hrome/.test(token));
    const version = Number.parseInt(chrome?.split('/')[1] ?? '', 10);
    return !(version >= LEAST_CHROME);
  }

  async getIsX5Downloaded() {
    const id = packId();
    const isThere = await ResourceManager.getInstance().checkLocalResourceExist(id);
    Log.i('TbsX5KernelManager isX5Downloaded:', id, isThere);
    return isThere;
  }
  getIsX5Installed = () => LocalStorageHelper.onInstallFinishedStateCode === INSTALLED;

  async getIsInitX5Environment() {
    const answer = await WebViewModule?.getIsInitX5Environment?.({});
    Log.i('TbsX5KernelManager getIsInitX5Environment:', answer);
    return answer;
  }
  async getTbsVersion() {
    const version = await WebViewModule?.getTbsVersion?.({});
    Log.i('TbsX5KernelManager tbsVersion:', version);
    return version;
  }
}

TaskManager.getInstance().registerAsyncTask(TaskCond.PermissionInit, () => TbsX5KernelManager.getInstance().init(), {
  debugName: 'TbsX5KernelManager',
});
