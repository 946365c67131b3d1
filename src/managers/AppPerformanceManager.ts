import {AppState} from 'react-native';
import blob from 'react-native-blob-util';
import {once} from 'es-toolkit';
import {RamModule} from '../../modules/RamModule';
import {platform} from '../../common/platform';
import {GLOBAL} from '#/common/Global';
import {APP_START_TIMESTAMP, COCOS_PAGE_OPEN_TIMES} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

/** In ms. */
const RAM_PERIOD = 60_000;

/** Free storage in bytes; undefined on other platforms. */
async function freeStorage() {
  const {free, internal_free, external_free} = await blob.fs.df();
  if (platform.name === 'ios') return free ?? 0;
  if (platform.name === 'android') return Number(internal_free || external_free || 0);
  return undefined;
}

/** Reports performance figures of the app. All times are in ms. */
export class AppPerformanceManager {
  static readonly getInstance = once(() => new AppPerformanceManager());

  /** When the process started; 0 if unknown. */
  private appStartTimestamp = Math.round(Number(DataDB.getItem(APP_START_TIMESTAMP)));
  /** The latest change to "inactive"; 0 before the first one. */
  private inactiveTimestamp = 0;
  private isAway = false;
  /** Time in the background during this run. */
  private cutTimestamp = 0;
  /** Free storage, in megabytes. */
  private memoryUsage: string | number = 0;
  private ramUsage: {totalRAM: number; appUsedRAM?: number} = {totalRAM: 0, appUsedRAM: 0};
  private cocosPageOpen = 0;
  private isListening = false;

  constructor() {
    this.setAppRunningTimestamp();
  }

  /** Reports the previous run, unless that was already reported or never left the foreground. */
  uploadAppRunningTimestamp() {
    const {appRunningTimestamp} = LocalStorageHelper;
    if (!(appRunningTimestamp > 0)) return;
    const cocosPageOpenTimes = Number(DataDB.getItem(COCOS_PAGE_OPEN_TIMES));
    LocalStorageHelper.appRunningTimestamp = 0;
    DataDB.setItem(COCOS_PAGE_OPEN_TIMES, 0);
    console.log('appRunningTimestamp', appRunningTimestamp);
    void this.getFreeStorage().then(memoryUsage =>
      AnalyticsModule.clickEvent({
        eventName: 'AppRunningPerformanceStatus',
        extraDetail: {appRunningTimestamp, cocosPageOpenTimes, memoryUsage},
      }),
    );
  }

  private async getFreeStorage() {
    try {
      const bytes = await freeStorage();
      if (bytes !== undefined) this.memoryUsage = (bytes / 1_000_000).toFixed(2);
      return this.memoryUsage;
    } catch (error) {
      console.warn('The free storage stays unknown : ', error);
      return 'unknown';
    }
  }

  setAppRunningTimestamp() {
    this.appStartTimestamp ||= Date.now();
    if (this.isListening) return;
    this.isListening = true;
    AppState.addEventListener('change', state => {
      if (state === 'inactive') this.leave();
      else if (state === 'active') this.comeBack();
    });
  }

  /** Stores the running time now, because the app may be killed while inactive. */
  private leave() {
    this.inactiveTimestamp = Date.now();
    this.isAway = true;
    const running = this.inactiveTimestamp - this.appStartTimestamp - this.cutTimestamp;
    LocalStorageHelper.appRunningTimestamp = running;
  }

  private comeBack() {
    if (this.isAway) this.cutTimestamp += Date.now() - this.inactiveTimestamp;
    this.isAway = false;
  }

  setCocosPageOpen() {
    this.cocosPageOpen++;
    DataDB.setItem(COCOS_PAGE_OPEN_TIMES, this.cocosPageOpen);
  }

  getAppStartToHomePageTimestamp() {
    const startToHomeTimestamp = Date.now() - this.appStartTimestamp;
    const extraDetail = {startToHomeTimestamp, afterUserGuide: Boolean(GLOBAL.finishedV7AppGuide)};
    console.log('AppStartToHomePageTimestamp', JSON.stringify(extraDetail));
    AnalyticsModule.clickEvent({eventName: 'AppStartToHomePageTimestamp', extraDetail});
    return startToHomeTimestamp;
  }

  /** Reports the RAM once a minute until the app ends. Each call starts a timer of its own. */
  async getMemoryUsage() {
    setInterval(() => {
      this.reportRam().catch((error: unknown) => console.warn('The RAM stays unknown : ', error));
    }, RAM_PERIOD);
  }

  private async reportRam() {
    const reading = await RamModule?.getAllRamInfo?.();
    if (!reading) return;
    const {totalMemory, usedMemory, appUsedMemory} = reading;
    this.ramUsage = {totalRAM: totalMemory, appUsedRAM: platform.name === 'ios' ? usedMemory : appUsedMemory};
    console.log('AppRAMUsage', reading);
    AnalyticsModule.clickEvent({eventName: 'AppRAMUsage', extraDetail: {...this.ramUsage}});
  }
}

const manager = AppPerformanceManager.getInstance;
const options = {debugName: 'AppPerformanceManager'};
const bus = TaskManager.getInstance();
const report = () => {
  manager().uploadAppRunningTimestamp();
  manager().setAppRunningTimestamp();
};
bus.registerTask(TaskCond.AppLaunch, report, options);
bus.registerAsyncTask(TaskCond.HomePageEnter, () => manager().getAppStartToHomePageTimestamp(), options);
bus.registerAsyncTask(TaskCond.CocosPageEnter, () => manager().setCocosPageOpen(), options);
