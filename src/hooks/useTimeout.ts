import {useEffect} from 'react';
import {useSyncedRef} from './useSyncedRef';

/** Calls the latest `callback` once after `delay` ms, or never if that is null. A new `restart` restarts the timer. */
export function useTimeout(callback: (() => unknown) | undefined, delay: number | null, restart?: unknown) {
  const latest = useSyncedRef(callback);
  useEffect(() => {
    if (delay === null) return undefined;
    const timer = setTimeout(() => latest.current?.(), delay);
    return () => clearTimeout(timer);
  }, [latest, delay, restart]);
}
