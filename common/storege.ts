import {createMMKV} from 'react-native-mmkv';

type Value = string | number | boolean;

const store = createMMKV();
/**
 * Writes that a full phone has refused, by key, oldest first; undefined is a removal. They apply until the app ends.
 */
const unsaved = new Map<string, Value | undefined>();
let isSealed = false;

function saveRest() {
  for (const [key, value] of unsaved) {
    try {
      if (value !== undefined) store.set(key, value);
      else if (!store.remove(key)) return;
    } catch {
      return;
    }
    unsaved.delete(key);
  }
}

/** The plain key-value store: one instance for both packages. */
export const storage = {
  getString(key: string) {
    const value = unsaved.has(key) ? unsaved.get(key) : store.getString(key);
    return typeof value === 'string' ? value : undefined;
  },
  getNumber(key: string) {
    const value = unsaved.has(key) ? unsaved.get(key) : store.getNumber(key);
    return typeof value === 'number' ? value : undefined;
  },
  contains: (key: string) => (unsaved.has(key) ? unsaved.get(key) !== undefined : store.contains(key)),
  getAllKeys: () => [...new Set([...store.getAllKeys(), ...unsaved.keys()])].filter(storage.contains),
  /** False if the next start will find another value. */
  isSaved: (key: string) => !unsaved.has(key),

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
  /** Throws when the phone is full, and then changes nothing. For callers that rely on the value being stored. */
  setOrThrow(key: string, value: Value) {
    if (isSealed) return;
    store.set(key, value);
    unsaved.delete(key);
  },
  /** On a full phone, holds until the app ends, like `set`. */
  remove(key: string) {
    unsaved.delete(key);
    store.remove(key);
    if (store.contains(key)) unsaved.set(key, undefined);
  },
  clearAll() {
    unsaved.clear();
    store.clearAll();
  },
};

/**
 * Drops all further writes until the app has ended. After a wipe, the next start would treat them as the user's data.
 */
export const sealStorage = () => {
  isSealed = true;
};
