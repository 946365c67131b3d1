import {useEffect, useState} from 'react';
import {useSyncedRef} from './useSyncedRef';

/**
 * For a view that changes its item with an exit and an entry. The former item stays until its exit has ended after
 * `exitMs`; then the latest one enters, and what came in between is never shown. `onEntry` hears of each change.
 */
export function useShown<Item>(item: Item, exitMs: number, onEntry?: (item: Item) => void) {
  const [state, setState] = useState<{shown: Item; phase: 'first' | 'exit' | 'entry'}>({shown: item, phase: 'first'});
  const isLeaving = state.phase === 'exit';
  // An exit that has begun goes on to its end, also when the former item is back before that.
  if (!isLeaving && state.shown !== item) setState({shown: state.shown, phase: 'exit'});

  // `useEffectEvent` would see outdated values in components made with `memo`.
  const latest = useSyncedRef({item, onEntry});
  useEffect(() => {
    if (!isLeaving) return undefined;
    const timer = setTimeout(() => {
      setState({shown: latest.current.item, phase: 'entry'});
      latest.current.onEntry?.(latest.current.item);
    }, exitMs);
    return () => clearTimeout(timer);
  }, [isLeaving, exitMs, latest]);
  return state;
}
