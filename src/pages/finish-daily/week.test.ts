import {range} from 'es-toolkit';
import {timestampToDay} from '#/utils/Utils';
import {isFull, weekOf} from './week';

/** In 2026. */
const date = (month: number, day: number) => new Date(2026, month - 1, day, 9);
const recordsOf = (days: Date[]) =>
  Object.fromEntries(days.map(day => [timestampToDay(day.getTime()), {date: '', lessonTitle: ''}]));

const signs = {today: 'T', lit: 'x', unlit: 'o', plain: '.'};
test.each([
  ['on a Monday nothing lies behind', date(3, 2), [2], 1, [3], 'T.*....'],
  ['on a Sunday today comes last', date(3, 8), [2, 3, 5, 8], 4, [6], 'xxoxooT'],
  ['days of the last month stay plain', date(4, 2), [1, 2, 30, 31], 2, [31], '..xT...'],
  ['only the first gift is marked', date(3, 4), [2, 3, 4], 3, [5, 6, 4], 'xxT*...'],
  ['no gift is near', date(3, 4), [4], 1, [9], 'ooT....'],
])('%s', (_, now, days, count, gifts, expected) => {
  const records = recordsOf(days.map(day => date(day > 29 ? 3 : now.getMonth() + 1, day)));
  const week = weekOf({now, records, gifts: gifts.map(day => ({day})), count});
  expect(week.map(({look, hasGift}) => (hasGift ? '*' : signs[look])).join('')).toBe(expected);
});

test('a week is full across the turn of the month', () => {
  const days = range(30, 37).map(day => date(3, day));
  const week = weekOf({now: date(4, 5), records: {}, gifts: [], count: 5});
  expect(isFull(week, recordsOf(days))).toBe(true);
  expect(isFull(week, recordsOf(days.slice(1)))).toBe(false);
});
