import {NativeEventEmitter, NativeModules} from 'react-native';
import type {CocosViewEvents} from '../modules/CocosViewModule';
import type {ExceptionEvents} from '../modules/ExceptionModule';
import type {OneLoginEvents} from '../modules/OneLoginModule';
import type {OpenInstallEvents} from '../modules/OpenInstallModule';
import type {PushEvents} from '../modules/PushModule';
import type {ScreenCaptureEvents} from '../modules/ScreenCapture';
import type {WeChatEvents} from '../modules/WeChatModule';
import type {WebViewEvents} from '../modules/WebViewModule';

export type HostEvents = {
  CocosViewModule: CocosViewEvents;
  ExceptionModule: ExceptionEvents;
  OneLoginModule: OneLoginEvents;
  OpenInstallModule: OpenInstallEvents;
  PushModule: PushEvents;
  RNCWebViewModule: WebViewEvents;
  ScreenCapture: ScreenCaptureEvents;
  WeChatModule: WeChatEvents;
};

/**
 * On iOS a host module sends its events only while a `NativeEventEmitter` listens. If the module is missing, it does
 * nothing.
 */
export function listenToHost<Module extends keyof HostEvents, Name extends string & keyof HostEvents[Module]>(
  moduleName: Module,
  event: Name,
  listener: (payload: HostEvents[Module][Name]) => void,
): {remove(): void} {
  const module = NativeModules[moduleName];
  return module ? new NativeEventEmitter(module).addListener(event, listener) : {remove() {}};
}
