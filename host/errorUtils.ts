// React Native reports uncaught errors to `ErrorUtils`, and exceptions that nothing catches are always fatal. On a
// phone, the default handler ends the app on a fatal error.
import type {ErrorUtils as Errors} from 'react-native';
import {device} from './libraries/device';

let handler: ReturnType<Errors['getGlobalHandler']> = (error, isFatal) => {
  device.note(`${isFatal ? 'fatal error' : 'error'}: ${error}`);
  if (isFatal) device.exit();
};

const ErrorUtils: Errors = {
  getGlobalHandler: () => handler,
  setGlobalHandler(next) {
    handler = next;
  },
};
Object.assign(globalThis, {ErrorUtils});

window.addEventListener('error', ({error}) => {
  // An event without an error is only a notice, such as of a ResizeObserver. An error in a script that is still loading
  // is reported to the caller that loads it.
  if (error && !document.currentScript) handler(error, true);
});

// The device page's buttons.
window.addEventListener('scripterror', () => handler(new Error('An error from the device page'), false));
window.addEventListener('fatalerror', () => {
  throw new Error('A fatal error from the device page');
});
