import {isPlainObject} from 'es-toolkit';
import {Log} from '#/utils/LogUtils';
import {DataDB} from './DataDB';

/** Keys that were logged as unreadable: some are read at every render. */
const reported = new Set<string>();

/** Logs an error and returns `byDefault` if the stored value can't be parsed, or isn't a list or record as that is. */
export function readOrDefault<Value>(key: string, read: () => Value, byDefault: Value): Value {
  try {
    const value = read();
    if (Array.isArray(byDefault) && !Array.isArray(value)) throw new TypeError('No list');
    if (isPlainObject(byDefault) && !isPlainObject(value)) throw new TypeError('No record');
    return value;
  } catch (error) {
    if (!reported.has(key)) Log.e(`The stored item "${key}" cannot be read : `, error);
    reported.add(key);
    return byDefault;
  }
}

/** A stored record, by its full key; {} when it is absent or unreadable. */
export const storedRecord = <Fields extends object>(key: string) =>
  readOrDefault<Partial<Fields>>(key, () => DataDB.getItemObj(key), {});

/** A stored list, by its full key, without entries that are no records; [] when it is absent or unreadable. */
export const storedRecords = <Entry>(key: string): Entry[] =>
  readOrDefault(key, () => DataDB.getItemList<Entry>(key), []).filter(isPlainObject);
