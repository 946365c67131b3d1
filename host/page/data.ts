import type {Settings} from './Device';

/** Stores to which device the data belongs. Returns whether that has changed. */
function isNew(name: string, value: string) {
  const known = localStorage.getItem(name);
  localStorage.setItem(name, value);
  return known !== value;
}

/**
 * The app decides on its layout only once, and its packages are made for one system. Another device has to start
 * without both.
 */
export function changeDevice({startSide, platform}: Settings) {
  if (isNew('device/layout', startSide)) localStorage.removeItem('store/is_hd_mode');
  if (isNew('device/system', platform === 'ios' ? 'ios' : 'android'))
    removeItems(key => key.startsWith('store/store_rn_update_'));
}

function removeItems(isMeant: (key: string) => boolean) {
  for (const key of Object.keys(localStorage).filter(isMeant)) localStorage.removeItem(key);
}

/**
 * As after a fresh installation; what other apps keep for this one stays. Databases are emptied, not deleted: the
 * service worker holds them open.
 */
export async function eraseAll() {
  removeItems(key => !key.startsWith('toolbox/'));
  sessionStorage.clear();
  for (const {name} of await indexedDB.databases()) if (name) await empty(name);
}

const empty = (name: string) => changeBase(name, store => store.clear());

/** The course tree that the app has stored becomes one of an old app, which the next start replaces. */
export async function ageCourses() {
  const key = 'miniCourseState';
  await changeBase('store', texts => {
    const read = texts.get(key);
    read.onsuccess = () => {
      const courses = JSON.parse(read.result ?? 'null');
      if (!courses?.miniCourseTree) return;
      courses.miniCourseTree.version = 1;
      texts.put(JSON.stringify(courses), key);
    };
  });
}

/** Copies files as a tester does by cable. The app's page for Spine skeletons lists this folder. */
export async function copySkeletons() {
  const names = ['sample', 'empty'].flatMap(name =>
    ['json', 'atlas', 'png'].map(type => `SpinePreview/${name}/${name}.${type}`),
  );
  const read = async (name: string) => new Uint8Array(await (await fetch(`/https-cdn/${name}`)).arrayBuffer());
  const contents = await Promise.all(names.map(read));
  await changeBase('files', files => names.forEach((name, i) => files.put(contents[i], `/data/files/${name}`)));
}

const changeBase = (name: string, change: (store: IDBObjectStore) => void) =>
  new Promise<void>((resolve, reject) => {
    const request = indexedDB.open(name);
    request.onerror = () => reject(request.error);
    request.onsuccess = () => {
      const base = request.result;
      const stores = [...base.objectStoreNames];
      const task = stores.length ? base.transaction(stores, 'readwrite') : undefined;
      for (const store of stores) change(task!.objectStore(store));
      const done = () => {
        base.close();
        resolve();
      };
      if (!task) return done();
      task.oncomplete = done;
      task.onabort = () => reject(task.error);
    };
  });
