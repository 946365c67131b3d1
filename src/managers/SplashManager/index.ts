import {isPlainObject, once} from 'es-toolkit';
import {isOffline, readNetwork} from '../../../common/network';
import {STORE_SPLASH_CONFIG, STORE_SPLASH_SHOW_COUNT} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import type {SplashConfig} from '#/data/types/resources';
import {ApolloManager} from '#/managers/ApolloManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import {getTodayDateString} from '#/utils';
import {Log} from '#/utils/LogUtils';
import {findObstacle} from './rules';

type SplashId = SplashConfig['id'] | undefined;
type DayCounter = {dateTime: string; count: number};
type Reply = {appOpenAd?: {data?: unknown} | null; appOpenAdResource?: {id_list?: number[] | null} | null};

const QUERY = 'query appOpenAd {appOpenAd {data} appOpenAdResource {id_list}}';

/** The splash that the server schedules for the app's start. A fetched splash normally shows at the next start. */
export class SplashManager {
  static readonly getInstance = once(() => new SplashManager());

  /** Empty when the server has no splash for this user. */
  getCurrentConfig() {
    return storedRecord<SplashConfig>(DataDB.getCurrentUserKey() + STORE_SPLASH_CONFIG);
  }

  setCurrentConfig(config: Partial<SplashConfig>) {
    DataDB.setUserItemObj(STORE_SPLASH_CONFIG, config);
  }

  /** Showings on the device's current date. */
  getSplashShowCountObj(id: SplashId): DayCounter {
    const fresh = {dateTime: getTodayDateString(), count: 0};
    try {
      const text = DataDB.getUserItem(STORE_SPLASH_SHOW_COUNT + id);
      const stored: DayCounter = text ? JSON.parse(text) : fresh;
      return stored.dateTime === fresh.dateTime && Number.isFinite(stored.count) ? stored : fresh;
    } catch (error) {
      Log.e('SplashManager getSplashShowCount err : ', error);
      return fresh;
    }
  }

  trackSplashShowCount(id: SplashId) {
    const {dateTime, count} = this.getSplashShowCountObj(id);
    DataDB.setUserItem(STORE_SPLASH_SHOW_COUNT + id, JSON.stringify({dateTime, count: count + 1}));
  }

  /** Fetches the configuration, then the packs in turn. Rejects at the first failure; the next start tries again. */
  async init() {
    // A query that has to fail would be reported as an error.
    if (!StoreManager.getInstance().getUserToken() || isOffline(await readNetwork())) return;
    const isSameUser = DataDB.userStamp();
    const {data} = await ApolloManager.getInstance().queryGraphQL(QUERY);
    const {appOpenAd, appOpenAdResource}: Reply = data ?? {};
    if (appOpenAd && isSameUser()) this.setCurrentConfig(isPlainObject(appOpenAd.data) ? appOpenAd.data : {});
    for (const id of appOpenAdResource?.id_list ?? []) await ResourceManager.getInstance().downloadResource(id, false);
  }

  async checkSplashScreenNeeded() {
    const obstacle = await this.findObstacle();
    Log.i('SplashManager checkSplashScreenNeeded : ', !obstacle, obstacle ?? 'due');
    return !obstacle;
  }

  private async findObstacle() {
    const config = this.getCurrentConfig();
    if (config.resource_id === undefined) return 'no splash';
    if (!(await ResourceManager.getInstance().checkLocalResourceExist(config.resource_id))) return 'pack missing';
    const now = Math.floor(EnvManager.getInstance().getAppTime() / 1000);
    return findObstacle(config, now, this.getSplashShowCountObj(config.id).count);
  }
}

// The start does not wait for the fetch. Query and downloads report their own failures.
TaskManager.getInstance().registerAsyncTask(
  TaskCond.PermissionInit,
  async () => {
    SplashManager.getInstance()
      .init()
      .catch((error: unknown) => Log.i('SplashManager init err : ', error));
  },
  {debugName: 'SplashManager'},
);
