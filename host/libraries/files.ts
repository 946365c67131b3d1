// The files of the phone: one IndexedDB store from path to bytes. The device page's service worker reads it too,
// so that pictures, sounds and web games find a file under its own path.
import {device} from './device';

export type Bytes = Uint8Array<ArrayBuffer>;

const settled = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

let opened: Promise<IDBDatabase> | undefined;
function open() {
  const request = indexedDB.open('files', 1);
  request.onupgradeneeded = () => request.result.createObjectStore('files');
  return settled(request);
}
const base = () => (opened ??= open());

async function look<T>(run: (store: IDBObjectStore) => IDBRequest<T>) {
  const task = (await base()).transaction('files');
  return settled(run(task.objectStore('files')));
}

/** All or nothing: a kill in the middle leaves the files as they were. */
async function change(run: (store: IDBObjectStore) => unknown) {
  const task = (await base()).transaction('files', 'readwrite');
  const done = new Promise<void>((resolve, reject) => {
    task.oncomplete = () => resolve();
    task.onabort = () => reject(task.error ?? new Error('The files were left as they were.'));
  });
  await Promise.all([run(task.objectStore('files')), done]);
}

/** The app names files with and without "file://", and folders with and without a slash at the end. */
const plain = (path: string) =>
  path
    .replace(/^file:\/\//, '')
    .replace(/\/{2,}/g, '/')
    .replace(/(?<=.)\/$/, '');

/** Everything below a folder ("0" is the character after "/"). An empty folder is a name that ends with "/". */
const below = (folder: string) => IDBKeyRange.bound(`${folder}/`, `${folder}0`, false, true);

const fetchShipped = (path: string, method = 'GET') => fetch(new URL(address(path), location.href), {method});
const isShipped = (path: string) => address(path).startsWith('/android_asset');

const read = (path: string) => look<Bytes | undefined>(store => store.get(plain(path)));

export async function isFolder(path: string) {
  return (await look(store => store.count(below(plain(path))))) > 0;
}

export async function exists(path: string) {
  if (isShipped(path)) return (await fetchShipped(path, 'HEAD')).ok;
  return (await look(store => store.count(plain(path)))) > 0 || (await isFolder(path));
}

/** The contents of a file, one of those shipped with the app included. */
export async function load(path: string): Promise<Bytes> {
  if (isShipped(path)) {
    const reply = await fetchShipped(path);
    if (reply.ok) return new Uint8Array(await reply.arrayBuffer());
  }
  const bytes = await read(path);
  if (!bytes) throw new Error(`no such file: ${path}`);
  return bytes;
}

/** The names in a folder, in order. */
export async function list(folder: string) {
  const start = plain(folder).length + 1;
  const paths = await look(store => store.getAllKeys(below(plain(folder))));
  const names = paths.map(path => String(path).slice(start).split('/')[0]!);
  return [...new Set(names)].filter(Boolean);
}

function takeSpace(contents: Bytes[]) {
  const size = contents.reduce((sum, bytes) => sum + bytes.length, 0);
  if (size > device.settings.freeBytes) throw new Error('ENOSPC: no space left on device');
}

/** Many files in one go: 2,000 of a zip take a third of a second, one by one ten times as long. */
export async function write(files: [path: string, bytes: Bytes][]) {
  takeSpace(files.map(([, bytes]) => bytes));
  await change(store => {
    for (const [path, bytes] of files) store.put(bytes, plain(path));
  });
}

/** To the end of a file, which is made when it is missing. */
export async function append(path: string, bytes: Bytes) {
  takeSpace([bytes]);
  await change(async store => {
    const present = (await settled<Bytes | undefined>(store.get(plain(path)))) ?? new Uint8Array();
    const whole = new Uint8Array(present.length + bytes.length);
    whole.set(present);
    whole.set(bytes, present.length);
    store.put(whole, plain(path));
  });
}

export const makeFolder = (path: string) => change(store => store.put(new Uint8Array(), `${plain(path)}/`));

/** The folder of something removed stays, as on a disk. */
function drop(store: IDBObjectStore, path: string) {
  store.delete(path);
  store.delete(below(path));
  store.put(new Uint8Array(), path.replace(/[^/]+$/, ''));
}
export const remove = (path: string) => change(store => drop(store, plain(path)));

/** A file or a folder with its contents. What stood at the target is gone afterwards, as a whole. */
async function transfer(source: string, target: string, keep: boolean) {
  const from = plain(source);
  const to = plain(target);
  if (from === to) return;
  await change(async store => {
    const [own, paths, contents] = await Promise.all([
      settled<Bytes | undefined>(store.get(from)),
      settled(store.getAllKeys(below(from))),
      settled<Bytes[]>(store.getAll(below(from))),
    ]);
    if (!own && !paths.length) throw new Error(`no such file: ${from}`);
    if (keep) takeSpace(own ? [own] : contents);
    // First, since one of the two places can lie inside the other.
    if (!keep) drop(store, from);
    store.delete(to);
    store.delete(below(to));
    if (own) store.put(own, to);
    paths.forEach((path, i) => store.put(contents[i], to + String(path).slice(from.length)));
  });
}
export async function copy(from: string, to: string) {
  await (isShipped(from) ? write([[to, await load(from)]]) : transfer(from, to, true));
}
export const move = (from: string, to: string) => transfer(from, to, false);

/** For players of sounds and animations, a path without a root names a shipped file. */
export const mediaAddress = (path: string) => address(/^(\/|[\w-]+:)/.test(path) ? path : `asset:/${path}`);

/** Where a browser finds "file:///data/files/a.png", "file:///android_asset/…", "asset:/…" or "bundle-assets://…". */
export function address(path: string) {
  if (/^(https?|data|blob):/.test(path)) return path;
  const place = path
    .replace(/^file:\/\//, '')
    .replace(/^(asset:|bundle-assets:)\/*/, '/android_asset/')
    .replace(/\/{2,}/g, '/')
    // Some files are others in the English app, under the same path.
    .replace('/android_asset/', device.settings.build === 'en' ? '/android_asset_en/' : '/android_asset/');
  return encodeURI(place).replace(/[?#]/g, encodeURIComponent);
}
