import type {PushEvent} from '../../modules/PushModule';
import {STORE_JPUSH_NOTIFICATION} from '../../src/common/StorageKeys';
import {button, type Control} from './controls';
import type {Device} from './Device';

/** Sends a notification that carries the link, and taps it, whether the app is in front, asleep or closed. */
export function pushControls(device: Device, link: () => string, start: () => void): Control[] {
  let delivered: PushEvent | undefined;
  const tell = (detail: PushEvent) =>
    document.querySelector<HTMLIFrameElement>('#app')?.contentWindow?.dispatchEvent(new CustomEvent('push', {detail}));

  function deliver() {
    delivered = {notificationEventType: 'notificationArrived', extras: {url_scheme: link()}};
    tell(delivered);
    device.note(`a notification arrives: ${link()}`);
  }

  function tap() {
    const opened: PushEvent = {...delivered, notificationEventType: 'notificationOpened'};
    delivered = undefined;
    if (device.running) {
      device.set({appState: 'active'});
      tell(opened);
      return;
    }
    // The store's stand-in keeps each value as JSON.
    localStorage.setItem(`store/${STORE_JPUSH_NOTIFICATION}`, JSON.stringify(JSON.stringify(opened)));
    start();
  }

  return [
    button('Send as push', deliver, () => device.settings.notifications && device.settings.network !== 'none'),
    button('Tap the push', tap, () => Boolean(delivered)),
  ];
}
