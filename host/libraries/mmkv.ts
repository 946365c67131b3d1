// The synchronous key-value store. Reads come from memory. Short texts are written to local storage synchronously. Long
// ones do not fit there; their write to IndexedDB starts at once.
import {device} from './device';

type Value = string | number | boolean;

/** In characters. */
const LONG = 100_000;
const PREFIX = 'store/';

const memory = new Map<string, Value>();
/** Keys of the values that are stored in IndexedDB. */
const long = new Set<string>();
let base: IDBDatabase | undefined;

function open() {
  return new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('store', 1);
    request.onupgradeneeded = () => request.result.createObjectStore('texts');
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

/** Has to end before the start-up package runs. */
export async function loadStorage() {
  const opened = await open();
  base = opened;
  await new Promise<void>((resolve, reject) => {
    const task = opened.transaction('texts');
    const keys = task.objectStore('texts').getAllKeys();
    const texts = task.objectStore('texts').getAll();
    task.oncomplete = () => {
      keys.result.forEach((key, i) => {
        memory.set(String(key), texts.result[i]);
        long.add(String(key));
      });
      resolve();
    };
    task.onabort = () => reject(task.error);
  });
  // A value in both places was being moved when the app was killed; the one in local storage counts.
  for (const key of Object.keys(localStorage).filter(name => name.startsWith(PREFIX))) {
    memory.set(key.slice(PREFIX.length), JSON.parse(localStorage.getItem(key)!));
  }
}

/** Committed at once: the change is made even when the page dies in the next moment. */
function change(run: (texts: IDBObjectStore) => void, done?: () => void) {
  if (!base) return;
  const task = base.transaction('texts', 'readwrite', {durability: 'strict'});
  run(task.objectStore('texts'));
  task.commit();
  task.oncomplete = () => done?.();
  task.onabort = () => console.error('The store is full or cannot be written.', task.error);
}

function keepLong(key: string, value: Value) {
  long.add(key);
  // The short text that it replaces goes last, so that a kill leaves one of the two.
  const dropShort = () => {
    if (memory.get(key) === value) localStorage.removeItem(PREFIX + key);
  };
  change(texts => texts.put(value, key), dropShort);
}

/** Throws as the library does: for an empty key, and when the phone's storage is full. */
function set(key: string, value: Value) {
  if (!key) throw new Error('Cannot set a value for an empty key!');
  if (device.settings.freeBytes === 0) throw new Error(`Failed to set value for key "${key}"!`);
  memory.set(key, value);
  if (typeof value === 'string' && value.length > LONG) return keepLong(key, value);
  try {
    localStorage.setItem(PREFIX + key, JSON.stringify(value));
  } catch {
    // Local storage is full.
    return keepLong(key, value);
  }
  if (long.delete(key)) change(texts => texts.delete(key));
}

function drop(key: string) {
  localStorage.removeItem(PREFIX + key);
  if (long.delete(key)) change(texts => texts.delete(key));
  return memory.delete(key);
}

/** A removal needs room, too: the library appends it to its file. */
const remove = (key: string) => device.settings.freeBytes !== 0 && drop(key);

/** A value of another type counts as none. */
function get(key: string, type: 'string'): string | undefined;
function get(key: string, type: 'number'): number | undefined;
function get(key: string, type: 'boolean'): boolean | undefined;
function get(key: string, type: string) {
  const value = memory.get(key);
  return typeof value === type ? value : undefined;
}

const store = {
  set,
  getString: (key: string) => get(key, 'string'),
  getNumber: (key: string) => get(key, 'number'),
  getBoolean: (key: string) => get(key, 'boolean'),
  contains: (key: string) => memory.has(key),
  getAllKeys: () => [...memory.keys()],
  remove,
  clearAll: () => store.getAllKeys().forEach(drop),
};
export const createMMKV = () => store;
