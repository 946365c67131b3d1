import {useEffect} from 'react';
import {BackHandler} from 'react-native';
import {platform} from '../../common/platform';
import {ToastManager, toast} from '#/managers/ToastManager';
import {byLang} from '#/utils';

/** Longest time between the two presses that exit the app, in ms. */
const WINDOW = 2000;

/** Handles the presses that no screen has handled: the second one exits the app. */
export function useExitByBackKey() {
  useEffect(() => {
    if (platform.name !== 'android') return;
    // Not the device's clock, which can be set back.
    let lastPress = performance.now();
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      if (performance.now() - lastPress < WINDOW) {
        // The phone may keep the app in the background, from where it comes back at once.
        BackHandler.exitApp();
        return true;
      }
      lastPress = performance.now();
      ToastManager.getInstance().hideInstantly();
      toast(byLang('再按一次返回键退出应用', 'Press back again to exit'));
      return true;
    });
    return () => subscription.remove();
  }, []);
}
