/// <reference types="node" />
import {build, name, versionCode, versionName} from '../../../common/manifest.json';
import type {Native} from '../Phone';
import type {StandIns} from '.';

/** The app ids of the Chinese build. Any other id is that of the English one. */
const ids = {android: build.android.package, ios: build.ios.bundleIdentifier};

type Reply = (...answer: unknown[]) => void;

export function libraries({options, clock}: Native): StandIns {
  const isAndroid = options.platform === 'android';
  // Gives each value two names, so UniqueId becomes getUniqueId and getUniqueIdSync. Both are
  // plain functions that return the value at once; where the declaration asks for a promise,
  // callOf in nativeCalls wraps the answer.
  const both = (what: string, value: unknown) => [
    [`get${what}`, () => value],
    [`get${what}Sync`, () => value],
  ];
  return {
    RNDeviceInfo: {
      ...Object.fromEntries(
        Object.entries({
          UniqueId: 'phone-id',
          AndroidId: 'phone-id',
          IpAddress: '10.0.0.2',
          UserAgent: 'Mozilla/5.0',
          SupportedAbis: ['arm64-v8a'],
          Supported64BitAbis: ['arm64-v8a'],
          FontScale: 1,
          FreeDiskStorage: 4e10,
          TotalMemory: 8e9,
          UsedMemory: 2e8,
        }).flatMap(entry => both(...entry)),
      ),
      appName: name,
      appVersion: versionName,
      brand: isAndroid ? 'maker' : 'Apple',
      buildNumber: String(versionCode),
      bundleId: options.isChinese ? ids[options.platform] : 'english',
      deviceId: 'phone',
      deviceType: options.isTablet ? 'Tablet' : 'Handset',
      isTablet: options.isTablet,
      model: 'Phone',
      systemName: isAndroid ? 'Android' : 'iOS',
      systemVersion: isAndroid ? '14' : '17.5',
    },
    RNGestureHandlerModule: {installUIRuntimeBindings: () => true},
    RNCSafeAreaContext: {getConstants: () => ({initialWindowMetrics: windowMetrics(options.window)})},
    RNSound: {
      IsAndroid: isAndroid,
      // Replies within the call, with null for the error first and the details second. The
      // duration of 1 agrees with the 1000 ms after which play replies.
      prepare: (_name: string, _key: number, _options: object, reply: Reply) =>
        reply(null, {duration: 1, numberOfChannels: 1}),
      // The end of a sound hangs on the phone's clock, so it comes only once that clock has moved
      // on by 1000 ms. `void` keeps the timer's id from becoming the answer.
      play: (_key: number, reply: Reply) => void clock.addTimer(() => reply(true), 1000),
      getCurrentTime: (_key: number, reply: Reply) => reply(0, true),
    },
    RNKeychainManager: {getGenericPasswordForOptions: () => false, getInternetCredentialsForServer: () => false},
    RNViewShot: {captureRef: () => 'file:///picture.png', captureScreen: () => 'file:///picture.png'},
  };
}

/**
 * reportOfView sends the same metrics with topInsetsChange, so the first constants and the later
 * event agree. A window of 400 by 800 gives the frame {x: 0, y: 0, width: 400, height: 800}.
 */
export const windowMetrics = (window: {width: number; height: number}) => ({
  insets: {top: 24, right: 0, bottom: 0, left: 0},
  frame: {x: 0, y: 0, ...window},
});
