import React from 'react';
import {Provider} from 'react-redux';
import {act, renderHook} from '@testing-library/react';
import {FunService} from '#/service/FunService';
import {store} from '#/state/DataStore';
import {useLogin} from './useLogin';

test('a new code can be requested after 61 ticks, and the timer stops when its page unmounts', async () => {
  jest.useFakeTimers();
  jest.spyOn(FunService.getInstance(), 'sendCode').mockResolvedValue({data: 'ok'});
  const {result, unmount} = renderHook(() => useLogin(), {
    wrapper: ({children}) => <Provider store={store}>{children}</Provider>,
  });
  const after = (seconds: number) => {
    act(() => jest.advanceTimersByTime(seconds * 1000));
    return [result.current.resend.label, result.current.resend.disabled];
  };
  act(() => result.current.setPhone('13800138000'));
  await act(() => result.current.onSendCode(true));
  after(5);
  await act(() => result.current.onSendCode(false));
  expect([0, 1, 58, 1, 1].map(after)).toEqual([
    ['重新发送', true],
    ['重新发送（59）', true],
    ['重新发送（1）', true],
    ['重新发送', true],
    ['重新发送', false],
  ]);
  await act(() => result.current.onSendCode(false));
  const timers = jest.getTimerCount();
  unmount();
  expect(jest.getTimerCount()).toBe(timers - 1);
});
