import {BackHandler} from 'react-native';
import {useWhileFocused} from './useWhileFocused';
import {useSyncedRef} from './useSyncedRef';

/** Handles the hardware back key while the page is focused. If `onPress` returns false, the stack handles the key. */
export function useBackKey(onPress: () => boolean) {
  // Keeps the listener stable across renders: a new one would be called before those of overlays that opened later.
  const latest = useSyncedRef(onPress);
  useWhileFocused(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => latest.current());
    return () => subscription.remove();
  }, [latest]);
}
