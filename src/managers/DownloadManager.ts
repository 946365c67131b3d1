import blob from 'react-native-blob-util';
import {noop, once} from 'es-toolkit';
import {download, md5, moveFile, placeCopy} from '../../common/files';
import {isOffline, readNetwork} from '../../common/network';
import {settings} from '../../common/settings';
import {LOCAL_RESOURCE_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {assetExists, getAssetsPath, getFileName} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import {callSafely} from '#/utils/callSafely';
import {StoreManager} from './StoreManager';

const {fs} = blob;

interface DownloadCallbacks {
  /** From 0 to 1. */
  onProgress?: (fraction: number) => void;
  onSuccess?: (result: true) => void;
  onError?: (error: unknown) => void;
}

export interface DownloadRequest {
  url: string;
  /** In lower case. Without it, any file is accepted. */
  md5?: string;
  /** Its folder must exist. */
  filePath: string;
  /** A file of this name that ships with the app is taken in place of a download. */
  copyLocalAsset?: boolean;
  callbackObj?: DownloadCallbacks;
}

interface DownloadTask {
  percent: number;
  listenerList: (DownloadCallbacks & {resolve: (result: true) => void; reject: (error: unknown) => void})[];
  /** The request, once it has been sent. */
  task?: {cancel: () => void};
}

interface Watchers {
  idx: number;
  listenerList: (DownloadCallbacks & {id: number})[];
}

const keyOf = (url: string, filePath: string) => `${url}-${filePath}`;

/** The file servers expect a referer with the app version and the user. */
const referer = () =>
  settings.web +
  encodeURI(`?app_version=${GLOBAL.appVersion}&user_code=${StoreManager.getInstance().getUserCode() ?? ''}`);

async function logNetwork(title: string, url: string, fault?: string) {
  const {type, isConnected} = (await readNetwork()) ?? {};
  const lines = [`url : ${url}`, fault && `errMsg : ${fault}`, `netType : ${type}`, `isConnected : ${isConnected}`];
  Log.d(`${title} :\n${lines.filter(Boolean).join(',\n')}`);
}

/** Returns the error for the callers. Deletes any file at the target, because it is not valid either. */
async function giveUp(url: string, filePath: string, reason: unknown) {
  try {
    const isThere = await fs.exists(filePath);
    if (isThere) await fs.unlink(filePath);
    void logNetwork('DownloadManager Error', url, isThere ? 'file is exist' : undefined);
    return reason;
  } catch (error) {
    void logNetwork('DownloadManager Error', url, 'file check fail');
    return error;
  }
}

const orExplain = <Result>(work: Promise<Result>, what: string) =>
  work.catch((error: unknown) => {
    const text = what + JSON.stringify(error instanceof Error ? error.message : error);
    Log.d(text);
    throw text;
  });

const sizeOf = async (path: string) => ((await fs.exists(path)) ? Number((await fs.stat(path)).size) : undefined);

async function checkNew(url: string, filePath: string, expected?: string) {
  if (!expected) return Log.i('md5 check succ : new md5');
  const found = await md5(filePath);
  if (found === expected) return Log.i('md5 check succ : ', expected, found);
  Log.d('md5 check fail : ', url, filePath, expected, found);
  await fs.unlink(filePath);
  throw `download fail, md5 check fail : ${expected} -> ${found}`;
}

/** Whether the file is there already. A wrong one is deleted. */
async function checkOld({url, md5: expected, filePath}: DownloadRequest) {
  if (!(await fs.exists(filePath))) return false;
  if (!expected) return true;
  const found = await md5(filePath);
  if (found === expected) return true;
  Log.d('DownloadManager cache file md5 check fail,', url, filePath, expected, found);
  await fs.unlink(filePath);
  return false;
}

/** Where a file of this name would lie if it shipped with the app. */
export const shippedCopy = (filePath: string) => getAssetsPath(LOCAL_RESOURCE_PATH + getFileName(filePath));

/** False when no file of this name ships with the app. */
async function copyShipped(filePath: string) {
  const shipped = shippedCopy(filePath);
  try {
    await placeCopy(shipped, filePath);
  } catch (error) {
    if (!(await assetExists(shipped))) return false;
    const text = `download fail, copy fail : localFilePath->${shipped}, filePath->${filePath}`;
    Log.d(text, error);
    throw text;
  }
  return true;
}

/** Downloads single files. Concurrent callers for the same file share one download. */
export class DownloadManager {
  static readonly getInstance = once(() => new DownloadManager());

  private readonly mFileCaches = new Map<string, DownloadTask>();
  /** Listeners of `addCallback`, which stay for later downloads. */
  private readonly mFileListenCaches = new Map<string, Watchers>();

  /** A failure also goes to `onError`, so the promise needs no `catch`. */
  downloadFile(request: DownloadRequest): Promise<true> {
    const {url, filePath, callbackObj} = request;
    Log.i('DownloadManager downloadFile url -> ', url, filePath);
    const done = new Promise<true>((resolve, reject) => {
      const listener = {...callbackObj, resolve, reject};
      const running = this.mFileCaches.get(keyOf(url, filePath));
      if (running) {
        running.listenerList.push(listener);
        return callSafely(listener.onProgress, running.percent);
      }
      const task = {percent: 0, listenerList: [listener]};
      this.mFileCaches.set(keyOf(url, filePath), task);
      return void this.run(request, task);
    });
    done.catch(noop);
    return done;
  }

  private async run(request: DownloadRequest, task: DownloadTask) {
    const {url, filePath, copyLocalAsset} = request;
    const isCancelled = () => this.mFileCaches.get(keyOf(url, filePath)) !== task;
    try {
      const isThere = (await checkOld(request)) || (copyLocalAsset && (await copyShipped(filePath)));
      if (!isThere) await this._downloadFile(url, request.md5, filePath);
      if (!isCancelled()) this._onSuccess(url, filePath, true);
    } catch (error) {
      if (!isCancelled()) this._onError(url, filePath, error);
    }
  }

  private async _downloadFile(url: string, expected: string | undefined, filePath: string) {
    this._onProgress(url, filePath, 0);
    Log.i('DownloadManager _downloadFile url -> ', url, filePath);
    if (isOffline(await readNetwork())) {
      void logNetwork('DownloadManager Net Check Error', url, `file is ${filePath}`);
      throw '网络状态不好,下载失败';
    }

    const path = `${filePath}_temp`;
    const start = Date.now();
    const track = (result: {is_success: boolean; total?: number}) =>
      AnalyticsModule.track('downloadFile', {...result, event_timer: Date.now() - start, $element_content: url});
    try {
      await download({
        url,
        path,
        headers: {Referer: referer()},
        anyStatus: Boolean(expected),
        onProgress: fraction => this._onProgress(url, filePath, fraction),
        onStart: cancel => {
          const task = this.mFileCaches.get(keyOf(url, filePath));
          if (task) task.task = {cancel};
          else cancel();
        },
      });
    } catch (error) {
      track({is_success: false});
      throw await giveUp(url, filePath, error);
    }

    await orExplain(moveFile(path, filePath), 'download fail,move file catch error2: ');
    const total = await orExplain(sizeOf(filePath), 'download fail,move file catch error: ');
    if (total === undefined) throw 'download fail not exist';
    track({is_success: true, total});
    await checkNew(url, filePath, expected);
  }

  private _onProgress(url: string, filePath: string, fraction: number) {
    const key = keyOf(url, filePath);
    const task = this.mFileCaches.get(key);
    if (task) task.percent = fraction;
    for (const {onProgress} of task?.listenerList ?? []) callSafely(onProgress, fraction);
    for (const {onProgress} of this.mFileListenCaches.get(key)?.listenerList ?? []) callSafely(onProgress, fraction);
  }

  /** Call before the listeners run, so that a retry from one starts a new download instead of joining the old one. */
  private end(key: string) {
    const listeners = this.mFileCaches.get(key)?.listenerList ?? [];
    this.mFileCaches.delete(key);
    return listeners;
  }

  private _onSuccess(url: string, filePath: string, result: true) {
    const key = keyOf(url, filePath);
    for (const {onProgress, onSuccess, resolve} of this.end(key)) {
      callSafely(onProgress, 1);
      callSafely(onSuccess, result);
      resolve(result);
    }
    for (const {onProgress, onSuccess} of this.mFileListenCaches.get(key)?.listenerList ?? []) {
      callSafely(onProgress, 1);
      callSafely(onSuccess, result);
    }
  }

  private _onError(url: string, filePath: string, error: unknown) {
    const key = keyOf(url, filePath);
    for (const {onError, reject} of this.end(key)) {
      callSafely(onError, error);
      reject(error);
    }
    for (const {onError} of this.mFileListenCaches.get(key)?.listenerList ?? []) callSafely(onError, error);
  }

  checkDownload(url: string, filePath: string) {
    return this.mFileCaches.has(keyOf(url, filePath));
  }

  /**
   * Subscribes to this file's current and later downloads, without starting one. Returns the function that
   * unsubscribes.
   */
  addCallback(
    url: string,
    filePath: string,
    onSuccess?: DownloadCallbacks['onSuccess'],
    onError?: DownloadCallbacks['onError'],
    onProgress?: DownloadCallbacks['onProgress'],
  ) {
    const key = keyOf(url, filePath);
    const watchers = this.mFileListenCaches.get(key) ?? {idx: 0, listenerList: []};
    this.mFileListenCaches.set(key, watchers);
    const id = watchers.idx++;
    watchers.listenerList.push({id, onSuccess, onError, onProgress});
    const running = this.mFileCaches.get(key);
    if (running) callSafely(onProgress, running.percent);

    return () => {
      watchers.listenerList = watchers.listenerList.filter(listener => listener.id !== id);
      if (!watchers.listenerList.length && this.mFileListenCaches.get(key) === watchers) {
        this.mFileListenCaches.delete(key);
      }
    };
  }

  /** Removes all listeners of this file and rejects their promises. A running download continues. */
  clearCallback(url: string, filePath: string) {
    const key = keyOf(url, filePath);
    for (const {reject} of this.mFileCaches.get(key)?.listenerList.splice(0) ?? []) reject('cancelled');
    this.mFileListenCaches.delete(key);
  }

  cancelDownload(url: string, filePath: string) {
    const running = this.mFileCaches.get(keyOf(url, filePath));
    if (!running) return;
    this._onError(url, filePath, 'cancelled');
    running.task?.cancel();
  }
}
