import {NativeModules} from 'react-native';

/** In density-independent points; a width below 1 is not known yet. */
export type WindowSizeClasses = {widthDp: number; heightDp: number};
export type TrackingStatus = `ATTrackingManagerAuthorizationStatus${
  | 'NotDetermined'
  | 'Authorized'
  | 'Denied'
  | 'Restricted'}`;

type Spec = {
  /** Milliseconds since the device booted: a clock that nobody can set. It begins at 0 after a reboot. */
  getElapsedRealtime(): Promise<number>;
  computeWindowSizeClasses(): Promise<WindowSizeClasses>;
  getAppExtData(): Promise<{isLandscape: boolean}>;
  /** Starts the second analytics service, which collects by itself: only once the person has agreed. */
  initSensorsDataSDK(): Promise<void>;
  isTDAnalyticsSDKInitialized(): Promise<boolean | undefined>;
  /** The app goes to the background as it is. */
  goSystemHome(): Promise<void>;
  /** Ends the process. */
  exitApp(): Promise<void>;
  hasSimCard(): Promise<boolean>;
  /** The link that opened the app. */
  getInitialURL(): Promise<string | null>;
  /** iOS only. */
  enforceDesiredDeviceOrientation(orientation: string): Promise<unknown>;
  setWindowInsetsController(hide: boolean, types: string): Promise<void>;
  setWindowCompat(on: boolean): Promise<void>;
  /** Seconds on iOS, milliseconds on Android. */
  getDocumentsFolderCreatedDateTime(): Promise<number>;
  /** iOS only. */
  advertisingIdentifierUUIDString(): Promise<{idfa: string; status: TrackingStatus}>;
  /** iOS only. */
  startWebDav(port: number, folder: string): Promise<void>;
};
export const NativeUtilsModule: Partial<Spec> | undefined = NativeModules.NativeUtilsModule;
