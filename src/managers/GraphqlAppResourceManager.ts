import blob from 'react-native-blob-util';
import {isPlainObject, once} from 'es-toolkit';
import {APP_RESOURCE_KEYS, LOCAL_CONFIG_ASSETS_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {TaskCond} from '#/data/EventNames';
import type {AppResource} from '#/data/types/resources';
import {DataDB} from '#/service/DataDB';
import {getAssetsPath} from '#/utils/FileUtils';
import {logFailure} from '#/utils/logFailure';
import {ApolloManager} from './ApolloManager';
import {AppSwitchManager, switchesOf} from './AppSwitchManager';
import {TaskManager} from './TaskManager';

async function readSeed(): Promise<AppResource> {
  const name = `${LOCAL_CONFIG_ASSETS_PATH}graphql_appResource_${GLOBAL.shortLang}.json`;
  const seed = JSON.parse(await blob.fs.readFile(getAssetsPath(name), 'utf8'));
  if (!isPlainObject(seed?.appResource)) throw new Error(`${name} has no appResource`);
  return seed.appResource;
}

function storeSeed(seed: AppResource) {
  for (const [key, value] of Object.entries(seed)) {
    // The item marks the seeding as done, so it is written after the switches.
    if (key === 'app_switch') AppSwitchManager.getInstance().setAppSwitchConfig(switchesOf(seed));
    DataDB.setItemObj(key, value);
  }
}

/** Holds the remote switches and the learning plan: the shipped values first, then the server's. */
export class GraphqlAppResourceManager {
  static readonly getInstance = once(() => new GraphqlAppResourceManager());

  readonly appResourceKey = APP_RESOURCE_KEYS;
  appResource: AppResource = {};

  /** Resolves when the seeding is done; the server's values come later. */
  async appResourceInit() {
    if (this.appResourceKey.some(key => !DataDB.getItem(key))) {
      this.appResource = await readSeed();
      storeSeed(this.appResource);
    }
    void this.getAppResource();
  }

  /** A failed request changes nothing. */
  async getAppResource() {
    const {data} = await ApolloManager.getInstance().getAppResource(this.appResourceKey);
    if (!data?.appResource) return;
    this.appResource = data.appResource;
    AppSwitchManager.getInstance().setAppSwitchConfig(switchesOf(this.appResource));
  }
}

TaskManager.getInstance().registerAsyncTask(
  TaskCond.PermissionInit,
  () => void logFailure('appResourceInit', () => GraphqlAppResourceManager.getInstance().appResourceInit()),
  {debugName: 'AppResource: app_switch、learning_plan'},
);
