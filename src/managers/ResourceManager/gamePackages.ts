import blob from 'react-native-blob-util';
import {joinInside} from '../../../common/files';
import {COCOS_PACKAGE_PATH, RESOURCE_TEMP_PATH} from '#/common/Constants';
import {GameKey} from '#/data/Enumerations';
import type {Dependency} from '#/data/types/resources';
import {getWritablePath} from '#/utils/FileUtils';
import type {ResourceManager} from './index';

const {fs} = blob;

type Version = number | string;

/**
 * The folder of an installed version of a game. The engine's base has only one version at a time, without a subfolder.
 */
export const gameFolder = (gameKey: string, version: Version) =>
  joinInside(getWritablePath(COCOS_PACKAGE_PATH), gameKey === GameKey.engineBase ? gameKey : `${gameKey}/${version}`);

/** Where a downloaded file is kept until it is unpacked, or moved into its pack. */
export const waitingFile = (md5: string, type = 'zip') =>
  joinInside(getWritablePath(RESOURCE_TEMP_PATH), `${md5}.${type}`);

/** 0 when it is not installed. */
export async function getLocalCocosPackageVersion(gameKey: string, version: Version) {
  const file = `${gameFolder(gameKey, version)}/version.json`;
  return (await fs.exists(file)) ? Number(await fs.readFile(file, 'utf8')) || 0 : 0;
}

/** The newest installed version below this one; "" without one. */
export async function findCocosDiffVersion(gameKey: string, version: Version) {
  const folder = joinInside(getWritablePath(COCOS_PACKAGE_PATH), gameKey);
  if (!(await fs.exists(folder))) return '';
  const older = (await fs.ls(folder)).filter(name => Number(name) < Number(version));
  for (const name of older.sort((a, b) => Number(b) - Number(a))) {
    if (await fs.exists(`${folder}/${name}/version.json`)) return name;
  }
  return '';
}

/** Marks the installed package of this version as faulty, so that no diff is used to install it again. */
export function addSkipDiffPackage(this: ResourceManager, gameKey: string, version: Version) {
  this.skipDiffPackageMap[gameKey] = {...this.skipDiffPackageMap[gameKey], [version]: true};
}
export function checkSkipDiffPackage(this: ResourceManager, gameKey: string, version: Version) {
  return this.skipDiffPackageMap[gameKey]?.[version] === true;
}

/**
 * Finds a smaller package that updates an installed older version to this one. Undefined if the full package is already
 * downloaded. Also stores the choice in `dependency`.
 */
export async function findGameDiff(manager: ResourceManager, dependency: Dependency) {
  const {game_key = '', version, md5, diff} = dependency;
  const isFullOne = manager.checkSkipDiffPackage(game_key, version) || (await fs.exists(waitingFile(md5)));
  const base = isFullOne ? '' : await manager.findCocosDiffVersion(game_key, version);
  const smaller = diff?.[base];
  const found = smaller?.package && smaller.md5 ? {...smaller, base} : undefined;
  dependency.diffVersion = found?.base;
  dependency.diffMd5 = found?.md5;
  return found;
}
