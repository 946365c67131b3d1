import {noop, once} from 'es-toolkit';
import {onUnzipProgress, unzip} from '../../common/unzip';
import {unlinkIfExists} from '#/utils/FileUtils';
import {callSafely} from '#/utils/callSafely';

/** `unzip` of common/unzip, `unzipAssets` of react-native-zip-archive, or `ArchiveModule.unzip`. */
export type Extract<Result> = (archive: string, folder: string, charset?: string) => Promise<Result>;

interface UnzipTask {
  /** From 0 to 1. */
  progress: number;
  /** Each list has one entry per caller. */
  callbackObj: {
    onSuccess: ((result: unknown) => void)[];
    onError: ((error: string) => void)[];
    onProgress: ((fraction: number) => void)[];
  };
}

/** Unpacks archives. Concurrent callers for the same archive share one run. */
export class ArchiveManager {
  static readonly getInstance = once(() => {
    const manager = new ArchiveManager();
    manager.init();
    return manager;
  });

  /** By the archive's path. */
  private readonly unzipTaskMap = new Map<string, UnzipTask>();

  private init() {
    onUnzipProgress((zipPath, progress) => this.onProgress(zipPath, progress));
  }

  /**
   * `charset` is the encoding of the archive's file names. A caller that joins a running task gets the first caller's
   * folder. A failure also goes to `onError`, so the promise needs no `catch`.
   */
  unzip<Result>(
    extract: Extract<Result>,
    zipPath: string,
    folder: string,
    charset?: string,
    onSuccess?: (result: Result) => void,
    onError?: (zipPath: string, error: string) => void,
    onProgress?: (fraction: number) => void,
  ): Promise<Result> {
    const isRunning = this.unzipTaskMap.has(zipPath);
    const done = new Promise<Result>((resolve, reject) => {
      this.addFunc(
        zipPath,
        result => {
          callSafely(onSuccess, result as Result);
          resolve(result as Result);
        },
        error => {
          callSafely(onError, zipPath, error);
          reject(error);
        },
        fraction => callSafely(onProgress, fraction),
      );
    });
    done.catch(noop);
    this.onProgress(zipPath, 0);
    if (!isRunning) void this.run(zipPath, async () => extract(zipPath, folder, charset));
    return done;
  }

  private async run(zipPath: string, extract: () => Promise<unknown>) {
    try {
      const result = await extract();
      this.onProgress(zipPath, 1);
      this.onSuccess(zipPath, result);
    } catch (error) {
      this.onError(zipPath, `err : ${error},resPath : ${zipPath}`);
    }
  }

  private addFunc(
    zipPath: string,
    onSuccess: (result: unknown) => void,
    onError: (error: string) => void,
    onProgress: (fraction: number) => void,
  ) {
    const task = this.unzipTaskMap.get(zipPath) ?? {
      progress: 0,
      callbackObj: {onSuccess: [], onError: [], onProgress: []},
    };
    this.unzipTaskMap.set(zipPath, task);
    task.callbackObj.onSuccess.push(onSuccess);
    task.callbackObj.onError.push(onError);
    task.callbackObj.onProgress.push(onProgress);
  }

  /** Call before the callbacks run, so that a retry from one starts a new task instead of joining the finished one. */
  private delFunc(zipPath: string) {
    const callbacks = this.unzipTaskMap.get(zipPath)?.callbackObj;
    this.unzipTaskMap.delete(zipPath);
    return callbacks;
  }

  private onSuccess(zipPath: string, result: unknown) {
    for (const callback of this.delFunc(zipPath)?.onSuccess ?? []) callback(result);
  }

  private onError(zipPath: string, error: string) {
    for (const callback of this.delFunc(zipPath)?.onError ?? []) callback(error);
  }

  /** With `progress` 0, the callbacks get the last known progress again. */
  private onProgress(zipPath: string, progress: number) {
    const task = this.unzipTaskMap.get(zipPath);
    if (!task) return;
    task.progress = progress || task.progress;
    for (const callback of task.callbackObj.onProgress) callback(task.progress);
  }
}

/** Unpacks the archive and deletes it, even if unpacking fails. */
export async function unpackDownload(archive: string, folder: string, onProgress?: (fraction: number) => void) {
  try {
    await ArchiveManager.getInstance().unzip(unzip, archive, folder, undefined, undefined, undefined, onProgress);
  } finally {
    // Another caller that waited for the same archive may have deleted it.
    await unlinkIfExists(archive).catch(noop);
  }
}
