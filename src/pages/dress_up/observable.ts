import {useSyncExternalStore} from 'react';

/** A value outside of React that views can follow. */
export interface Observable<Value> {
  get(): Value;
  set(next: Value | ((before: Value) => Value)): void;
  /** Returns the function that unsubscribes. */
  subscribe(listener: () => void): () => void;
}

export function observable<Value>(first: Value): Observable<Value> {
  let value = first;
  const listeners = new Set<() => void>();
  return {
    get: () => value,
    set(next) {
      const before = value;
      value = typeof next === 'function' ? (next as (before: Value) => Value)(before) : next;
      if (value !== before) [...listeners].forEach(listener => listener());
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

export const useObserved = <Value>({subscribe, get}: Observable<Value>) => useSyncExternalStore(subscribe, get);
