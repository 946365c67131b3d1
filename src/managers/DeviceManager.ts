import blob from 'react-native-blob-util';
import {once} from 'es-toolkit';
import {delay} from 'es-toolkit/promise';
import {COCOS_PACKAGE_PATH} from '#/common/Constants';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {callSafely} from '#/utils/callSafely';
import {getWritablePath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';

type OnUpdate = (bytes: number) => void;

/** One scan of the folder, shared by concurrent callers. */
interface Measurement {
  isStopped: boolean;
  listeners: OnUpdate[];
  result: Promise<number>;
}

/** Between two running totals, in ms. */
const UPDATE_INTERVAL = 2000;
/** Time after which a stopped measurement no longer reads the folder, in ms. */
const STOP_TIME = 100;

/** Measures and clears the storage that unpacked games take. */
export class DeviceManager {
  static readonly getInstance = once(() => new DeviceManager());

  /** In bytes. 0 is not cached: the next call measures again. */
  private cacheSize = 0;
  private measurement?: Measurement;

  getIsCalculating = () => this.measurement !== undefined;

  /** In bytes. `onUpdate` gets running totals while the folder is measured. */
  async calculateCacheSize(onUpdate?: OnUpdate) {
    if (this.cacheSize > 0) return this.cacheSize;
    this.measurement ??= this.measure();
    if (onUpdate) this.measurement.listeners.push(onUpdate);
    return this.measurement.result;
  }

  /** Keeps the engine itself. A running measurement resolves to 0. */
  async clearDiskCache() {
    Log.d('DeviceManager clearDiskCache start');
    this.forget();
    await delay(STOP_TIME);
    await CocosPackageManager.getInstance().removeAllCocosPackage();
    // A measurement that was started during the removal includes deleted files.
    this.forget();
    Log.d('DeviceManager clearDiskCache end');
  }

  private forget() {
    this.cacheSize = 0;
    if (this.measurement) this.measurement.isStopped = true;
    this.measurement = undefined;
  }

  private measure() {
    const measurement: Measurement = {isStopped: false, listeners: [], result: Promise.resolve(0)};
    let total = 0;
    let lastUpdate = Date.now();

    async function walk(folder: string) {
      try {
        for (const {path, type, size} of await blob.fs.lstat(folder)) {
          if (measurement.isStopped) return;
          if (type === 'directory') {
            await walk(path);
            continue;
          }
          total += Number(size);
          if (Date.now() - lastUpdate < UPDATE_INTERVAL) continue;
          lastUpdate = Date.now();
          for (const listener of measurement.listeners) callSafely(listener, total);
        }
      } catch (error) {
        console.log('Error reading directory:', error);
      }
    }

    measurement.result = walk(getWritablePath(COCOS_PACKAGE_PATH)).then(() => {
      if (measurement.isStopped) return 0;
      this.cacheSize = total;
      this.measurement = undefined;
      Log.d('Disk space info:', total, ', GB : ', total / 1_000_000_000);
      return total;
    });
    return measurement;
  }
}
