import {NativeModules} from 'react-native';

/** In density-independent pixels; a width below 1 means "not known yet", and the app asks again. */
export type WindowSizeClasses = {widthDp: number; heightDp: number};
type TrackingStatus = `ATTrackingManagerAuthorizationStatus${'NotDetermined' | 'Authorized' | 'Denied' | 'Restricted'}`;

type Spec = {
  /** Milliseconds since the device booted, sleep included: a clock that the user cannot set. */
  getElapsedRealtime(): Promise<number>;
  /** Android and HarmonyOS. Size of the app's window. */
  computeWindowSizeClasses(): Promise<WindowSizeClasses>;
  /** Android only. Whether the window is in landscape. */
  getAppExtData(): Promise<{isLandscape: boolean}>;
  /** Android only. Starts the second analytics service, which collects by itself. Called when the user has agreed. */
  initSensorsDataSDK(): Promise<void>;
  /** Android only. While false, the app holds its analytics events back. */
  isTDAnalyticsSDKInitialized(): Promise<boolean | undefined>;
  /** Android only. Sends the app to the background without ending it, like the home key. */
  goSystemHome(): Promise<void>;
  /** Ends the process. */
  exitApp(): Promise<void>;
  hasSimCard(): Promise<boolean>;
  /** Android only. The address of the intent that has started the app. Learning tablets add ids of device and owner. */
  getInitialURL(): Promise<string | null>;
  /** iOS only. Locks the screen to a `ScreenSide`, as `ScreenModule.lockOrientation` does elsewhere. */
  enforceDesiredDeviceOrientation(orientation: string): Promise<unknown>;
  /** Android only. Hides or shows system bars; `types` is always "systemBars". */
  setWindowInsetsController(hide: boolean, types: string): Promise<void>;
  /** Android only. Reserved: whether the window leaves room for the system bars. */
  setWindowCompat(on: boolean): Promise<void>;
  /** When the app was installed: Unix time in seconds on iOS, in milliseconds on Android. */
  getDocumentsFolderCreatedDateTime(): Promise<number>;
  /**
   * iOS only. The id for advertisers, and whether the user allows tracking. The host shows the system's question if it has
   * not been answered; the app calls again every second while the status is "NotDetermined".
   */
  advertisingIdentifierUUIDString(): Promise<{idfa: string; status: TrackingStatus}>;
  /** iOS only, for developers. Serves a folder by WebDAV. */
  startWebDav(port: number, folder: string): Promise<void>;
};
export const NativeUtilsModule: Partial<Spec> | undefined = NativeModules.NativeUtilsModule;
