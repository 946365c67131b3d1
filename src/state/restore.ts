import {DataDB} from '#/service/DataDB';
import {Log} from '#/utils/LogUtils';

/**
 * Passes the user's stored record to `use` and returns the result. An unreadable record counts as absent, so that the
 * app can go on.
 */
export function restore<Stored, Result>(
  key: string,
  use: (record: Stored) => Result,
  userKey = DataDB.getCurrentUserKey(),
) {
  const text = DataDB.getItem(userKey + key);
  if (!text) return undefined;
  try {
    return use(JSON.parse(text));
  } catch (error) {
    Log.e(`The stored record "${key}" cannot be read : `, error);
    return undefined;
  }
}
