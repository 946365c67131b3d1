// The implementations of the typed files in `modules/`. Remove a module or a method here to try the app without it.
import {bundleVersion} from '../../common/manifest.json';
import {device} from '../libraries/device';
import {spineAnimation} from '../spine/SpineView';
import {analytics} from './analytics';
import {appPackage} from './appPackage';
import {archive} from './archive';
import {guardCallbacks} from './callbacks';
import {mayUseCamera} from './cameraPermission';
import {cocosView} from './cocosView';
import {dns, queryIpByHostName} from './dns';
import {exceptions} from './exceptions';
import {liteAvPlayer} from '../player/LiteAvPlayer';
import {lenovoAccount} from './lenovoAccount';
import {oneLogin} from './oneLogin';
import {openInstall} from './openInstall';
import {push} from './push';
import {qq} from './qq';
import {ram} from './ram';
import {runPackage} from './runPackage';
import {screen} from './screen';
import {screenCapture} from './screenCapture';
import {weChat} from './weChat';
import {webView} from './webView';
import {xlog} from './xlog';
import {settingsTool} from './settingsTool';

const {settings} = device;
const iconKey = 'phone/icon';
/** Belongs to the developer toolbox, so it stays when the app's data is erased. */
const toolbox = (name: string) => `toolbox/${name}`;

export const hostModules: Record<string, object | undefined> = {
  /** Does not exist on a phone. It tells the browser build which platform to act as. */
  Device: {
    get platform() {
      return settings.platform;
    },
  },
  ZorNativeModule: {
    shippedVersions: () => bundleVersion[settings.platform === 'ios' ? 'ios' : 'android'],
    loadScriptFromFile: runPackage,
    loadScriptFromAsset: runPackage,
    restart: () => new Promise<void>(() => location.reload()),
    isTablet: async () => settings.tablet,
    getIdentify: async () => 'browser-device',
    async getOaid() {
      if (settings.oaid === 'failing') throw new Error('The phone has no service for advertisers');
      return settings.oaid === 'given' ? 'browser-oaid' : '';
    },
    queryIpByHostName,
    setKeepScreenOn: async (on: boolean) => on,
  },
  AppDownloaderModule: {
    getDownloadChannel: async () => settings.downloadChannel,
  },
  AppPackageModule: appPackage,
  NativeUtilsModule: {
    getElapsedRealtime: async () => device.elapsed,
    computeWindowSizeClasses: async () => ({widthDp: device.size.width, heightDp: device.size.height}),
    getAppExtData: async () => ({isLandscape: settings.side === 'landscape'}),
    initSensorsDataSDK: async () => device.note('the second analytics service starts'),
    isTDAnalyticsSDKInitialized: async () => true,
    goSystemHome: async () => device.sleep(),
    exitApp: async () => device.exit(),
    hasSimCard: async () => true,
    getInitialURL: async () => device.otherApps.launchLink,
    enforceDesiredDeviceOrientation: screen.lockOrientation,
    setWindowInsetsController: async (hide: boolean) => device.set({barsHidden: hide}),
    setWindowCompat: async () => {},
    getDocumentsFolderCreatedDateTime: async () => (settings.platform === 'ios' ? 1_770_000_000 : 1_770_000_000_000),
    advertisingIdentifierUUIDString: async () => ({
      idfa: 'browser-idfa',
      status: `ATTrackingManagerAuthorizationStatus${settings.tracking}`,
    }),
    startWebDav: async (port: number) => device.note(`shares its files on port ${port}`),
  },
  CocosViewModule: cocosView,
  DnsModule: dns,
  LiteAvPlayerModule: liteAvPlayer,
  ScreenModule: screen,
  SpineAnimationModule: spineAnimation,
  ThinkingDataModule: analytics,
  CrashReportModule: {
    captureMessage: async (message: string, level: string) => device.note(`crash report (${level}): ${message}`),
    captureError: async ({name, message}: Error) => device.note(`crash report: ${name}: ${message}`),
    setTag: async () => {},
  },
  ShareKVModule: {
    getShareKV: async (name: string) => localStorage.getItem(toolbox(name)) ?? '',
    setShareKV: async (name: string, text: string) => localStorage.setItem(toolbox(name), text),
  },
  LauncherIconModule: {
    getIconName: async () => localStorage.getItem(iconKey) ?? 'Default',
    async changeIcon(_from: string, to: string) {
      localStorage.setItem(iconKey, to);
      device.note(`launcher icon: ${to}`);
    },
  },
  OpenInstallModule: openInstall,
  WeChatModule: weChat,
  QQModule: qq,
  OneLoginModule: oneLogin,
  LenovoAccountModule: lenovoAccount,
  NotificationSettings: {
    checkNotificationStatus: async () => settings.notifications,
    openNotificationSettings: () => device.set({notifications: !settings.notifications}),
  },
  get SettingsTool() {
    return settings.platform === 'android' ? settingsTool : undefined;
  },
  PushModule: push,
  RamModule: ram,
  HttpCache: {clearCache: () => device.note('empties its web cache')},
  get RNCWebViewModule() {
    return settings.platform === 'android' ? webView : undefined;
  },
  RNCameraKitModule: {
    requestDeviceCameraAuthorization: () =>
      settings.platform === 'ios' ? mayUseCamera() : new Promise<boolean>(() => {}),
  },
  Archive: archive,
  CellularNetworkPermissionModule: {checkPermission: async () => (settings.cellularData ? 2 : 1)},
  WebdavServerModule: {webdav: async () => device.note('shares its files')},
  XlogModule: xlog,
  ExceptionModule: exceptions,
  ScreenCapture: screenCapture,
};

// Leaves out modules behind a getter, which would be loaded too early here. They take no callbacks.
for (const {value} of Object.values(Object.getOwnPropertyDescriptors(hostModules))) if (value) guardCallbacks(value);
