import {act, renderHook} from '@testing-library/react';
import {useResendLock} from './useResendLock';

test('a new code can be requested after 61 ticks, and the timer stops when its page unmounts', () => {
  jest.useFakeTimers();
  const {result, unmount} = renderHook(useResendLock);
  const after = (seconds: number) => {
    act(() => jest.advanceTimersByTime(seconds * 1000));
    return [result.current.label, result.current.disabled];
  };
  act(() => result.current.startCountdown());
  after(5);
  act(() => result.current.startCountdown());
  expect([0, 1, 58, 1, 1].map(after)).toEqual([
    ['重新发送', true],
    ['重新发送（59）', true],
    ['重新发送（1）', true],
    ['重新发送', true],
    ['重新发送', false],
  ]);
  act(() => result.current.startCountdown());
  unmount();
  expect(jest.getTimerCount()).toBe(0);
});
