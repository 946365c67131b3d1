import {button, group} from './controls';
import type {Device} from './Device';

/** Events after which the app offers to contact the developers: screenshots and failures. */
export function supportControls(device: Device) {
  const {settings} = device;
  const isRunning = () => device.running;
  return group(
    'Screenshots and failures',
    button('Take screenshot', () => device.fire('screenshot'), isRunning),
    // From Android 13 on it is never granted.
    button(
      () => (settings.storagePermission ? 'Forbid storage' : 'Allow storage'),
      () => device.set({storagePermission: !settings.storagePermission}),
      () => settings.platform === 'android' && parseInt(settings.systemVersion, 10) < 13,
    ),
    button('Error', () => device.fire('scripterror'), isRunning),
    button('Fatal error', () => device.fire('fatalerror'), isRunning),
    button('Native crash', () => device.fire('nativecrash'), isRunning),
  );
}
