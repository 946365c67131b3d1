import {useCallback, type DependencyList, type EffectCallback} from 'react';
import {useFocusEffect} from '@react-navigation/native';

/** `useEffect` for a screen that is in front: runs at each return to it, and cleans up when another one covers it. */
export function useWhileFocused(effect: EffectCallback, dependencies: DependencyList) {
  // eslint-disable-next-line react-hooks/exhaustive-deps, react/use-memo -- the dependencies are the caller's
  useFocusEffect(useCallback(effect, dependencies));
}
