import blob from 'react-native-blob-util';
import {platform} from '../../../common/platform';
import {Config} from '#/common/Config';
import {RESOURCE_IN_WRITABLEPATH_PATH, RESOURCE_PACK_PATH, RESOURCES_PACK_IN_WRITABLEPATH} from '#/common/Constants';
import {GameKey} from '#/data/Enumerations';
import type {PackRecord, ResourceImageRef} from '#/data/types/resources';
import {assetExists, getAssetsImagePath, getAssetsPath, getWritablePath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import {canParseToJSON} from '#/utils/Utils';
import type {ResourceManager} from './index';

export const isOlder = (pack: PackRecord | undefined, other: PackRecord) =>
  !pack || Number(pack.version) < Number(other.version);

const {fs} = blob;

/** The writable one if it is there, else the one that ships with the app. */
const newest = async (name: string) => {
  const own = getWritablePath(RESOURCE_PACK_PATH + name);
  return (await fs.exists(own)) ? own : getAssetsPath(RESOURCES_PACK_IN_WRITABLEPATH + name);
};

/** A JSON file of the pack. */
export async function getConfigByResourceId<T>(
  this: ResourceManager,
  id: number,
  fileName: string,
): Promise<T | undefined> {
  if (!this.getResourceInfo(id)) {
    Log.e(`ResourceManager getConfigByResourceId fail, resource(${id}) not find`);
    return undefined;
  }
  const path = await newest(`resource_${id}/${fileName}`);
  // Read without asking first: on Android `exists` is false for a compressed asset.
  const text = await fs.readFile(path, 'utf8').catch((error: unknown) => {
    Log.e(`ResourceManager getConfigByResourceId fail, path(${path}) not exist`, error);
  });
  return typeof text === 'string' ? JSON.parse(text) : undefined;
}

/**
 * The same for a pack that may be missing in the manifest. Reads only one folder: the writable one, if it exists.
 * Returns {} if the text is not a JSON object.
 */
export async function getLocalJsonInResourceInfo<T extends object>(id: number, fileName: string): Promise<Partial<T>> {
  const text = await fs.readFile(`${await newest(`resource_${id}`)}/${fileName}`, 'utf8');
  return canParseToJSON(text) ? JSON.parse(text) : {};
}

/** Returns what an image or animation view can load: the downloaded file, the shipped one, or a web address. */
export async function getResourceFilePath(
  {local, remote_url}: ResourceImageRef,
  {basePath = RESOURCE_PACK_PATH}: {basePath?: string} = {},
) {
  const own = getWritablePath(basePath + local);
  if (await fs.exists(own)) return platform.name === 'android' ? `file://${own}` : own;
  const shipped = RESOURCE_IN_WRITABLEPATH_PATH + basePath + local;
  if (await assetExists(getAssetsPath(shipped))) return getAssetsImagePath(shipped);
  return Config.CDN_URL + remote_url;
}

export function checkCocosLandscape(this: ResourceManager, id: number, gameKey: string) {
  const game = this.getResourceInfo(id)?.dependencies.find(
    ({type, game_key}) => type === 'cocos' && game_key === gameKey,
  );
  Log.i('checkCocosLandscape ', id, gameKey, Boolean(game));
  return gameKey === GameKey.cubePuzzle || Boolean(game?.extra?.isLandScape);
}
