/*
 * Checks how a remaining time is formatted and how the countdown text follows the clock until its
 * end. The component cases run on fake timers, which also fake `Date`, so the expected texts are
 * exact.
 */
import {render} from '@testing-library/react';
import React from 'react';
import {pass} from '#/testing';
import {CountDown} from './CountDown';
import {formatDuration} from './formatDuration';

const HOUR = 3600_000;
const DAY = 24 * HOUR;

// Without a day part, whole days are dropped: 50 hours give "02:00:00". Fractions are cut, so
// 61,999 ms are 1 minute 1 second. A year counts as 365 days and a month as 30.
test.each([
  [50 * HOUR, 'HH:mm:ss', '02:00:00'],
  [50 * HOUR, 'D HH:mm:ss', '2 02:00:00'],
  [50 * HOUR + 61_999, 'DD天H时m分s秒', '02天2时1分1秒'],
  [DAY + 7, '[Days:] D[] SSS', 'Days: 1 007'],
  [(365 + 2 * 30 + 3) * DAY, 'YYYY YY Y MM M D', '0001 01 1 02 2 3'],
])('%d ms in the format "%s" are "%s"', (duration, template, text) => {
  expect(formatDuration(duration, template)).toBe(text);
});

describe('CountDown', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test('follows the clock, stays empty after the end, and stops its timer when unmounted', async () => {
    const {container, unmount} = render(<CountDown endDateUnix={Date.now() + 90_000} format="mm:ss" />);
    expect(container.textContent).toBe('01:30');
    await pass(1000);
    expect(container.textContent).toBe('01:29');
    // Timers don't run while the app is in the background.
    jest.setSystemTime(Date.now() + 60_000);
    // One tick is enough, because the text is computed anew from the clock: 89 - 60 - 1 = 28
    // seconds.
    await pass(1000);
    expect(container.textContent).toBe('00:28');
    await pass(30_000);
    expect(container.textContent).toBe('');
    unmount();
    // The interval goes on while the text is empty; unmounting clears it.
    expect(jest.getTimerCount()).toBe(0);
  });

  test('a local time ends by the clock of the phone', () => {
    jest.setSystemTime(new Date(2026, 11, 31, 22, 30));
    expect(render(<CountDown endDateUnix="2027-01-01T00:00" format="H:mm" />).container.textContent).toBe('1:30');
  });

  // 1,900,000,000 read as milliseconds lies in January 1970, so that end has long passed.
  test.each([
    ['an end in seconds', 1_900_000_000, 'ss'],
    ['an end that is no number', '9900000000000', 'ss'],
    ['an endless end', Infinity, 'ss'],
    ['a format that is no string', 9_900_000_000_000, {}],
  ])('%s shows nothing', (_, end, format) => {
    expect(render(<CountDown endDateUnix={end} format={format} />).container.textContent).toBe('');
  });
});
