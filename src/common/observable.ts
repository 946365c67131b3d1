import {useSyncExternalStore} from 'react';

/** Calls its listeners when something has happened. For a value that changes, use an observable. */
export function signal() {
  const listeners = new Set<() => void>();
  return {
    send: () => [...listeners].forEach(listener => listener()),
    /** Returns the function that unsubscribes. */
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

/** A value outside of React that views can follow. */
export interface Observable<Value> {
  get(): Value;
  set(next: Value | ((before: Value) => Value)): void;
  subscribe(listener: () => void): () => void;
}

export function observable<Value>(first: Value): Observable<Value> {
  let value = first;
  const {send, subscribe} = signal();
  return {
    subscribe,
    get: () => value,
    set(next) {
      const before = value;
      value = typeof next === 'function' ? (next as (before: Value) => Value)(before) : next;
      if (value !== before) send();
    },
  };
}

export const useObserved = <Value>({subscribe, get}: Observable<Value>) => useSyncExternalStore(subscribe, get);
