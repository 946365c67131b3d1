import {DataDB} from '#/service/DataDB';
import {Log} from '#/utils/LogUtils';

/**
 * Hands over what a user has stored, and gives what comes of it. A record that cannot be read counts as none: the app
 * has to go on.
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
