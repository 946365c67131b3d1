import blob from 'react-native-blob-util';
import {joinInside, removeFolder} from '../../../common/files';
import {COCOS_PACKAGE_PATH} from '#/common/Constants';
import {GameKey, isSectionGameKey} from '#/data/Enumerations';
import {ResourceManager} from '#/managers/ResourceManager';
import {getWritablePath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import type {CocosPackageManager} from './index';

const {fs} = blob;
const packageFolder = (name: string) => joinInside(getWritablePath(COCOS_PACKAGE_PATH), name);

/**
 * The packages deleted as faulty in this run. `skipDiffPackageMap` also contains those whose diff could not be
 * installed.
 */
const deleted = new Set<string>();

/** Returns false if the package was already deleted as faulty in this run. */
function markFaulty(gameKeyWithVersion: string) {
  const [gameKey = '', versionText] = gameKeyWithVersion.split('/');
  const version = Number(versionText);
  if (!version) {
    Log.i('CocosPackageManager.removeCocosPackage version is not found, gameKeyWithVersion : ', gameKeyWithVersion);
    return true;
  }
  if (deleted.has(gameKeyWithVersion)) {
    const text = 'CocosPackageManager.removeCocosPackage skipDiffPackage has existed, gameKey : ';
    Log.i(text, gameKey, ', version : ', version);
    return false;
  }
  deleted.add(gameKeyWithVersion);
  ResourceManager.getInstance().addSkipDiffPackage(gameKey, version);
  return true;
}

/**
 * Deletes the packages of a lesson's section that the engine could not load, so that the next start downloads them in
 * full.
 */
export async function removeCocosPackage(this: CocosPackageManager, gameKey: string, bundleName = '') {
  if (!isSectionGameKey(gameKey)) return;
  const start = 'CocosPackageManager.removeCocosPackage find the malfunctioning hot update folders, curGameKey : ';
  Log.i(start, gameKey, ', bundleName : ', bundleName);
  const [info] = await this.getGameInfos({gameKeyArr: [gameKey]});
  const faulty = info!.requirePackages.filter(each => !bundleName || each.gameKey === bundleName);
  this.resetMiniCourseBundles(gameKey);
  for (const {gameKeyWithVersion} of faulty) {
    if (!markFaulty(gameKeyWithVersion)) continue;
    const folder = packageFolder(gameKeyWithVersion);
    if (await fs.exists(folder)) {
      Log.i('Start deleting the malfunctioning hot update folders : ', await fs.ls(folder));
      await removeFolder(folder);
    } else {
      Log.i(`No local path was found. path : ${folder}`);
    }
  }
}

/** Removes the packages of all games. The engine itself stays. */
export async function removeAllCocosPackage(this: CocosPackageManager) {
  this.getMiniCourseGameKeys().forEach(this.resetMiniCourseBundles);
  const root = getWritablePath(COCOS_PACKAGE_PATH);
  if (!(await fs.exists(root))) return;
  for (const name of await fs.ls(root)) {
    if (name === GameKey.engineBase) continue;
    const folder = packageFolder(name);
    Log.i('CocosPackageManager removeAllCocosPackage Start deleting the cocos package : ', folder);
    await removeFolder(folder).catch((error: unknown) =>
      Log.e('CocosPackageManager removeAllCocosPackage unlink error : ', error),
    );
  }
}
