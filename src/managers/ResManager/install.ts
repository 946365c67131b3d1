import blob from 'react-native-blob-util';
import {noop} from 'es-toolkit';
import {joinInside, moveFile, placeCopy} from '../../../common/files';
import {unzip} from '../../../common/unzip';
import {HOT_RES_TEMP_PATH, LOCAL_RESOURCE_PATH} from '#/common/Constants';
import {STORE_CONFIG_PREFIX, STORE_TREECONFIG_PREFIX} from '#/common/StorageKeys';
import type {VersionEntry, VersionObject} from '#/data/types/resources';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {entriesOf, type ManagedRes} from '#/service/dataTrees';
import {
  LATEST_PROBLEM_SET_PACK_7Z_ABSOLUTE_PATH,
  LATEST_RES_FOLDER_ABSOLUTE_PATH,
  checkDir,
  getAssetsPath,
  getDataPath,
  getWritablePath,
  unlinkIfExists,
} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import type {ResManager} from './index';

const {fs} = blob;

/** The archive stays packed, because the games read it directly. */
async function placeProblemSets(file: string, isLocal: boolean) {
  const target = LATEST_PROBLEM_SET_PACK_7Z_ABSOLUTE_PATH;
  await checkDir(LATEST_RES_FOLDER_ABSOLUTE_PATH);
  Log.i('move fun_practice_press_tree: ', file, ' --> ', target);
  return isLocal ? placeCopy(file, target) : moveFile(file, target);
}

async function unpack(manager: ResManager, file: string, folder: string) {
  Log.i('unzip start : ', `ResManager unzip md5 : ${file}`);
  const result = await manager._unzip(unzip, file, folder).catch((error: unknown) => {
    throw `ResManager unzip data err : ${error}`;
  });
  if (!result) throw `ResManager unzip md5 fail : ${file}`;
  AnalyticsModule.trackDebug(`ResManager unzip md5 succ : ${file}`);
}

async function installPackage(
  manager: ResManager,
  file: string,
  {type, unzip_path = ''}: VersionEntry,
  isLocal: boolean,
) {
  if (type === '7z') return placeProblemSets(file, isLocal);
  if (type !== 'zip') throw `ResManager cannot install type : ${type}`;
  const isExist = await fs.exists(file);
  if (isLocal) return Log.i(`local res not do unzip, type : ${type}, isExist : ${isExist}, data path : ${file}`);
  const folder = getDataPath(unzip_path);
  Log.i(`unzip type : ${type}, isExist : ${isExist}, data path : ${file} -> ${folder} `);
  return unpack(manager, file, folder);
}

/**
 * Installs the tree and the packages, from the shipped or the downloaded files. Stores the new versions only if
 * everything was installed; after a failure the earlier ones stay valid.
 */
export async function loadRes(this: ResManager, resType: ManagedRes, versions: VersionObject, isLocal: boolean) {
  const what = `isLocal -> ${isLocal}, resType -> ${resType}, versionObj -> ${JSON.stringify(versions)}`;
  AnalyticsModule.trackDebug(`ResManager loadRes start : ${what}`);

  const base = isLocal ? getAssetsPath(LOCAL_RESOURCE_PATH) : getWritablePath(HOT_RES_TEMP_PATH);
  /** Empty for an unchanged entry, which was not downloaded. */
  const fileOf = ({md5, remoteMd5, type}: VersionEntry) => {
    Log.i('loadRes json : ', resType, base);
    const name = isLocal ? md5 : remoteMd5;
    return name && joinInside(base, `${name}.${type}`);
  };
  /** A download is deleted after its use, also if that fails. */
  const use = async <Result>(entry: VersionEntry, work: (file: string) => Promise<Result>) => {
    const file = fileOf(entry);
    if (!file) return undefined;
    try {
      return await work(file);
    } finally {
      if (!isLocal) await unlinkIfExists(file).catch(noop);
    }
  };

  const tree = use(versions.tree, async file => JSON.parse(await fs.readFile(file, 'utf8')) as object);
  const packages = entriesOf(versions).filter(([name]) => name !== 'tree');
  const installs = packages.map(([, entry]) => use(entry, file => installPackage(this, file, entry, isLocal)));
  const results = await Promise.allSettled([tree, ...installs]);
  const failures = results.flatMap(result => (result.status === 'rejected' ? [result.reason] : []));
  for (const reason of failures) AnalyticsModule.trackDebug(String(reason));
  let isInstalled = failures.length === 0;
  if (isInstalled) {
    const content = await tree;
    // If the versions were stored without their tree, it would never be installed again.
    isInstalled = !content || DataDB.setItemObj(STORE_TREECONFIG_PREFIX + resType, content);
    if (isInstalled) DataDB.setItemObj(STORE_CONFIG_PREFIX + resType, versions);
  }
  AnalyticsModule.trackDebug(`ResManager loadRes ${isInstalled ? 'succ' : 'fail'}  : ${what}`);
  return isInstalled;
}
