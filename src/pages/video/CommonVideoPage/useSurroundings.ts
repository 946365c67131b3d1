import {useEffect} from 'react';
import {AppState} from 'react-native';
import {SoundService} from '#/service/SoundService';
import {keepScreenOn} from '#/utils/keepScreenOn';
import {logFailure} from '#/utils/logFailure';
import {resetBrightness, setWindowInsetsController} from '#/utils/NativeUtils';

const hideBars = (hide: boolean) =>
  void logFailure('The system bars', () => setWindowInsetsController(hide, 'systemBars'));

/** While the page is open: no music, no system bars, and a screen that stays on. */
export function useSurroundings() {
  useEffect(() => {
    const release = SoundService.getInstance().hold();
    hideBars(true);
    const subscription = AppState.addEventListener('change', state => state === 'active' && hideBars(true));
    const letSleep = keepScreenOn();
    return () => {
      subscription.remove();
      letSleep();
      hideBars(false);
      resetBrightness();
      release();
    };
  }, []);
}
