import {useSyncExternalStore} from 'react';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';

/** The key of the current user. Every change of user dispatches to the store, so the value stays current. */
export const useUserKey = () => useSyncExternalStore(store.subscribe, DataDB.getCurrentUserKey);
