import {createMMKV} from 'react-native-mmkv';

const store = createMMKV();
let isSealed = false;

/** The plain key-value store: one instance for both packages. */
export const storage = {
  getString: (key: string) => store.getString(key),
  getNumber: (key: string) => store.getNumber(key),
  contains: (key: string) => store.contains(key),
  getAllKeys: () => store.getAllKeys(),
  set(key: string, value: string | number | boolean) {
    if (!isSealed) store.set(key, value);
  },
  remove: (key: string) => store.remove(key),
  clearAll: () => store.clearAll(),
};

/** Drops every write until the app has ended. After a wipe, the next start would take them for the user's. */
export const sealStorage = () => {
  isSealed = true;
};
