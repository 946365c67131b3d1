// Crashes of the phone's own code, which the device page causes.
import {device} from '../libraries/device';
import {exceptionEvents} from '../libraries/nativeEvents';

/** How the app wants a crash to go on; without it the phone ends the app. */
let handling = {forceQuit: false, keepsPlatformHandler: true};

globalThis.addEventListener?.('nativecrash', () => {
  const text = 'Fatal signal 11 (SIGSEGV), from the device page';
  device.note(`native crash: ${text}`);
  exceptionEvents.send('NativeCrash', text);
  if (handling.forceQuit || handling.keepsPlatformHandler) device.exit();
});

export const exceptions = {
  ...exceptionEvents.counters,
  setNativeHandler(options: typeof handling) {
    handling = options;
  },
};
