import {NativeEventEmitter, NativeModules} from 'react-native';

/** On iOS a host module sends its events only while a `NativeEventEmitter` listens. Without the module there are none. */
export function listenToHost<Payload>(
  moduleName:
    | 'CocosViewModule'
    | 'ExceptionModule'
    | 'OneLoginModule'
    | 'PushModule'
    | 'RNCWebViewModule'
    | 'ScreenCapture'
    | 'WeChatModule',
  event: string,
  listener: (payload: Payload) => void,
): {remove(): void} {
  const module = NativeModules[moduleName];
  return module ? new NativeEventEmitter(module).addListener(event, listener) : {remove() {}};
}
