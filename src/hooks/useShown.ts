import {useState} from 'react';
import {useTimeout} from './useTimeout';

/**
 * For a view that changes its item with an exit and an entry. The former item stays until its exit has ended after
 * `exitMs`; then the latest one enters, and what came in between is never shown. `onEntry` hears of each change.
 */
export function useShown<Item>(item: Item, exitMs: number, onEntry?: (item: Item) => void) {
  const [state, setState] = useState<{shown: Item; phase: 'first' | 'exit' | 'entry'}>({shown: item, phase: 'first'});
  const isLeaving = state.phase === 'exit';
  // An exit that has begun goes on to its end, also when the former item is back before that.
  if (!isLeaving && state.shown !== item) setState({shown: state.shown, phase: 'exit'});

  useTimeout(
    () => {
      setState({shown: item, phase: 'entry'});
      onEntry?.(item);
    },
    isLeaving ? exitMs : null,
  );
  return state;
}
