import {DeviceEventEmitter} from 'react-native';
import type {HostEvents} from '../../common/listenToHost';
import {device} from './device';

/** The events of one host module. On iOS a module drops them while no `NativeEventEmitter` has subscribed to it. */
function moduleEvents<Module extends keyof HostEvents>(_module: Module) {
  let listeners = 0;
  return {
    /** Methods that the module has to offer. */
    counters: {
      addListener: (_name: string) => void listeners++,
      removeListeners: (count: number) => void (listeners -= count),
    },
    isHeard: () => listeners > 0,
    send<Name extends string & keyof HostEvents[Module]>(name: Name, payload: HostEvents[Module][Name]) {
      if (listeners > 0 || device.settings.platform !== 'ios') DeviceEventEmitter.emit(name, payload);
    },
  };
}

export const engineEvents = moduleEvents('CocosViewModule');
export const oneLoginEvents = moduleEvents('OneLoginModule');
export const weChatEvents = moduleEvents('WeChatModule');
export const pushEvents = moduleEvents('PushModule');
export const webViewEvents = moduleEvents('RNCWebViewModule');
export const screenCaptureEvents = moduleEvents('ScreenCapture');
export const openInstallEvents = moduleEvents('OpenInstallModule');
export const exceptionEvents = moduleEvents('ExceptionModule');

/** Unlike the one of the browser's UI kit, it reports its listeners to the module. */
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
