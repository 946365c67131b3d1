import {unzipAssets} from 'react-native-zip-archive';
import {joinInside} from '../../../common/files';
import {platform} from '../../../common/platform';
import {unzip as extract} from '../../../common/unzip';
import {Config} from '#/common/Config';
import {HOT_RES_TEMP_PATH, LOCAL_RESOURCE_PATH} from '#/common/Constants';
import type {CourseResourceEntry} from '#/data/types/course';
import {ArchiveManager, unpackDownload} from '#/managers/ArchiveManager';
import {DownloadManager} from '#/managers/DownloadManager';
import {courseTree} from '#/state/courses';
import {checkDir, getAssetsPath, getDataPath, getWritablePath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';

export type Archives = Record<string, CourseResourceEntry>;

export async function downloadArchive({package: path, md5}: CourseResourceEntry, filePath: string) {
  await checkDir(filePath.slice(0, filePath.lastIndexOf('/')));
  await DownloadManager.getInstance().downloadFile({url: Config.CDN_URL + path, md5, filePath});
}

// ───── Archives of the whole tree ─────

async function install(entry: CourseResourceEntry, isLocal: boolean) {
  const folder = getDataPath(entry.unzip_path);
  const name = `${entry.md5}.${entry.type}`;
  if (!isLocal) {
    const file = joinInside(folder, name);
    await downloadArchive(entry, file);
    return unpackDownload(file, folder);
  }
  const shipped = joinInside(LOCAL_RESOURCE_PATH, name);
  const archives = ArchiveManager.getInstance();
  return platform.name === 'android'
    ? archives.unzip((archive, target) => unzipAssets(archive, target), shipped, folder)
    : archives.unzip(extract, getAssetsPath(shipped), folder);
}

/** Installs the archives that are newer than those of the stored tree. `isLocal`: the archives ship with the app. */
export async function unzip({resources, isLocal}: {resources: Archives; isLocal: boolean}) {
  const known = courseTree()?.resource;
  await Promise.all(
    Object.entries(resources).map(async ([key, entry]) => {
      const version = known?.[key]?.version;
      if (!version || Number(entry.version) > Number(version)) await install(entry, isLocal);
      else Log.i('MiniCourseManager', '更新了tree，资源无更新');
    }),
  );
}

/** Fetches archives ahead of their use. */
export function fetchMiniCoursesRes({resource}: {resource: Archives}) {
  for (const entry of Object.values(resource)) {
    downloadArchive(entry, joinInside(getWritablePath(HOT_RES_TEMP_PATH), entry.md5)).catch(error =>
      Log.w('fetchMiniCoursesRes', error),
    );
  }
}
