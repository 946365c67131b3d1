import blob from 'react-native-blob-util';
import {getVersion} from 'react-native-device-info';
import {noop, once} from 'es-toolkit';
import {CDN_OPTIONS, STORE_CDN_OPTION} from '../constants';
import {download, joinInside, md5, moveFile} from '../files';
import {isOffline, readNetwork, type Network} from '../network';
import {settings} from '../settings';
import {storage} from '../storege';
import {unzip} from '../unzip';
import {getAssetsMap, moveAssetsOutsideSrc, updateAssetsMap} from './assets';
import {checkDir, DOWNLOAD_FOLDER, getWritablePath, UPDATE_FOLDER} from './folders';
import {log} from './log';
import {
  bundleFolder,
  getBundlePath,
  installedVersion,
  runningFolder,
  scriptName,
  setBundleHasUpdate,
  setBundlePath,
  setBundleVersion,
  type BundleName,
} from './records';

const {fs} = blob;

type Zip = {
  /** Relative to the CDN's base address. */
  package: string;
  md5: string;
};
/** The newest version of a package, from the manifest. */
export type RemoteItem = Zip & {
  version: number | string;
  /** An engine reads one version of bytecode only. */
  bytecode_version?: number;
  /** Older installed versions must be updated before the app starts. */
  force_update_version?: number | string;
  /** Smaller zips, each for one installed version. */
  diff?: Record<string, Zip>;
};
export type UpdateTask = {bundleName: BundleName; remoteItem: RemoteItem; curVersion: number};

export function cdnBase() {
  const chosen = storage.getString(STORE_CDN_OPTION);
  return (CDN_OPTIONS.find(({value}) => value === chosen) ?? CDN_OPTIONS[0]).url;
}

const orLog = <T>(work: Promise<T>, message: string) =>
  work.catch((error: unknown) => {
    log(message + JSON.stringify(error instanceof Error ? error.message : error));
    throw error;
  });

const unlinkLogged = (path: string, message: string) =>
  fs.unlink(path).catch((error: unknown) => log(`${message}${error}`));

/** After a failed download, also deletes the file of an earlier attempt. */
async function dropEarlierZip(file: string, url: string, network?: Network) {
  try {
    if (!(await fs.exists(file))) return;
  } catch {
    return log(
      `Update task : Update Error :\nurl : ${url},\nerrMsg : file check fail,\nnetType : ${network?.type},\nisConnected : ${network?.isConnected}`,
    );
  }
  await unlinkLogged(file, 'Update task : unlink err :  ');
}

async function checkMd5(file: string, expected: string, url: string) {
  const found = await md5(file);
  if (found === expected) return console.log('md5 check succ : ', expected, found);
  log(`Update task : md5 check fail cdnUrl : ${url},filePath : ${file},md5 : ${expected},newMd5 :${found}`);
  await unlinkLogged(file, 'Update task : unlink err : ');
  throw new Error('The md5 of the package is wrong');
}

async function fetchZip(bundleName: BundleName, url: string, expected: string) {
  const network = await readNetwork();
  if (isOffline(network)) {
    log(`Update Net Check Error :\nurl : ${url},\nerrMsg :: netType : ${network?.type},\nisConnected : false`);
    throw new Error('No network');
  }

  const file = joinInside(getWritablePath(DOWNLOAD_FOLDER), expected);
  const path = `${file}_temp`;
  const headers = {Referer: `${settings.web}?app_version=${getVersion()}`};
  const onProgress = (percent: number) =>
    console.log('Update percent bundleName : ', bundleName, ',percent : ', percent);
  try {
    await checkDir(getWritablePath(DOWNLOAD_FOLDER));
    await download({url, path, headers, onProgress});
  } catch (error) {
    await dropEarlierZip(file, url, network);
    throw error;
  }
  console.log('Update cdnUrl finished');

  await orLog(moveFile(path, file), 'Update task : download fail,move file catch error2: ');
  const isThere = await orLog(fs.exists(file), 'Update task : download fail,move file catch error: ');
  if (!isThere) throw new Error('The downloaded package is gone');
  await checkMd5(file, expected, url);
  return file;
}

/** Downloads and unpacks a package. Returns a function that marks it as installed. */
async function prepare(task: UpdateTask): Promise<() => void> {
  const {bundleName, remoteItem, curVersion} = task;
  // An earlier check has installed another version since.
  if (installedVersion(bundleName) !== curVersion) return noop;
  log(`Update task start : ${JSON.stringify(task)}`);
  const {version, diff} = remoteItem;
  const zip = diff?.[curVersion] ?? remoteItem;
  const url = cdnBase() + zip.package;
  log(`Update cdnUrl : ${url}`);

  const archive = await fetchZip(bundleName, url, zip.md5);
  const folder = bundleFolder(bundleName, version);
  const unpacked = getWritablePath(folder);
  await unzip(archive, unpacked);
  const diffFile: object = JSON.parse(await fs.readFile(`${unpacked}/diff_file.json`, 'utf8'));
  const hasScript = await fs.exists(`${unpacked}/${scriptName(bundleName)}`);
  await moveAssetsOutsideSrc(unpacked).catch((error: unknown) => console.log('Update move assets err : ', error));

  return () => {
    updateAssetsMap(diffFile, folder);
    if (hasScript) setBundlePath(bundleName, folder);
    setBundleHasUpdate(bundleName, true);
    // Last, so that the next check installs the package again if the app is killed before this.
    setBundleVersion(bundleName, version);
    log(`Update task finish : ${JSON.stringify(task)}`);
  };
}

const orPrint = (work: Promise<unknown>) =>
  work.catch((error: unknown) => console.log('Update clean-up err : ', error));

/**
 * Deletes versions of which no file is used any more. Only before the first installation: after it, the running package
 * may still load pictures from a version that has just been replaced.
 */
const removeOldVersions = once(async () => {
  const scripts = [runningFolder, getBundlePath('common'), getBundlePath('business')];
  const used = new Set([...Object.values(getAssetsMap()), ...scripts]);
  for (const name of ['common', 'business'] as const) {
    const parent = getWritablePath(`${UPDATE_FOLDER}/${name}`);
    const versions = (await fs.isDir(parent)) ? await fs.ls(parent) : [];
    for (const version of versions) if (!used.has(bundleFolder(name, version))) await fs.unlink(`${parent}/${version}`);
  }
});

/** Marks all packages as installed at the end, because each may need the other one's new version. */
async function install(tasks: UpdateTask[]) {
  await orPrint(removeOldVersions());
  const steps: (() => void)[] = [];
  try {
    for (const task of tasks) steps.push(await prepare(task));
  } finally {
    await orPrint(fs.unlink(getWritablePath(DOWNLOAD_FOLDER)));
  }
  for (const finish of steps) finish();
}

let queue: Promise<unknown> = Promise.resolve();

/** One after the other, since tasks share files. */
export async function update(tasks: UpdateTask[]) {
  // A start never waits for the silent updates of an earlier check.
  if (tasks.length === 0) return;
  const done = queue.then(() => install(tasks));
  queue = done.catch(noop);
  await done;
}
