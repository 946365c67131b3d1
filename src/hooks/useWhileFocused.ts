import {useCallback, type DependencyList, type EffectCallback} from 'react';
import {useFocusEffect} from '@react-navigation/native';

/** `useEffect` for a focused screen: runs each time the screen gains focus, and cleans up when it loses it. */
export function useWhileFocused(effect: EffectCallback, dependencies: DependencyList) {
  // eslint-disable-next-line react-hooks/exhaustive-deps, react/use-memo -- the dependencies are the caller's
  useFocusEffect(useCallback(effect, dependencies));
}
