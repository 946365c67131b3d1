import {useEffect, useRef} from 'react';
import {AppState} from 'react-native';
import {isAway} from '#/utils/foreground';
import {useSyncedRef} from '#/hooks/useSyncedRef';

/** Calls `onLeave` when the app leaves the foreground, and `onReturn` when it is back. */
export function useAppState(onLeave: () => void, onReturn: () => void) {
  const latest = useSyncedRef({onLeave, onReturn});
  const last = useRef<string | null>(AppState.currentState);
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'active' && isAway(last.current)) latest.current.onReturn();
      else if (isAway(state)) latest.current.onLeave();
      last.current = state;
    });
    return () => subscription.remove();
  }, [latest]);
}
