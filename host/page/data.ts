const LAYOUT = 'device/layout';

/** The app decides its layout once and keeps it. On another device it has to decide anew. */
export function changeLayout(layout: string) {
  if (localStorage.getItem(LAYOUT) !== layout) localStorage.removeItem('store/is_hd_mode');
  localStorage.setItem(LAYOUT, layout);
}

/**
 * As after a fresh installation; what other apps keep for this one stays. Databases are emptied, not deleted: the
 * service worker holds them open.
 */
export async function eraseAll() {
  for (const key of Object.keys(localStorage).filter(name => !name.startsWith('toolbox/'))) {
    localStorage.removeItem(key);
  }
  sessionStorage.clear();
  for (const {name} of await indexedDB.databases()) if (name) await empty(name);
}

const empty = (name: string) =>
  new Promise<void>((resolve, reject) => {
    const request = indexedDB.open(name);
    request.onerror = () => reject(request.error);
    request.onsuccess = () => {
      const base = request.result;
      const stores = [...base.objectStoreNames];
      const task = stores.length ? base.transaction(stores, 'readwrite') : undefined;
      for (const store of stores) task!.objectStore(store).clear();
      const done = () => {
        base.close();
        resolve();
      };
      if (!task) return done();
      task.oncomplete = done;
      task.onabort = () => reject(task.error);
    };
  });
