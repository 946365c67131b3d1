import {DeviceEventEmitter} from 'react-native';
import {device} from './device';

/** The events of one host module. On iOS a module drops them while no `NativeEventEmitter` has subscribed to it. */
function moduleEvents() {
  let listeners = 0;
  return {
    /** Methods that the module has to offer. */
    counters: {
      addListener: (_name: string) => void listeners++,
      removeListeners: (count: number) => void (listeners -= count),
    },
    isHeard: () => listeners > 0,
    send(name: string, payload: unknown) {
      if (listeners > 0 || device.settings.platform !== 'ios') DeviceEventEmitter.emit(name, payload);
    },
  };
}

export const engineEvents = moduleEvents();
export const oneLoginEvents = moduleEvents();
export const weChatEvents = moduleEvents();
export const pushEvents = moduleEvents();
export const webViewEvents = moduleEvents();
export const screenCaptureEvents = moduleEvents();
export const exceptionEvents = moduleEvents();

/** Unlike the one of the browser's UI kit, it tells the module about its listeners. */
export class NativeEventEmitter {
  constructor(private readonly module?: Partial<typeof engineEvents.counters>) {
    if (!module && device.settings.platform === 'ios') {
      throw new Error('`new NativeEventEmitter()` requires a non-null argument.');
    }
  }

  addListener(name: string, listener: (payload: unknown) => void) {
    this.module?.addListener?.(name);
    const subscription = DeviceEventEmitter.addListener(name, listener);
    let isSubscribed = true;
    return {
      remove: () => {
        if (isSubscribed) this.module?.removeListeners?.(1);
        isSubscribed = false;
        subscription.remove();
      },
    };
  }
}
