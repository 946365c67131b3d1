import {useState} from 'react';
import {useTimeout} from './useTimeout';

/**
 * For a view that animates from one item to the next. The previous item stays for `exitMs`, until its exit animation
 * has ended; then the latest item enters, and items in between are never shown. `onEntry` is called with each item that
 * enters.
 */
export function useShown<Item>(item: Item, exitMs: number, onEntry?: (item: Item) => void) {
  const [state, setState] = useState<{shown: Item; phase: 'first' | 'exit' | 'entry'}>({shown: item, phase: 'first'});
  const isLeaving = state.phase === 'exit';
  // An exit that has started always finishes, even if the previous item is set again before its end.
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
