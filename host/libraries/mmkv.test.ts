import type * as Module from './mmkv';

/** Loads the store as a new start of the app does. */
async function restart() {
  jest.resetModules();
  const {createMMKV, loadStorage}: typeof Module = require('./mmkv');
  await loadStorage();
  return createMMKV();
}

test('values survive a restart, also when their length has changed', async () => {
  const long = 'x'.repeat(200_000);
  let store = await restart();
  store.set('grows', 'short');
  store.set('grows', long);
  store.set('shrinks', long);
  store.set('shrinks', 'short');
  store.set('removed', long);
  store.remove('removed');
  store.set('count', 3);
  store.set('done', false);

  store = await restart();
  expect(store.getString('grows')).toBe(long);
  expect(store.getString('shrinks')).toBe('short');
  expect([store.getNumber('count'), store.getBoolean('done'), store.getString('count')]).toEqual([3, false, undefined]);
  expect(store.getAllKeys().toSorted()).toEqual(['count', 'done', 'grows', 'shrinks']);

  store.clearAll();
  expect((await restart()).getAllKeys()).toEqual([]);
});
