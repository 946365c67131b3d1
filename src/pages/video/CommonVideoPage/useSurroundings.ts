import {useEffect} from 'react';
import {AppState} from 'react-native';
import {StoreManager} from '#/managers/StoreManager';
import {SoundService} from '#/service/SoundService';
import {ZorNativeModule} from '#/service/ZorNativeModule';
import {logFailure} from '#/utils/logFailure';
import {resetBrightness, setWindowInsetsController} from '#/utils/NativeUtils';

/** In ms: some phones forget it after a while. */
const KEEP_ON = 15_000;

const hideBars = (hide: boolean) =>
  void logFailure('The system bars', () => setWindowInsetsController(hide, 'systemBars'));
const keepScreenOn = (on: boolean) => void logFailure('The screen lock', () => ZorNativeModule.setKeepScreenOn(on));

/** While the page is open: no music, no system bars, and a screen that stays on. */
export function useSurroundings() {
  useEffect(() => {
    const sounds = SoundService.getInstance();
    void sounds.switchBgMusic(false);
    hideBars(true);
    const subscription = AppState.addEventListener('change', state => state === 'active' && hideBars(true));
    keepScreenOn(true);
    const timer = setInterval(() => keepScreenOn(true), KEEP_ON);
    return () => {
      clearInterval(timer);
      subscription.remove();
      keepScreenOn(false);
      hideBars(false);
      resetBrightness();
      void sounds.switchBgMusic(StoreManager.getInstance().isBackgroundMusic());
    };
  }, []);
}
