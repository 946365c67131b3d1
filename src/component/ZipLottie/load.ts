import blob from 'react-native-blob-util';
import {joinInside} from '../../../common/files';
import {unzip} from '../../../common/unzip';
import {LOTTIE_RESOURCE_PATH} from '#/common/Constants';
import {ArchiveManager} from '#/managers/ArchiveManager';
import {DownloadManager} from '#/managers/DownloadManager';
import {getAssetsPath, getFileName, getWritablePath, unlinkIfExists} from '#/utils/FileUtils';
import {readAnimation} from '#/utils/lottieFiles';

const {fs} = blob;

type Places = {baseName: string; zipFile: string; folder: string};

/** Throws for an address without a base name, such as one that ends in "/" or "..". */
function placesOf(zipSource: string): Places {
  const zipName = getFileName(zipSource);
  const baseName = zipName.split('.')[0]!;
  return {
    baseName,
    zipFile: joinInside(getWritablePath(), zipName),
    folder: joinInside(getWritablePath(LOTTIE_RESOURCE_PATH), baseName),
  };
}

const unpack = ({zipFile, folder}: Places) => ArchiveManager.getInstance().unzip(unzip, zipFile, folder);

/** Unpacks the zip of a failed attempt. If that fails too, deletes it, so that the next view downloads it again. */
async function unpackLeftOver(places: Places) {
  try {
    await unpack(places);
  } catch (error) {
    // Deletes the folder first: without the zip beside it, a partial folder would count as complete.
    await unlinkIfExists(places.folder);
    await unlinkIfExists(places.zipFile);
    throw error;
  }
}

/** The zip exists only until an unzip has succeeded, so it takes precedence over the folder. */
async function install(url: string, places: Places) {
  const {zipFile, folder} = places;
  const isNameTaken = await fs.isDir(zipFile);
  if (!isNameTaken && (await fs.exists(zipFile))) {
    await unpackLeftOver(places);
  } else {
    if (await fs.exists(folder)) return;
    if (isNameTaken) throw new Error(`${zipFile} is a folder`);
    await DownloadManager.getInstance().downloadFile({url, md5: '', filePath: zipFile});
    await unpack(places);
  }
  await unlinkIfExists(zipFile);
}

/** Running installations by folder. Without them, a second view would treat the first one's zip as left over. */
const installing = new Map<string, Promise<void>>();

function installOnce(url: string, places: Places) {
  const task = installing.get(places.folder) ?? install(url, places).finally(() => installing.delete(places.folder));
  installing.set(places.folder, task);
  return task;
}

/** The unpacked folder is a cache without versions: a changed animation needs a new zip name. */
export async function loadZipAnimation(zipSource: string, fileName?: string) {
  const places = placesOf(zipSource);
  await installOnce(zipSource, places);
  const inner = `${places.folder}/${places.baseName}`;
  const folder = (await fs.isDir(inner)) ? inner : places.folder;
  const names = await fs.ls(folder).catch((error: unknown) => {
    console.log('err:::::', error);
    throw error;
  });
  const name = names.find(entry => (fileName ? entry === fileName : entry.includes('.json')));
  if (!name) throw new Error(`No animation in ${folder}`);
  return readAnimation([`${folder}/${name}`], [folder, getAssetsPath('lottie_res/images')]);
}
