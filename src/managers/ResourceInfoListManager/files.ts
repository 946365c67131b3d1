import blob from 'react-native-blob-util';
import {noop} from 'es-toolkit';
import {joinInside} from '../../../common/files';
import {unzip} from '../../../common/unzip';
import {Config} from '#/common/Config';
import {RESOURCE_PACK_PATH, RESOURCES_PACK_IN_WRITABLEPATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import type {ResourceInfoListKeyType} from '#/data/Enumerations';
import type {Dependency} from '#/data/types/resources';
import {ArchiveManager, unpackDownload} from '#/managers/ArchiveManager';
import {DownloadManager} from '#/managers/DownloadManager';
import {checkDir, getAssetsPath, getWritablePath, unlinkIfExists} from '#/utils/FileUtils';
import {itemsOf} from './records';

const {fs} = blob;

export async function readShippedList(kind: ResourceInfoListKeyType) {
  const name = `${RESOURCES_PACK_IN_WRITABLEPATH}${kind}/${kind}_info_${GLOBAL.shortLang}.json`;
  const items = itemsOf(JSON.parse(await fs.readFile(getAssetsPath(name), 'utf8')));
  if (!items) throw new Error(`${name} is no list`);
  return items;
}

/** Resolves when the dependency's file is in the kind's folder, unpacked if it is a zip. */
export async function fetchDependency(kind: ResourceInfoListKeyType, dependency: Dependency) {
  const isZip = dependency.file_type === 'zip';
  if (!isZip && dependency.file_type !== 'json') return;
  const folder = getWritablePath(RESOURCE_PACK_PATH + kind);
  // JSON files get this ending too.
  const filePath = joinInside(folder, `${dependency.version}.zip`);
  await checkDir(folder);

  if (await fs.exists(filePath)) {
    // A left-over zip gets this one retry and is deleted either way, so that a broken one is downloaded again.
    if (isZip) await unpackDownload(filePath, folder);
    return;
  }
  await DownloadManager.getInstance().downloadFile({url: Config.CDN_URL + dependency.package, filePath, md5: ''});
  if (!isZip) return;
  await ArchiveManager.getInstance().unzip(unzip, filePath, folder);
  // Another item that shares the zip may have deleted it first.
  await unlinkIfExists(filePath).catch(noop);
}
