/// <reference types="node" />
import fs from 'node:fs';
import path from 'node:path';
import type {Native} from '../Phone';
import type {StandIns} from '.';

/** React Native's own defaults, as in a release. */
function featureFlags() {
  // Read from the installed package, so the flags change along with React Native.
  const file = 'react-native/ReactCommon/react/featureflags/ReactNativeFeatureFlagsDefaults.h';
  const text = fs.readFileSync(path.resolve(import.meta.dirname, '../../../node_modules', file), 'utf8');
  // Finds the getters of type bool and double, with the text they return. That text must be valid
  // JSON: "false" becomes false and "8.0" becomes 8. Each flag ends up as a function, since the
  // app calls it to learn the value.
  const flags = text.matchAll(/(bool|double) (\w+)\(\) override \{\s*return ([^;]+);/g);
  return Object.fromEntries([...flags].map(([, , name, value]) => [name, () => JSON.parse(value!)]));
}

/** No game engine runs here. */
const ABOUT_GAMES = /cocosRunSubGame Timeout/;
type Place = {file: string; lineNumber: number; column: number};

type Reply = (answer: unknown) => void;
type Animation = {type: string; frames?: number[]; toValue?: number; iterations?: number};

export function reactNative({options, clock, screen, fail}: Native): StandIns {
  const {platform, window} = options;
  const isAndroid = platform === 'android';
  const scale = isAndroid ? 2.75 : 2;
  const points = {...window, scale, fontScale: 1};
  // A window 400 points wide is 1100 pixels wide at the Android scale of 2.75. The density of 440
  // belongs to that scale, being 2.75 times Android's base of 160, so the two must change
  // together.
  const pixels = {...points, width: window.width * scale, height: window.height * scale, densityDpi: 440};

  /** Nothing is drawn, but each animation ends in its time. */
  const running = new Map<number, {timer: number; reply: Reply}>();
  // Serves both names of the animated module at the end of this function. The list of absent
  // modules leaves one of them on each platform.
  const animations = {
    startAnimatingNode(id: number, _node: number, {frames, toValue, iterations = 1}: Animation, reply: Reply) {
      // The entry goes before the reply, so a later stopAnimation finds nothing and cannot answer
      // a second time. A second answer to one callback counts as a fault in nativeCalls.
      const end = () => {
        running.delete(id);
        reply({finished: true, value: toValue});
      };
      // 16 ms for each frame: 60 frames take 960 ms, and two iterations 1920 ms. Animations
      // without frames, whose length is not known here, count as 600 ms.
      const time = (frames ? frames.length * 16 : 600) * iterations;
      // An animation with -1 iterations runs without end, so it gets no timer, and only
      // stopAnimation answers its callback. The 0 fills the place of the timer's id.
      running.set(id, {reply, timer: iterations === -1 ? 0 : clock.addTimer(end, time)});
    },
    stopAnimation(id: number) {
      // An id that has ended or never ran gives no reply function, so nothing is answered.
      // Otherwise the timer is removed first, and the callback learns that the animation did not
      // finish.
      const {timer, reply} = running.get(id) ?? {};
      clock.removeTimer(timer ?? 0);
      running.delete(id);
      reply?.({finished: false});
    },
  };
  const reactNativeVersion = {major: 0, minor: 86, patch: 3, prerelease: null};
  return {
    PlatformConstants: {
      getConstants: () =>
        isAndroid
          ? {
              isTesting: false,
              isDisableAnimations: false,
              reactNativeVersion,
              Version: 34,
              Release: '14',
              Serial: 'unknown',
              Fingerprint: '',
              Model: 'Phone',
              Brand: 'maker',
              Manufacturer: 'Maker',
              uiMode: 'normal',
            }
          : {
              isTesting: false,
              isDisableAnimations: false,
              reactNativeVersion,
              forceTouchAvailable: false,
              osVersion: '17.5',
              systemName: 'iOS',
              interfaceIdiom: options.isTablet ? 'pad' : 'phone',
            },
    },
    DeviceInfo: {
      // Android reports its dimensions in physical pixels and iOS in points. The screen is as
      // large as the window on both.
      getConstants: () => ({
        Dimensions: isAndroid
          ? {windowPhysicalPixels: pixels, screenPhysicalPixels: pixels}
          : {window: points, screen: points},
      }),
    },
    SourceCode: {getConstants: () => ({scriptURL: isAndroid ? 'assets://common.bundle' : 'file:///app/common.bundle'})},
    NativeReactNativeFeatureFlagsCxx: featureFlags(),
    NativeMicrotasksCxx: {queueMicrotask},
    NativeIdleCallbacksCxx: {
      // Returns the timer's id, which cancelIdleCallback takes. The time remaining stays at 40
      // however long the callback works, so work that loops until its time is up must end by
      // itself.
      requestIdleCallback: (run: Reply) => clock.addTimer(() => run({didTimeout: false, timeRemaining: () => 40})),
      cancelIdleCallback: (id: number) => clock.removeTimer(id),
    },
    NativeDOMCxx: {...screen.manager, linkRootNode: () => ({})},
    NativePerformanceCxx: {now: () => clock.now, timeOrigin: () => clock.start},
    ExceptionsManager: {
      // Also what the app writes to `console.error`: nothing on the way is expected to fail.
      reportException({message, stack}: {message: string; stack: Place[]}) {
        // Such a message is dropped before it can become a fault. Any other is passed on with its
        // stack as "file:line:column", one text for each place.
        if (ABOUT_GAMES.test(message)) return;
        const places = stack.map(({file, lineNumber, column}) => `${file}:${lineNumber}:${column}`);
        fail(`Reported: ${message}`, places);
      },
    },
    AppState: {
      getConstants: () => ({initialAppState: 'active'}),
      getCurrentAppState: (reply: Reply) => reply({app_state: 'active'}),
    },
    Appearance: {getColorScheme: () => 'light'},
    I18nManager: {getConstants: () => ({isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'zh_CN'})},
    StatusBarManager: {getConstants: () => ({HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0})},
    PermissionsAndroid: {
      checkPermission: () => true,
      requestPermission: () => 'granted',
      // Grants each permission under its own name: ['a', 'b'] becomes {a: 'granted', b:
      // 'granted'}.
      requestMultiplePermissions: (names: string[]) => Object.fromEntries(names.map(name => [name, 'granted'])),
    },
    IntentAndroid: {getInitialURL: () => null},
    ImageLoader: {getSize: () => [100, 100], prefetchImage: () => true},
    NativeAnimatedModule: animations,
    NativeAnimatedTurboModule: animations,
  };
}
