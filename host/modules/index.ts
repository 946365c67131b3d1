// What answers behind the typed files of `modules/`. A module or a method can be taken out to see the app without it.
import {device} from '../libraries/device';
import {runPackage} from './runPackage';

export const hostModules: Record<string, object> = {
  /** Not one of the phone's own: tells the browser build which phone it plays. */
  Device: {
    get platform() {
      return device.settings.platform;
    },
  },
  ZorNativeModule: {
    loadScriptFromAsset: runPackage,
    isTablet: async () => device.settings.tablet,
  },
  AppDownloaderModule: {
    getDownloadChannel: async () => device.settings.downloadChannel,
  },
  NativeUtilsModule: {
    getElapsedRealtime: async () => device.elapsed,
  },
  CocosViewModule: {
    appLoadEnd: async () => document.getElementById('launch')?.remove(),
  },
};
