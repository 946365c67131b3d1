/*
 * Loads the clock after the fake timers because it captures `Date` once. The sum is 1000 + 20 +
 * 500 = 1520.
 */
import {device} from './libraries/device';

test("the app's time is that of the test's clock, moved by the device's offset", () => {
  jest.useFakeTimers({now: 1000});
  require('./clock');
  device.set({clockOffset: 500});
  jest.advanceTimersByTime(20);
  expect([Date.now(), new Date().getTime(), new Date(7).getTime()]).toEqual([1520, 1520, 7]);
  expect(new Date()).toBeInstanceOf(Date);
});
