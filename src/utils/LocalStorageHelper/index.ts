import {mapValues} from 'es-toolkit';
import {delay} from 'es-toolkit/promise';
import {storage} from '../../../common/storege';
import {STORE_TAB_CONFIG} from '#/common/StorageKeys';
import {DataDB} from '#/service/DataDB';
import {readOrDefault} from '#/service/storedRecords';
import {getDevTodayDateString} from '#/utils/Utils';
import {deviceSettings, userSettings} from './settings';
import {showedSpringFestival2025DialogToday} from './springFestival';

const deviceItems = {
  get: (key: string) => storage.getString(key),
  set: (key: string, text: string) => storage.set(key, text),
  remove: (key: string) => void storage.remove(key),
};
const userItems = {
  get: (key: string) => DataDB.getUserItem(key),
  set: (key: string, text: string) => DataDB.setUserItem(key, text),
  remove: (key: string) => DataDB.setUserItem(key, ''),
};

/** All other settings use their name as the key. */
const itemKeys: Record<string, string> = {tabConfig: STORE_TAB_CONFIG};

type Settings = Record<string, () => unknown>;

const accessors = (items: typeof userItems | typeof deviceItems, settings: Settings) =>
  mapValues(settings, (initial, name) => {
    const key = itemKeys[name] ?? name;
    return {
      get() {
        const text = items.get(key);
        return text ? readOrDefault(key, () => JSON.parse(text), initial()) : initial();
      },
      set: (value: unknown) => items.set(key, JSON.stringify(value) ?? ''),
    };
  });

/** Stored as the day on which it was set, so that it expires at the end of that day. */
const viewedTodayGreet = {
  get: () => userItems.get('viewedTodayGreet') === getDevTodayDateString(),
  set: (viewed: boolean) => userItems.set('viewedTodayGreet', viewed ? getDevTodayDateString() : ''),
};

type Values<Table extends Settings> = {[Name in keyof Table]: ReturnType<Table[Name]>};

/**
 * Small pieces of state that persist between runs, read and assigned like fields. Reading returns a copy: to save a
 * change, assign the value again.
 */
export const LocalStorageHelper = Object.defineProperties(
  {},
  {
    ...accessors(deviceItems, deviceSettings),
    ...accessors(userItems, userSettings),
    viewedTodayGreet,
    showedSpringFestival2025DialogToday,
  },
) as Values<typeof deviceSettings & typeof userSettings> & {
  viewedTodayGreet: boolean;
  readonly showedSpringFestival2025DialogToday: boolean;
};

async function userIsKnown() {
  while (!DataDB.getCurrentUserKey()) await delay(1000);
}

/** Persists the state of a side store, for the current user (`scope` "user") or for the device. */
export function createPersistedStoreStorage<State>(scope: string) {
  const items = scope === 'user' ? userItems : deviceItems;
  return {
    /** Null when no state was saved. */
    async getItem(name: string): Promise<State | null> {
      if (items === userItems) await userIsKnown();
      const text = items.get(name);
      return text ? JSON.parse(text) : null;
    },
    setItem: (name: string, state: State) => items.set(name, JSON.stringify(state)),
    removeItem: items.remove,
  };
}
