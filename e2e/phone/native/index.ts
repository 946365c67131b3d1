// The stand-ins for the native modules. A declared method without one returns an empty answer.
import type {Native} from '../Phone';
import {appHost} from './appHost';
import {files} from './files';
import {libraries} from './libraries';
import {network} from './network';
import {reactNative} from './reactNative';
import {storage} from './storage';
import {worklets} from '../worklets';

export type StandIns = Record<string, Record<string, unknown>>;

/** Of the development build, or unused by it. */
const absent = [
  'DevLoadingView',
  'DevMenu',
  'DevSettings',
  'JSCHeapCapture',
  'LogBox',
  'RedBox',
  'ReactDevToolsRuntimeSettingsModule',
  'ReactDevToolsSettingsManager',
  'SampleTurboModule',
  'FrameRateLogger',
  'HeadlessJsTaskSupport',
  'SegmentFetcher',
  'Timing',
  'NativeIntersectionObserverCxx',
  'NativeMutationObserverCxx',
  'NativeViewTransitionCxx',
  // Libraries ask for these; no library of the app has them.
  'CameraKit',
  'RNEdgeToEdge',
];
/** Declared, but not there in a release on that platform. */
export const absentModules = {
  android: [
    ...absent,
    'AccessibilityManager',
    'ActionSheetManager',
    'AlertManager',
    'KeyboardObserver',
    'LinkingManager',
    'NativeAnimatedTurboModule',
    'SettingsManager',
  ],
  ios: [
    ...absent,
    'AccessibilityInfo',
    'AppPackageModule',
    'DialogManagerAndroid',
    'IntentAndroid',
    'ModalManager',
    'NativeAnimatedModule',
    'PermissionsAndroid',
    'SettingsTool',
    'ToastAndroid',
  ],
};

export const nativeModules = (native: Native): StandIns => ({
  ...reactNative(native),
  ...network(native),
  ...files(native),
  ...storage(native),
  ...libraries(native),
  ...worklets(native),
  ...appHost(native),
});
