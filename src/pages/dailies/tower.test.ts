/*
 * Checks how gifts are split into rows and how far the progress stroke reaches along them.
 */
import {giftsOfRow, progressOf} from './tower';

const tower = (...days: number[]) => days.map(day => ({day, isAcquired: false}));

// Seven gifts split into floor(7 / 2) = 3 above and 4 below, the latter reversed; a single gift
// lands in the lower row.
test.each([
  [[1, 2, 3, 4, 5, 6, 7], true, [1, 2, 3], [7, 6, 5, 4]],
  [[1], true, [], [1]],
  [[1, 2, 3], false, [1, 2, 3], []],
])('the rows of gifts %j, HD %s', (gifts, isHd, upper, lower) => {
  expect([giftsOfRow(gifts, 0, isHd), giftsOfRow(gifts, 1, isHd)]).toEqual([upper, lower]);
});

/** Distances from the left end of the path; the lines and the bend count with their drawn length. */
const uPlaces = [22, 22 + 688 / 3, 22 + (2 * 688) / 3].map(x => ((x + 14) * 740) / 860);
/**
 * Two lines of 630 and a half circle of radius 100, about 1574 in all.
 */
const U_LENGTH = 1260 + 100 * Math.PI;

test('the stroke ends under the last unlocked gift, and between two gifts it goes on day by day', () => {
  const gifts = tower(1, 3, 6, 10, 15, 20, 25);
  const reach = (count: number, isHd = true) => progressOf(gifts, count, 31, isHd);
  [1, 3, 6].forEach((day, i) => expect(reach(day)).toBeCloseTo(uPlaces[i]! / U_LENGTH));
  // The last gift hangs below the first, at the same distance from the other end.
  expect(reach(25)).toBeCloseTo(1 - uPlaces[0]! / U_LENGTH);
  expect(reach(2)).toBeCloseTo((reach(1) + reach(3)) / 2);
  expect([1, 10, 25].map(day => reach(day, false) * 7)).toEqual([0.5, 3.5, 6.5].map(place => expect.closeTo(place)));
  expect([reach(0), reach(31), reach(40)]).toEqual([0, 1, 1]);
});

test('a gift that the server has unlocked is reached although the phone has counted less', () => {
  const gifts = tower(1, 3, 6).map(gift => ({...gift, isAcquired: gift.day < 6}));
  // The gift of day 3 counts as reached; as the second of three it sits at 1.5 / 3.
  expect(progressOf(gifts, 0, 30, false)).toBeCloseTo(0.5);
  expect(progressOf([], 5, 30, true)).toBeCloseTo(1 / 6);
});
