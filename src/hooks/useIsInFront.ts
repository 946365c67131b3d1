import {useCallback, useContext, useSyncExternalStore} from 'react';
import {NavigationContext} from '@react-navigation/native';

/** Whether the view's screen has the focus. True outside of screens too. */
export function useIsInFront() {
  const navigation = useContext(NavigationContext);
  const subscribe = useCallback(
    (onChange: () => void) => {
      const ends = [navigation?.addListener('focus', onChange), navigation?.addListener('blur', onChange)];
      return () => ends.forEach(end => end?.());
    },
    [navigation],
  );
  return useSyncExternalStore(subscribe, () => navigation?.isFocused() ?? true);
}
