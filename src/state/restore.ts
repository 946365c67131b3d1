import {DataDB} from '#/service/DataDB';
import {Log} from '#/utils/LogUtils';

/** Hands over what the current user has stored. A record that cannot be read counts as none: the app has to go on. */
export function restore<Stored>(key: string, use: (record: Stored) => unknown) {
  const text = DataDB.getUserItem(key);
  if (!text) return;
  try {
    use(JSON.parse(text));
  } catch (error) {
    Log.e(`The stored record "${key}" cannot be read : `, error);
  }
}
