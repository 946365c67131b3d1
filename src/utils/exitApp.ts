import {BackHandler} from 'react-native';
import {askPhone} from '../../common/askPhone';
import {NativeUtilsModule} from '../../modules/NativeUtilsModule';

/**
 * Ends the process, so that the next start is a cold start. React Native's `exitApp` does nothing on iOS, and from
 * Android 12 on it only moves the app to the background.
 */
export function exitApp() {
  if (NativeUtilsModule?.exitApp) void askPhone(() => NativeUtilsModule?.exitApp?.());
  else BackHandler.exitApp();
}
