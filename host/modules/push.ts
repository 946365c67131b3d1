// The push service. The device page sends a notification to the app's window as the event "push".
import {attempt} from 'es-toolkit';
import type {PushEvent} from '../../modules/PushModule';
import {STORE_JPUSH_NOTIFICATION} from '../../src/common/StorageKeys';
import {device} from '../libraries/device';
import {createMMKV} from '../libraries/mmkv';
import {pushEvents} from '../libraries/nativeEvents';

/** Time until the service has an id for the device, in ms. */
const REGISTRATION_TIME = 10_000;
let startedAt: number | undefined;

globalThis.addEventListener?.('push', event => {
  const notification = (event as CustomEvent<PushEvent>).detail;
  if (pushEvents.isHeard()) pushEvents.send('NotificationEvent', notification);
  else if (notification.notificationEventType === 'notificationOpened') {
    // A full phone drops the notification.
    attempt(() => createMMKV().set(STORE_JPUSH_NOTIFICATION, JSON.stringify(notification)));
  }
});

export const push = {
  ...pushEvents.counters,
  setLoggerEnable: () => {},
  enableAutoWakeup: () => {},
  init({appKey}: {appKey: string}) {
    if (!/^[0-9a-f]{24}$/.test(appKey)) throw new Error('Invalid app key');
    startedAt ??= device.elapsed;
    device.note('starts the push service');
  },
  setBadge: () => {},
  clearLocalNotifications: () => {},
  getRegistrationID(callback: (result: {registerID: string}) => void) {
    const isRegistered =
      startedAt !== undefined && device.elapsed - startedAt >= REGISTRATION_TIME && device.settings.network !== 'none';
    callback({registerID: isRegistered ? 'browser-push-id' : ''});
  },
};
