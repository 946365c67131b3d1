import {act, renderHook} from '@testing-library/react';
import {ResourceManager} from '#/managers/ResourceManager';
import {monthAt, readMonths} from './months';
import {DailiesManager, useMonthConfig} from '.';

/** The pack's months begin at midnight in Beijing. */
const startOf = (month: number) => Date.UTC(2026, month - 1, 1, -8);
const picture = {local: 'resource_-6/badge.png', remote_url: ''};
const months = readMonths(
  [12, 13].map(month => ({
    startTimestamp: startOf(month),
    endTimestamp: startOf(month + 1),
    title: String(month),
    badge: {active: picture, inactive: picture},
    main: {calendarAccentColor: 'red'},
    finishedPopup: {background: {}},
  })),
)!;

test("the year's last and first half hour belong to the phone's own month", () => {
  const titleAt = (...date: [number, number, number, number, number]) =>
    monthAt(months, new Date(...date).getTime())?.title;
  expect([titleAt(2026, 11, 31, 23, 30), titleAt(2027, 0, 1, 0, 30), titleAt(2027, 1, 1, 0, 0)]).toEqual([
    '12',
    '13',
    undefined,
  ]);
});

test('a screen that opens before the months are loaded shows its month as soon as they are', async () => {
  const read = jest.spyOn(ResourceManager.getInstance(), 'getConfigByResourceId').mockResolvedValue(undefined);
  jest.spyOn(ResourceManager.getInstance(), 'checkResourceUpdate').mockResolvedValue(false);
  const {result} = renderHook(() => useMonthConfig(new Date(2026, 11, 5).getTime()));
  expect(result.current).toBeUndefined();
  read.mockResolvedValue(months);
  await act(async () => void (await DailiesManager.getInstance().getAllMonthConfig()));
  expect(result.current?.title).toBe('12');
});
