// Sums in columns, worked out digit by digit from the right.
import {C, ln, type N, rc, tx} from '../art/kit';
import {paintAt, pale} from '../questions/makers/arithmetic/drawing';
import {range} from '../questions/makers/shared/lists';
import {counted, part, pop} from './motion';

const RIGHT = 236;

type Row = {
  digits: string;
  /** Digits after the point. */ decimals: number;
  /** Columns left free on the right. */ shift?: number;
};
const rowOf = (written: string): Row => ({
  digits: written.replace('.', ''),
  decimals: written.split('.')[1]?.length ?? 0,
});

type Sheet = {cell: number; size: number};
/** The last `known` digits of a number. */
function drawRow(
  {digits, decimals, shift = 0}: Row,
  y: number,
  {cell, size}: Sheet,
  known = digits.length,
  paint: string = C.ink,
): N[] {
  return [...digits].flatMap((digit, i) => {
    const place = digits.length - 1 - i;
    if (place >= known) return [];
    const x = RIGHT - cell * (place + shift + 0.5);
    return [
      tx(digit, x, y, size, paint),
      ...(decimals && place === decimals && known > place ? [tx('.', x + cell / 2, y, size, paint)] : []),
    ];
  });
}

/** The carry into each column, from the right. In a subtraction, what is borrowed from it. */
function carries(numbers: number[], isAdded: boolean, columns: number) {
  let carry = 0;
  return range(columns).map(place => {
    const digits = numbers.map(number => Math.floor(number / 10 ** place) % 10);
    const before = carry;
    if (isAdded) carry = Math.floor((digits.reduce((sum, digit) => sum + digit, 0) + carry) / 10);
    else carry = digits[0]! - digits[1]! - carry < 0 ? 1 : 0;
    return before;
  });
}

/** Adds numbers with the same number of decimals, or subtracts the second from the first. */
export function adding(written: string[], result: string, isAdded: boolean) {
  const rows = written.map(rowOf);
  // Includes the zeros that the written result leaves out.
  const end = rowOf(Number(result).toFixed(rows[0]!.decimals));
  const columns = Math.max(end.digits.length, ...rows.map(({digits}) => digits.length));
  const carried = carries(
    rows.map(({digits}) => Number(digits)),
    isAdded,
    columns,
  );
  const sheet = {cell: 40, size: 36};
  const step = rows.length > 2 ? 36 : 44;
  const line = 34 + rows.length * step;
  return (at: number): N[] => {
    const known = counted(end.digits.length, part(at, 0.1, 0.95));
    const isWorking = at > 0.08 && known < end.digits.length;
    const left = RIGHT - columns * sheet.cell;
    return [
      ...(isWorking
        ? [rc(RIGHT - (known + 1) * sheet.cell + 1, 4, sheet.cell - 2, 192, 10, pale(paintAt(known), 0.75))]
        : []),
      ...rows.flatMap((row, i) => drawRow(row, 36 + step * (i + 0.5), sheet)),
      tx(isAdded ? '+' : '−', left - 18, line - step / 2, 34),
      ln(`M${left - 34} ${line + 2}H${RIGHT + 6}`, C.ink, 3.5),
      ...carried.flatMap((carry, place) => {
        const x = RIGHT - sheet.cell * (place + 0.5);
        return carry && place <= known && at > 0.1
          ? pop([tx(isAdded ? '1' : '−1', x, 20, 18, C.deepRed)], x, 20, part(at, 0, 0.2))
          : [];
      }),
      ...drawRow(end, line + 26, sheet, known, C.night),
    ];
  };
}

/** A number times one of one or two digits; each digit has a row, and the rows are added. */
export function multiplying(first: string, second: string, result: string) {
  const [upper, lower] = [rowOf(first), rowOf(second)];
  const whole = String(Number(upper.digits) * Number(lower.digits));
  const [tens = 0, ones = 0] = lower.digits.padStart(2, '0').split('').map(Number);
  const partials: Row[] =
    tens && ones
      ? [
          {digits: String(Number(upper.digits) * ones), decimals: 0},
          {digits: String(Number(upper.digits) * tens), decimals: 0, shift: 1},
        ]
      : [];
  const decimals = upper.decimals + lower.decimals;
  // Includes the zeros that the written result leaves out.
  const end = {digits: whole.padStart(decimals + 1, '0'), decimals: result.includes('.') || decimals ? decimals : 0};
  const sheet = partials.length ? {cell: 32, size: 27} : {cell: 40, size: 36};
  const rows = [...partials, end];
  const step = partials.length ? 32 : 46;
  const top = partials.length ? 18 : 36;
  const writing = rows.reduce((sum, {digits}) => sum + digits.length, 0);
  const left = RIGHT - sheet.cell * Math.max(end.digits.length, upper.digits.length, lower.digits.length + 1) - 6;
  return (at: number): N[] => {
    let known = counted(writing, part(at, 0.08, 0.95));
    return [
      ...drawRow(upper, top, sheet),
      ...drawRow(lower, top + step, sheet),
      tx('×', left - 4, top + step, sheet.size),
      ln(`M${left - 18} ${top + step * 1.55}H${RIGHT + 6}`, C.ink, 3.5),
      ...rows.flatMap((row, i) => {
        const own = Math.min(row.digits.length, known);
        known -= own;
        const isEnd = i === rows.length - 1;
        const y = top + step * (2.15 + i + (isEnd && i ? 0.2 : 0));
        const isPointed = isEnd && own === row.digits.length;
        return [
          ...(isEnd && i && own ? [ln(`M${left - 18} ${y - step * 0.56}H${RIGHT + 6}`, C.ink, 3)] : []),
          ...drawRow(isPointed ? row : {...row, decimals: 0}, y, sheet, own, isEnd ? C.night : C.body),
        ];
      }),
    ];
  };
}
