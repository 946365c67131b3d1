import {BackHandler} from 'react-native';
import {askPhone} from '../../common/askPhone';
import {NativeUtilsModule} from '../../modules/NativeUtilsModule';

/**
 * Ends the process, so that the next start begins anew. React Native's own way does nothing on iOS, and from Android 12
 * on only sends the app to the background.
 */
export function exitApp() {
  if (NativeUtilsModule?.exitApp) void askPhone(() => NativeUtilsModule?.exitApp?.());
  else BackHandler.exitApp();
}
