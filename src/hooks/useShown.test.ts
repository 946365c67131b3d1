import {renderHook} from '@testing-library/react';
import {pass} from '#/testing';
import {useShown} from './useShown';

beforeEach(() => jest.useFakeTimers());

test('the previous item stays until its exit ends, then the latest one enters', async () => {
  const onEntry = jest.fn();
  const {result, rerender} = renderHook(item => useShown(item, 100, onEntry), {initialProps: 'a'});
  expect(result.current).toEqual({shown: 'a', phase: 'first'});
  rerender('b');
  await pass(60);
  rerender('c');
  expect(result.current).toEqual({shown: 'a', phase: 'exit'});
  await pass(40);
  expect(result.current).toEqual({shown: 'c', phase: 'entry'});

  rerender('d');
  rerender('c');
  expect(result.current).toEqual({shown: 'c', phase: 'exit'});
  await pass(100);
  expect(result.current).toEqual({shown: 'c', phase: 'entry'});
  expect(onEntry.mock.calls).toEqual([['c'], ['c']]);
});
