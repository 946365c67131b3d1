import {useSyncExternalStore} from 'react';
import {observable} from '#/common/observable';
import {createPersistedStoreStorage} from '#/utils/LocalStorageHelper';
import {logFailure} from '#/utils/logFailure';

interface Options<State> {
  name: string;
  /** Whether the state belongs to the current user or to the device. */
  scope: 'user' | 'device';
  initial: State;
  /** Validates the stored state. */
  read: (stored: unknown) => Partial<State>;
}

/**
 * A small persisted store beside the central one. As a hook it returns a selected part, and re-renders when that part
 * changes: the selector must return the same object for the same state.
 */
export function createSideStore<State extends object>({name, scope, initial, read}: Options<State>) {
  const storage = createPersistedStoreStorage<{state: unknown}>(scope);
  const {get: getState, set: replace, subscribe} = observable(initial);
  let isRead = false;

  function setState(change: Partial<State> | ((before: State) => Partial<State>)) {
    replace(state => ({...state, ...(typeof change === 'function' ? change(state) : change)}));
    write();
  }
  /** Writes nothing until the stored state has been read, because that would be lost. */
  function write() {
    if (isRead) storage.setItem(name, {state: getState()});
  }

  /** Fields that were changed before the stored state is read are newer, and keep their values. */
  async function load() {
    const stored = await logFailure(`Reading the store "${name}"`, async () =>
      read((await storage.getItem(name))?.state),
    );
    const state = getState();
    const isChanged = state !== initial;
    const isOpen = (field: string) => state[field as keyof State] === initial[field as keyof State];
    replace({...state, ...Object.fromEntries(Object.entries(stored ?? {}).filter(([field]) => isOpen(field)))});
    isRead = true;
    if (isChanged) write();
  }
  void load();

  const useStore = <Part>(select: (from: State) => Part) => useSyncExternalStore(subscribe, () => select(getState()));
  return Object.assign(useStore, {
    getState,
    setState,
    subscribe,
    /** In memory only. */
    forget: () => replace(initial),
    /** Loads the state of the current user, after a change. */
    load,
  });
}
