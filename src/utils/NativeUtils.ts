import {StatusBar} from 'react-native';
import blob from 'react-native-blob-util';
import {platform} from '../../common/platform';
import {NativeUtilsModule} from '../../modules/NativeUtilsModule';
import {ScreenModule, type ScreenSide} from '../../modules/ScreenModule';
import {WebdavServerModule} from '../../modules/WebdavServerModule';
import {getWritablePath} from './FileUtils';

const sides: readonly string[] = ['PORTRAIT', 'LANDSCAPE', 'LANDSCAPE_LEFT', 'LANDSCAPE_RIGHT'] satisfies ScreenSide[];
const isSide = (orientation: string): orientation is ScreenSide => sides.includes(orientation);

/** Locks the screen; "LANDSCAPE" takes either side. Any other text changes nothing. */
export async function enforceDesiredDeviceOrientation(orientation: string) {
  if (platform.name === 'ios') return NativeUtilsModule?.enforceDesiredDeviceOrientation?.(orientation);
  if (isSide(orientation)) void ScreenModule?.lockOrientation?.(orientation);
  return true;
}

/** Hides or shows the system's bars. */
export async function setWindowInsetsController(hide: boolean, types: string) {
  if (platform.name === 'ios') StatusBar.setHidden(hide);
  if (platform.name === 'android') await NativeUtilsModule?.setWindowInsetsController?.(hide, types);
}

export async function setWindowCompat(on: boolean) {
  if (platform.name === 'android') await NativeUtilsModule?.setWindowCompat?.(on);
}

/** Gives the brightness back to the system's own setting. */
export function resetBrightness() {
  if (platform.name === 'android') void ScreenModule?.resetBrightness?.();
}

/** When the app was installed, in seconds. */
export async function getDocumentsFolderCreatedDateTime() {
  if (platform.name === 'harmony') return (await blob.fs.stat(getWritablePath())).lastModified / 1000;
  const time = await NativeUtilsModule?.getDocumentsFolderCreatedDateTime?.();
  return time && platform.name === 'android' ? time / 1000 : time;
}

/** The id for advertisers, and whether the person lets apps use it. */
export const advertisingIdentifierUUIDString = async () => NativeUtilsModule?.advertisingIdentifierUUIDString?.();

/** Nothing from a host that cannot tell: it counts as ready. */
export const isTDAnalyticsSDKInitialized = async () => NativeUtilsModule?.isTDAnalyticsSDKInitialized?.();

export const initSensorsDataSDK = async () => NativeUtilsModule?.initSensorsDataSDK?.();

let isSharing = false;

/** For developers: shows the documents folder to their machines. On Android the host chooses the port. */
export async function startWebDav(port = 80) {
  if (platform.name === 'android') await WebdavServerModule?.webdav?.(getWritablePath());
  if (platform.name !== 'ios' || isSharing) return;
  isSharing = true;
  await NativeUtilsModule?.startWebDav?.(port, getWritablePath());
}
