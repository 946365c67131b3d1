import blob from 'react-native-blob-util';
import {ALL_RESOURCE_INFO, LOCAL_CONFIG_ASSETS_PATH, RESOURCE_PACK_PATH, RESOURCE_TEMP_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {ESSENTIAL_PACK_IDS} from '#/data/Enumerations';
import {TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {delay} from '#/utils';
import {checkDir, getAssetsPath, getWritablePath, unlinkIfExists} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import {isOlder} from './files';
import type {Packs, ResourceManager} from './index';

const {fs} = blob;

/** Time that the first screen has to render, in ms. */
const FIRST_RENDER = 1000;

/** Logs a failure, so that the start of the app continues. */
const attempt = async (what: string, work: () => unknown) => {
  try {
    await work();
  } catch (error) {
    Log.e(`ResourceManager ${what} fail : `, error);
  }
};

const readShipped = async (): Promise<Packs> => {
  const path = getAssetsPath(`${LOCAL_CONFIG_ASSETS_PATH}all_resource_info_${GLOBAL.shortLang}.json`);
  return JSON.parse(await fs.readFile(path, 'utf8'));
};

/** Resolves when the packs that ship with the app are available. Newer ones are downloaded in the background. */
export async function init(this: ResourceManager) {
  await attempt('folder', () => checkDir(getWritablePath(RESOURCE_TEMP_PATH)));
  await attempt('shipped manifest', async () => (this.localResourceInfo = await readShipped()));
  await attempt('manifest', () => (this.allResourceInfo = DataDB.getItemObj(ALL_RESOURCE_INFO)));
  const essential = ESSENTIAL_PACK_IDS.filter(id => {
    const shipped = this.localResourceInfo[id];
    return shipped && isOlder(this.getResourceInfo(id), shipped);
  });
  await Promise.all(essential.map(id => attempt(`pack ${id}`, () => this.downloadResource(id, true))));
  await this.loadEssentialResource();
  void refresh(this);
}

/** Checks for newer packs after the first screen has rendered, because so many requests would delay it. */
async function refresh(manager: ResourceManager) {
  const firstScreen = new Promise<void>(resolve => {
    TaskManager.getInstance().registerTask(TaskCond.ShowNavigation, resolve, {debugName: 'ResourceManager'});
  });
  await manager.unzipEssentialCocosPackage();
  await firstScreen;
  await delay(FIRST_RENDER);
  for (const id of Object.keys(manager.localResourceInfo)) void manager.downloadResource(Number(id), false);
}

/** Shipped packs that are newer than those on the device replace them, and are read from the app's assets. */
export async function loadEssentialResource(this: ResourceManager) {
  const newer = Object.values(this.localResourceInfo).filter(
    pack => !ESSENTIAL_PACK_IDS.includes(pack.resource_id) && isOlder(this.getResourceInfo(pack.resource_id), pack),
  );
  for (const pack of newer) {
    const id = pack.resource_id;
    await attempt(`pack ${id}`, async () => {
      await unlinkIfExists(getWritablePath(`${RESOURCE_PACK_PATH}resource_${id}`));
      this.updateAllResourceInfo({...this.allResourceInfo, [id]: pack});
    });
  }
}

/** Installs the essential games in advance, so that they start without a wait. */
export async function unzipEssentialCocosPackage(this: ResourceManager) {
  const files = ESSENTIAL_PACK_IDS.flatMap(id => this.getResourceInfo(id)?.dependencies ?? []);
  const games = files.filter(({type}) => type === 'cocos');
  await Promise.all(games.map(game => attempt(`game ${game.game_key}`, () => this.installGamePackage(game))));
}
