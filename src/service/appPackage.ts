// Updates the installed app on Android: downloads the package to the public download folder and opens the installer.
import blob from 'react-native-blob-util';
import {clamp} from 'es-toolkit';
import {withTimeout} from 'es-toolkit/promise';
import {APP_NAME_ZH, LOG_APP_NAME} from '../../common/constants';
import {AppPackageModule} from '../../modules/AppPackageModule';
import {Config} from '#/common/Config';
import {StoreManager} from '#/managers/StoreManager';
import {getFileName, unlinkIfExists} from '#/utils/FileUtils';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {AnalyticsModule} from './AnalyticsModule';

const {fs} = blob;
/** In ms: the check of a large package takes some seconds. */
const CHECK_TIMEOUT = 60_000;
const MIME_TYPE = 'application/vnd.android.package-archive';

/**
 * Undefined for an insecure address or one without a file name. Allows plain http only if the server itself uses it.
 */
function packagePath(apkUrl: string) {
  const allowed = Config.NEW_SERVICE_DOMAIN.startsWith('http://') ? /^https?:\/\/[^/]+\// : /^https:\/\/[^/]+\//;
  if (!allowed.test(apkUrl)) return undefined;
  // The download manager parses the path as a URI, where these signs would cut or change it.
  const name = getFileName(apkUrl).replace(/[?#%]/g, '_');
  return /^\.{0,2}$/.test(name) ? undefined : `${fs.dirs.LegacyDownloadDir}/${name}`;
}

/** Any app can write to the download folder. A file that the host does not confirm as this app's is deleted. */
async function hasOwnPackage(path: string) {
  if (!(await fs.exists(path)) || (await fs.isDir(path))) return false;
  if (await withTimeout(async () => AppPackageModule?.isOwnPackage?.(path), CHECK_TIMEOUT)) return true;
  AnalyticsModule.trackDebug('apk校验失败');
  await logFailure('Deleting a foreign package', () => unlinkIfExists(path));
  return false;
}

/** False when there is no package to install. */
export async function openInstaller(apkUrl: string) {
  const path = packagePath(apkUrl);
  if (!path || !(await hasOwnPackage(path))) return false;
  await blob.android.actionViewIntent(path, MIME_TYPE);
  return true;
}

interface Transfer {
  onPercent: (percent: number) => void;
  isCancelled: boolean;
  cancelTask?: () => void;
}

/** Downloads to a temporary file, which gets its final name when it is complete. */
async function fetchPackage(apkUrl: string, path: string, transfer: Transfer) {
  const temporary = `${path}_temp`;
  // The download manager does not overwrite: it would pick another name, and leave the old piece here.
  await unlinkIfExists(temporary);
  if (transfer.isCancelled) return false;
  const task = blob
    .config({
      addAndroidDownloads: {
        useDownloadManager: true,
        path: temporary,
        notification: true,
        title: APP_NAME_ZH,
        description: APP_NAME_ZH,
        mime: MIME_TYPE,
        mediaScannable: true,
      },
    })
    .fetch('GET', apkUrl, {Referer: `${LOG_APP_NAME}-${StoreManager.getInstance().getUserCode() ?? ''}`});
  transfer.cancelTask = () => void task.cancel();
  try {
    await task.progress({interval: 500}, (received, total) =>
      transfer.onPercent(total > 0 ? Math.round(clamp(received / total, 0, 1) * 100) : 0),
    );
    await fs.mv(temporary, path);
  } catch (error) {
    await unlinkIfExists(temporary);
    if (!transfer.isCancelled) throw error;
  }
  return !transfer.isCancelled && openInstaller(apkUrl);
}

/** Running downloads by path. A second one to the same file could be moved into place by the first, incomplete. */
const running = new Map<string | undefined, {transfer: Transfer; result: Promise<boolean>}>();

/**
 * Downloads the package through the system's download manager and opens the installer; a running download is joined.
 * Resolves to false after a failure or a cancellation.
 */
export async function downloadPackage(apkUrl: string, onPercent: Transfer['onPercent']): Promise<boolean> {
  const path = packagePath(apkUrl);
  if (!path) {
    Log.e('The update names no package : ', apkUrl);
    return false;
  }
  const former = running.get(path);
  if (former?.transfer.isCancelled) return former.result.then(() => downloadPackage(apkUrl, onPercent));
  if (former) {
    former.transfer.onPercent = onPercent;
    return former.result;
  }
  const transfer: Transfer = {onPercent, isCancelled: false};
  const result = fetchPackage(apkUrl, path, transfer)
    .catch((error: unknown) => {
      Log.w('The update does not download : ', error);
      return false;
    })
    .finally(() => running.delete(path));
  running.set(path, {transfer, result});
  return result;
}

export const isDownloadingPackage = (apkUrl: string) => running.has(packagePath(apkUrl));

export function cancelPackageDownload(apkUrl: string) {
  const transfer = running.get(packagePath(apkUrl))?.transfer;
  if (!transfer) return;
  transfer.isCancelled = true;
  transfer.cancelTask?.();
}
