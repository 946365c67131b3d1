import {createMMKV} from 'react-native-mmkv';

type Value = string | number | boolean;

const store = createMMKV();
/** Values that a full phone has refused, by key, oldest first. They hold for this run. */
const unsaved = new Map<string, Value>();
let isSealed = false;

function saveRest() {
  for (const [key, value] of unsaved) {
    try {
      store.set(key, value);
    } catch {
      return;
    }
    unsaved.delete(key);
  }
}

/** The plain key-value store: one instance for both packages. */
export const storage = {
  getString(key: string) {
    const value = unsaved.get(key);
    return value === undefined ? store.getString(key) : typeof value === 'string' ? value : undefined;
  },
  getNumber(key: string) {
    const value = unsaved.get(key);
    return value === undefined ? store.getNumber(key) : typeof value === 'number' ? value : undefined;
  },
  contains: (key: string) => unsaved.has(key) || store.contains(key),
  getAllKeys: () => [...new Set([...store.getAllKeys(), ...unsaved.keys()])],

  /** False when the phone is full. The value then holds until the app ends, and is stored by the next successful write. */
  set(key: string, value: Value) {
    try {
      storage.setOrThrow(key, value);
    } catch (error) {
      if (!unsaved.has(key)) console.warn('The store refuses a write : ', error);
      unsaved.set(key, value);
      return false;
    }
    saveRest();
    return true;
  },
  /** Throws when the phone is full, and then changes nothing. For values that must not be assumed stored. */
  setOrThrow(key: string, value: Value) {
    if (isSealed) return;
    store.set(key, value);
    unsaved.delete(key);
  },
  remove(key: string) {
    unsaved.delete(key);
    store.remove(key);
  },
  clearAll() {
    unsaved.clear();
    store.clearAll();
  },
};

/** Drops every write until the app has ended. After a wipe, the next start would take them for the user's. */
export const sealStorage = () => {
  isSealed = true;
};
