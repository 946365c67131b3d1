import {
  calDayLeftMilliSeconds,
  formatDate,
  formatVideoDuration,
  getTimeLeft,
  isShowNotificationSettingsPopup,
  shouldUpdateRecently,
  timestampToDate,
  timestampToDay,
  timestampToLessonDate,
  timestampToLessonDateNew,
  transformTimestamp,
  transformTimestampToSecond,
} from '.';

const DAY = 24 * 60 * 60 * 1000;
/** In May 2024. */
const at = (day: number, hour: number, minute = 0) => new Date(2024, 4, day, hour, minute).getTime();
const tuesday = new Date(2024, 2, 5, 9, 7, 5, 123);
const time = tuesday.getTime();

test('times are formatted for display', () => {
  const cases: [got: string, wanted: string][] = [
    [formatDate(tuesday, 'yyyy年MM月dd日 hh:mm'), '2024年03月05日 09:07'],
    [formatDate(tuesday, 'hh-mm-ss-S'), '09-07-05-123'],
    [formatDate(tuesday, 'yy q SS, M/d M'), '24 1 123S, 3/5 M'],
    [formatVideoDuration(59.9), '00:59'],
    [formatVideoDuration(3600), '01:00:00'],
    [formatVideoDuration(undefined), '00:00'],
    [formatVideoDuration(NaN), '00:00'],
    [getTimeLeft(time, time + 100 * 60 * 60 * 1000 + 61_999), '100:01:01'],
    [getTimeLeft(time + 1000, time), '00:00:01'],
    [timestampToDate(time), '2024年3月5日'],
    [timestampToDay(time), '2024-03-05'],
    [timestampToLessonDate(time), '3月5 周二'],
    [transformTimestamp(time, new Date(2024, 2, 5, 23)), '09:07'],
    [transformTimestamp(time, new Date(2025, 2, 5, 9)), '3月5日'],
    [transformTimestampToSecond(time, new Date(2024, 11, 31)), '03-05 09:07'],
    [transformTimestampToSecond(time, new Date(2025, 0, 1)), '2024-03-05 09:07'],
  ];
  expect(cases.map(([got]) => got)).toEqual(cases.map(([, wanted]) => wanted));

  jest.useFakeTimers({now: tuesday});
  expect(timestampToLessonDateNew()).toEqual({month: '3月', day: 5, weekDay: '周二'});
  jest.useRealTimers();
});

test.each([
  ['never', 0, at(1, 3), true],
  ['five has struck', at(1, 4, 59), at(1, 5), true],
  ['the same day', at(1, 5), at(1, 23, 59), false],
  ['the night after', at(1, 23), at(2, 4), false],
  ['the morning after', at(1, 23), at(2, 5), true],
  ['two nights', at(1, 3), at(2, 4), false],
  ['days later, at night', at(1, 23), at(3, 1), true],
])("the app's day begins at five: %s", (_, before, now, isOver) => {
  expect(shouldUpdateRecently(before, now)).toBe(isOver);
});

test('a day ends at midnight, and the pauses between reminders grow', () => {
  expect([calDayLeftMilliSeconds(at(1, 0)), calDayLeftMilliSeconds(at(1, 23, 59))]).toEqual([DAY, 60_000]);
  const pauses: [count: number, days: number][] = [
    [1, 7],
    [2, 14],
    [3, 14],
    [4, 30],
    [9, 30],
  ];
  for (const [count, days] of pauses) {
    const due = [days * DAY, days * DAY + 1].map(pause => isShowNotificationSettingsPopup(time, time + pause, count));
    expect(due).toEqual([false, true]);
  }
  expect(isShowNotificationSettingsPopup(undefined, time, 4)).toBe(true);
});
