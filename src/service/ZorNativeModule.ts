import {askPhone} from '../../common/askPhone';
import {storage} from '../../common/storege';
import {ZorNativeModule as native} from '../../modules/ZorNativeModule';

/** False when the phone is full. The `set` of an older start-up package returns nothing. */
const write = (key: string, value: string | number | boolean) => storage.set(key, value) !== false;

/** The last value seen under each key: a text, a parsed record or list, or nothing for an absent key. */
const cache = new Map<string, unknown>();

/** The cached value can still be a text, if `getItem` has read the item before. */
function readJson<T>(key: string): T | undefined {
  let value = cache.get(key) || storage.getString(key);
  if (typeof value === 'string' && value) value = JSON.parse(value);
  cache.set(key, value);
  return (value || undefined) as T | undefined;
}

function writeJson(key: string, value: object) {
  cache.set(key, value);
  return write(key, JSON.stringify(value));
}

/** The key-value store behind a cache, and calls of the phone's own module of this name. */
export class ZorNativeModule {
  /** "" when absent. */
  static getItem(key: string): string {
    if (!cache.has(key)) cache.set(key, storage.getString(key));
    return (cache.get(key) || '') as string;
  }

  /** Returns false when the phone is full: the value then lasts until the app ends. Applies to all setters. */
  static setItem(key: string, value: string | number | boolean) {
    cache.set(key, value);
    return write(key, value);
  }

  /** Returns the cached instance: a change to it is stored only when it is set again. {} when absent. */
  static getItemObj<T extends object>(key: string): T {
    return readJson<T>(key) ?? ({} as T);
  }

  static setItemObj = writeJson;

  /** As `getItemObj`; [] when absent. */
  static getItemList<T>(key: string): T[] {
    return readJson<T[]>(key) ?? [];
  }

  static setItemList: (key: string, list: readonly unknown[]) => boolean = writeJson;

  static contains(key: string): boolean {
    return storage.contains(key);
  }

  static removeAllItems() {
    cache.clear();
    storage.clearAll();
  }

  static async getIdentify() {
    return askPhone(() => native?.getIdentify?.());
  }

  static async getOaid() {
    return native?.getOaid?.();
  }

  static async setKeepScreenOn(on: boolean) {
    return native?.setKeepScreenOn?.(on);
  }
}
