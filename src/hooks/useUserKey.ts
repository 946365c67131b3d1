import {useSyncExternalStore} from 'react';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';

/** Who is in. Every change of user dispatches to the store. */
export const useUserKey = () => useSyncExternalStore(store.subscribe, DataDB.getCurrentUserKey);
