import {BackHandler} from 'react-native';
import {askPhone} from '../../common/askPhone';
import {platform} from '../../common/platform';
import {NativeUtilsModule} from '../../modules/NativeUtilsModule';

/** The one way to end the app. On iOS `BackHandler.exitApp` does nothing, so the host is asked. */
export function exitApp() {
  if (platform.name === 'ios') void askPhone(() => NativeUtilsModule?.exitApp?.());
  else BackHandler.exitApp();
}
