import {useEffect} from 'react';
import {EventManager, type Listener} from '#/managers/EventManager';
import {useSyncedRef} from './useSyncedRef';

/** Calls the latest `listener` at each event of `EventManager` while the component is mounted. */
export function useEvent<Name extends string>(name: Name, listener: Listener<Name>) {
  const latest = useSyncedRef(listener);
  useEffect(() => {
    const forward: Listener<Name> = payload => latest.current(payload);
    EventManager.getInstance().addListener(name, forward);
    return () => EventManager.getInstance().removeListener(name, forward);
  }, [name, latest]);
}
