import {NetworkStatus} from '@apollo/client';
import {act, renderHook} from '@testing-library/react';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {useRequest} from './useRequest';

const {loading, refetch, ready, error} = NetworkStatus;

/** A screen whose requests wait until the test answers them. */
function mount() {
  const calls: {id: number; resolve(data: unknown): void; reject(reason: Error): void}[] = [];
  const {result, rerender, unmount} = renderHook(
    id => useRequest(() => new Promise((resolve, reject) => calls.push({id, resolve, reject})), [id]),
    {initialProps: 1},
  );
  return {
    calls,
    rerender,
    unmount,
    firstRefetch: result.current.refetch,
    seen: () => [result.current.networkStatus, result.current.data],
    answer: (call: number, data: unknown) =>
      act(async () => (data instanceof Error ? calls[call]!.reject(data) : calls[call]!.resolve(data))),
  };
}

beforeAll(() => DataDB.init());

test.each([
  [[], ready, []],
  [null, ready, null],
  [undefined, error, undefined],
  [new Error('offline'), error, undefined],
])('the reply %p', async (reply, ...expected) => {
  const {seen, answer} = mount();
  expect(seen()).toEqual([loading, undefined]);
  await answer(0, reply);
  expect(seen()).toEqual(expected);
});

test('a refetch keeps the data, new dependencies clear them, and only the latest call counts', async () => {
  const {calls, seen, answer, rerender, unmount, firstRefetch} = mount();
  await answer(0, 'one');
  act(() => void firstRefetch());
  expect(seen()).toEqual([refetch, 'one']);

  rerender(2);
  expect(seen()).toEqual([loading, undefined]);
  act(() => void firstRefetch());
  await answer(3, 'two');
  await answer(2, 'older two');
  await answer(1, 'one again');
  expect(seen()).toEqual([ready, 'two']);

  unmount();
  await firstRefetch();
  expect(calls.map(({id}) => id)).toEqual([1, 1, 2, 2]);
});

test("a new user never sees the previous user's data, and gets a new request", async () => {
  const {seen, answer, firstRefetch} = mount();
  await answer(0, 'of the guest');
  act(() => void firstRefetch());
  DataDB.login(false, 1, 'account');
  await answer(1, 'late for the guest');
  expect(seen()).not.toContain('late for the guest');

  act(() => void store.dispatch(updateUser({user_code: 'account'})));
  expect(seen()).toEqual([loading, undefined]);
  await answer(2, 'of the account');
  expect(seen()).toEqual([ready, 'of the account']);
});
