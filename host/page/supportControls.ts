/*
 * Builds the buttons that fire a screenshot or a failure on the device or switch its storage
 * permission. The buttons that fire events share one condition; the permission button has its own,
 * by platform.
 */
import {button, group} from './controls';
import type {Device} from './Device';

/** Events after which the app offers to contact the developers: screenshots and failures. */
export function supportControls(device: Device) {
  const {settings} = device;
  // A function, so that the state is read at each call and not once here.
  const isRunning = () => device.running;
  return group(
    'Screenshots and failures',
    button('Take screenshot', () => device.fire('screenshot'), isRunning),
    button(
      () => (settings.storagePermission ? 'Forbid storage' : 'Allow storage'),
      () => device.set({storagePermission: !settings.storagePermission}),
      () => settings.platform !== 'harmony',
    ),
    button('Error', () => device.fire('scripterror'), isRunning),
    button('Fatal error', () => device.fire('fatalerror'), isRunning),
    button('Native crash', () => device.fire('nativecrash'), isRunning),
  );
}
