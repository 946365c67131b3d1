import {BackHandler} from 'react-native';
import {useWhileFocused} from './useWhileFocused';
import {useSyncedRef} from './useSyncedRef';

/** Hears the hardware back key while the page is in front. True takes the press, else it goes on to the stack. */
export function useBackKey(onPress: () => boolean) {
  // Keeps the listener stable across renders: a new one would run ahead of overlays that opened after it.
  const latest = useSyncedRef(onPress);
  useWhileFocused(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => latest.current());
    return () => subscription.remove();
  }, [latest]);
}
