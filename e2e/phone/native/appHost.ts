/// <reference types="node" />
// The app's own host modules (`modules/`).
import {bundleVersion} from '../../../common/manifest.json';
import type {Native} from '../Phone';
import type {StandIns} from '.';

/**
 * Answers the calls to the app's own native modules, in a table by module and method name. Most
 * answers are fixed or follow from the options of the phone, so each run sees the same device. A
 * few act on the phone instead: loading a script runs a package, and a crash report goes to
 * `fail`.
 */
type Reply = (answer?: unknown) => void;

export function appHost({options, clock, fail, runPackage}: Native): StandIns {
  const {isTablet, isChinese, window, platform} = options;
  // Takes the package's name from the file's: `home.android.bundle` runs `home`. A name without
  // both endings has no match and throws.
  const runFile = (file: string) => runPackage(/(\w+)\.\w+\.bundle$/.exec(file)![1]!);
  return {
    ZorNativeModule: {
      shippedVersions: () => bundleVersion[platform],
      loadScriptFromFile: runFile,
      loadScriptFromAsset: runFile,
      isTablet: () => isTablet,
      getIdentify: () => 'phone-id',
      getOaid: () => '',
      queryIpByHostName: () => '127.0.0.1',
      setKeepScreenOn: (isOn: boolean) => isOn,
    },
    // Makers of learning tablets get the landscape layout.
    AppDownloaderModule: {getDownloadChannel: () => (isTablet && isChinese ? '步步高' : 'store')},
    AppPackageModule: {isOwnPackage: () => true},
    NativeUtilsModule: {
      // This is the phone's clock, so the app measures no time while real work is awaited.
      getElapsedRealtime: () => clock.now,
      computeWindowSizeClasses: () => ({widthDp: window.width, heightDp: window.height}),
      // Follows the window: 1280 by 800 is landscape, 393 by 851 is not.
      getAppExtData: () => ({isLandscape: window.width > window.height}),
      isTDAnalyticsSDKInitialized: () => true,
      hasSimCard: () => true,
      // The Android number is a thousand times the iOS one, so a caller has to know the platform
      // to compare them.
      getDocumentsFolderCreatedDateTime: () => (platform === 'ios' ? 1_770_000_000 : 1_770_000_000_000),
      advertisingIdentifierUUIDString: () => ({idfa: '', status: 'ATTrackingManagerAuthorizationStatusDenied'}),
    },
    ThinkingDataModule: {getDeviceId: () => 'phone-id', getDistinctId: () => 'phone-id'},
    CrashReportModule: {
      // An error that the app catches and reports itself would otherwise go unnoticed in the run.
      captureError: ({name, message, stack}: Error) => fail(`Crash report: ${name}: ${message}\n${stack}`, []),
    },
    RamModule: {getAllRamInfo: () => ({totalMemory: 8e9, usedMemory: 2e8, appUsedMemory: 2e8})},
    PushModule: {getRegistrationID: (reply: Reply) => reply({registerID: 'push-id'})},
    OpenInstallModule: {
      // The wait that the app asks for is ignored, and the reply comes within the call.
      getInstall: (_seconds: number, reply: Reply) => reply({channel: '', data: ''}),
      getOperationId: () => 'operation',
    },
    WeChatModule: {registerApp: () => true, isWXAppInstalled: () => true},
    NotificationSettings: {checkNotificationStatus: () => true},
    ShareKVModule: {getShareKV: () => ''},
    LauncherIconModule: {getIconName: () => 'Default'},
    CellularNetworkPermissionModule: {checkPermission: () => 2},
  };
}
