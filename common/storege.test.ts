import {loadStorage} from '../host/libraries/mmkv';
import {device} from '../host/libraries/device';
import {sealStorage, storage} from './storege';

test('a full phone keeps values until the app ends, and stores them once it has room', async () => {
  await loadStorage();
  storage.set('name', 'old');
  storage.set('gone', 'old');
  device.set({freeBytes: 0});
  expect([storage.set('name', 'new'), storage.set('count', 3), storage.set('gone', 'new')]).toEqual([
    false,
    false,
    false,
  ]);
  storage.remove('gone');
  const values = () => [storage.getString('name'), storage.getNumber('name'), storage.getNumber('count')];
  expect(values()).toEqual(['new', undefined, 3]);
  expect([storage.contains('gone'), storage.getAllKeys().toSorted()]).toEqual([false, ['count', 'name']]);
  expect(() => storage.setOrThrow('name', 'newest')).toThrow('name');
  expect(values()[0]).toBe('new');

  device.set({freeBytes: 1e9});
  expect([localStorage.getItem('store/name'), localStorage.getItem('store/gone')]).toEqual(['"old"', '"old"']);
  expect(storage.set('other', 'first with room')).toBe(true);
  expect([localStorage.getItem('store/name'), localStorage.getItem('store/gone')]).toEqual(['"new"', null]);
  expect(values()).toEqual(['new', undefined, 3]);

  sealStorage();
  storage.set('name', 'late');
  expect(storage.getString('name')).toBe('new');
});
