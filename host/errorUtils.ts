// A phone's scripts report uncaught errors to `ErrorUtils`. Its own handler ends the app when one is fatal, as an error
// that no function has caught always is.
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
  // Without an error it is a notice, such as of a ResizeObserver. What breaks off a script that loads is told to
  // whoever loads it.
  if (error && !document.currentScript) handler(error, true);
});

// The device page's buttons.
window.addEventListener('scripterror', () => handler(new Error('An error from the device page'), false));
window.addEventListener('fatalerror', () => {
  throw new Error('A fatal error from the device page');
});
