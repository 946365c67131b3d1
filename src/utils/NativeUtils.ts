import {StatusBar} from 'react-native';
import blob from 'react-native-blob-util';
import {platform} from '../../common/platform';
import {NativeUtilsModule} from '../../modules/NativeUtilsModule';
import {ScreenModule, type ScreenSide} from '../../modules/ScreenModule';
import {WebdavServerModule} from '../../modules/WebdavServerModule';
import {getWritablePath} from './FileUtils';

const sides: readonly string[] = ['PORTRAIT', 'LANDSCAPE', 'LANDSCAPE_LEFT', 'LANDSCAPE_RIGHT'] satisfies ScreenSide[];
const isSide = (orientation: string): orientation is ScreenSide => sides.includes(orientation);

/** Locks the screen's orientation; "LANDSCAPE" allows both landscape sides. Other texts have no effect. */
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

/** Resets the brightness to the system's setting. */
export function resetBrightness() {
  if (platform.name === 'android') void ScreenModule?.resetBrightness?.();
}

/** When the app was installed, in seconds. */
export async function getDocumentsFolderCreatedDateTime() {
  if (platform.name === 'harmony') return (await blob.fs.stat(getWritablePath())).lastModified / 1000;
  const time = await NativeUtilsModule?.getDocumentsFolderCreatedDateTime?.();
  return time && platform.name === 'android' ? time / 1000 : time;
}

/** The advertising id, and whether the user allows apps to use it. */
export const advertisingIdentifierUUIDString = async () => NativeUtilsModule?.advertisingIdentifierUUIDString?.();

/** Undefined from a host without this function; callers then treat the SDK as ready. */
export const isTDAnalyticsSDKInitialized = async () => NativeUtilsModule?.isTDAnalyticsSDKInitialized?.();

export const initSensorsDataSDK = async () => NativeUtilsModule?.initSensorsDataSDK?.();

let isSharing = false;

/** For developers: serves the documents folder over WebDAV. On Android the host chooses the port. */
export async function startWebDav(port = 80) {
  if (platform.name === 'android') await WebdavServerModule?.webdav?.(getWritablePath());
  if (platform.name !== 'ios' || isSharing) return;
  isSharing = true;
  await NativeUtilsModule?.startWebDav?.(port, getWritablePath());
}
