import * as keys from './StorageKeys';

test('no two items of the store share a key', () => {
  const texts = Object.values(keys).flatMap(key => {
    if (typeof key === 'function') return key('1', '2');
    return typeof key === 'string' ? key : Object.values(key);
  });
  expect(texts.filter((text, place) => texts.indexOf(text) !== place)).toEqual([]);
});
