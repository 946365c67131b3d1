// The key-value store, which a library reaches through objects of its own instead of a native module.
import type {Native} from '../Phone';
import type {StandIns} from '.';

export function storage({options, realm, fail}: Native): StandIns {
  // The map belongs to the options and is changed in place, so what the app stores lasts as long
  // as they do.
  const store = options.storage;
  // A missing key gives undefined and is no fault. A value of another type is reported but still
  // returned: a stored 5 read with getString records a fault and gives 5.
  const read = (type: string) => (key: string) => {
    const value = store.get(key);
    if (value !== undefined && typeof value !== type) fail(`"${key}" is stored as ${typeof value}, read as ${type}`);
    return value;
  };
  const listeners = new Set<(key: string) => void>();
  const notify = (key: string) => listeners.forEach(listener => listener(key));
  // The one store there is: createMMKV returns this object whatever it is asked for, so all its
  // users share keys and listeners.
  const instance = {
    id: 'mmkv.default',
    isReadOnly: false,
    isEncrypted: false,
    get length() {
      return store.size;
    },
    get size() {
      return store.size;
    },
    get byteSize() {
      return store.size;
    },
    // The app reaches this method without the checks of nativeCalls, so it checks its own input.
    // The errors come from the app's realm, where `instanceof Error` must hold. The value is
    // stored before the listeners run, so they read the new one.
    set(key: string, value: unknown) {
      if (typeof key !== 'string' || !key) throw new realm.Error('MMKV: the key is empty');
      if (!['string', 'number', 'boolean'].includes(typeof value)) {
        throw new realm.Error(`MMKV: cannot set ${key} to ${typeof value}`);
      }
      store.set(key, value);
      notify(key);
    },
    getString: read('string'),
    getNumber: read('number'),
    getBoolean: read('boolean'),
    contains: (key: string) => store.has(key),
    // Listeners hear only of a key that was there, and the result tells whether it was.
    remove(key: string) {
      const isThere = store.delete(key);
      if (isThere) notify(key);
      return isThere;
    },
    // Made with the realm's own Array, since no `adopt` stands between this object and the app.
    getAllKeys: () => realm.Array.from(store.keys()),
    clearAll: () => store.clear(),
    trim() {},
    checkContentChanged() {},
    addOnValueChangedListener(listener: (key: string) => void) {
      listeners.add(listener);
      return {remove: () => listeners.delete(listener)};
    },
  };
  const hybrids: Record<string, object> = {
    MMKVFactory: {
      defaultMMKVInstanceId: instance.id,
      initializeMMKV() {},
      createMMKV: () => instance,
      existsMMKV: () => true,
    },
    MMKVPlatformContext: {getBaseDirectory: () => '/data/files', getAppGroupDirectory() {}},
  };
  return {
    NitroModules: {
      // The app calls this through NativeModules. From then on the library finds the proxy as a
      // global of the realm and calls it directly.
      install() {
        const proxy = {
          createHybridObject(name: string) {
            if (!hybrids[name]) throw new realm.Error(`Cannot create an instance of HybridObject "${name}"`);
            return hybrids[name];
          },
          hasHybridObject: (name: string) => name in hybrids,
          isHybridObject: () => false,
          hasNativeState: () => true,
          updateMemorySize() {},
          // The box holds the value itself, so unboxing gives back the same object.
          box: (value: unknown) => ({unbox: () => value}),
        };
        Object.defineProperty(realm, 'NitroModulesProxy', {value: proxy});
      },
    },
  };
}
