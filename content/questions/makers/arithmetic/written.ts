// Written methods: the column form and the bracket of long division, on a sheet beside one of the friends.
import {C, ln, type N, rc, tx} from '../../../art/kit';
import {range} from '../shared/lists';
import {type Friend, paintAt, pale, sheet, standing} from './drawing';
import {placeAt} from './places';

const MIDDLE = 204;
const desk = (friend: Friend) => [standing(friend, 50, 184, 122), sheet({x: 100, y: 10, w: 208, h: 180})];
const emptyRow = (left: number, right: number, y: number, h: number) =>
  rc(left, y, right - left, h, 8, pale(C.yellow, 0.8), {s: C.yellow, line: 2});
/** Marked, so that it does not look like the field that takes the answer. */
const resultRow = (left: number, right: number, y: number, h: number) => [
  emptyRow(left, right, y, h),
  tx('?', (left + right) / 2, y + h / 2, h * 0.7, C.body),
];

/** One digit per column, ending at `right`; a decimal point is drawn between two columns. */
function digitRow(written: string, right: number, y: number, cell: number, size: number): N[] {
  const digits = [...written.replace('.', '')];
  const left = right - digits.length * cell;
  const point = written.indexOf('.');
  return [
    ...digits.map((digit, i) => tx(digit, left + cell * (i + 0.5), y, size)),
    ...(point < 0 ? [] : [tx('.', left + cell * point, y, size)]),
  ];
}
const digitCount = (written: string) => written.replace('.', '').length;

/** Numbers that are added or subtracted must have the same number of decimals. */
export function columnForm(friend: Friend, numbers: string[], sign: string): N[] {
  const cell = 36;
  const digits = Math.max(...numbers.map(digitCount));
  const right = MIDDLE + ((digits + 1) * cell) / 2;
  const left = right - (digits + 1) * cell;
  // A second factor of two digits gives two partial products, each in a row of its own.
  const partials = sign === '×' && /^[1-9]\.?[1-9]$/.test(numbers[1]!) ? 2 : 0;
  const hasHeads = !partials && numbers.every(number => !number.includes('.'));
  const step = partials || numbers.length > 2 ? 32 : 42;
  const top = hasHeads ? 40 : partials ? 16 : 30;
  const line = top + numbers.length * step + 2;
  const lanes = range(hasHeads ? digits : 0).flatMap(i => [
    rc(right - (i + 1) * cell + 2, 18, cell - 4, line - 23, 8, pale(paintAt(i), 0.85)),
    // A lone 十 above a column reads as a plus sign.
    tx({zh: placeAt(i).name.zh, en: placeAt(i).head.en}, right - (i + 0.5) * cell, 30, 13, C.body),
  ]);
  const below = partials
    ? [
        emptyRow(left + cell, right, line + 6, 24),
        emptyRow(left, right - cell, line + 35, 24),
        ln(`M${left - 12} ${line + 65}H${right + 4}`, C.ink, 3),
        ...resultRow(left - 8, right, line + 71, 28),
      ]
    : resultRow(left, right, line + 8, step - 2);
  return [
    ...desk(friend),
    ...lanes,
    ...numbers.flatMap((number, i) => digitRow(number, right, top + step * (i + 0.5), cell, step * 0.82)),
    tx(sign.replace('-', '−'), left + cell / 2 - 4, line - 2 - step / 2, 32),
    ln(`M${left - (partials ? 12 : 4)} ${line}H${right + 4}`, C.ink, 3),
    ...below,
  ];
}

export function longDivision(friend: Friend, dividend: string, divisor: string): N[] {
  const cell = dividend.includes('.') ? 35 : 29;
  const width = (digitCount(dividend) + digitCount(divisor)) * cell + 24;
  const right = MIDDLE + width / 2 - 3;
  const bracket = right - digitCount(dividend) * cell - 6;
  return [
    ...desk(friend),
    ...resultRow(bracket + 2, right + 4, 44, 40),
    ln(`M${right + 6} 94H${bracket}Q${bracket + 2} 126 ${bracket - 12} 142`, C.ink, 3),
    ...digitRow(dividend, right, 118, cell, 35),
    ...digitRow(divisor, bracket - 12, 118, cell, 35),
  ];
}
