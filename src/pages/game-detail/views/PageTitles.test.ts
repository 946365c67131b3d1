/*
 * Checks the indicator's place and width at both titles, halfway between them and without titles.
 */
import {indicatorAt} from './PageTitles';

/**
 * The second offset is the first width plus the gap: 60 + 50.
 */
const titles = [
  {width: 60, leftTotalWidth: 0},
  {width: 100, leftTotalWidth: 110},
];

test.each([
  {at: 0, of: titles, left: 0, width: 60},
  {at: 0.5, of: titles, left: 55, width: 80},
  {at: 1, of: titles, left: 110, width: 100},
  {at: 0, of: [], left: 0, width: 0},
])('at $at of $of.length titles', ({at, of, left, width}) => {
  expect(indicatorAt(of, at, 50)).toEqual({left, width});
});
