// Number squares of 4 × 4: every row, column and room of 2 × 2 holds 1 to 4 once.
import {C, type N, rc, sh, shade, tx} from '../../../art/kit';
import {thingAt} from '../../groups';
import type {Random} from '../../Random';
import type {Box} from '../../types';
import {bodyAt, someAnimals} from '../counting/animals';
import {meadow, paints, pale, query} from '../counting/props';
import type {Draft, Maker} from '../Maker';
import {byPlacing} from '../shared/answering';
import {anyForm, ramp} from '../shared/forms';
import {coinToss, range} from '../shared/lists';

const DIGITS = [1, 2, 3, 4];
const cells = range(16);
const rowOf = (cell: number) => Math.floor(cell / 4);
const columnOf = (cell: number) => cell % 4;
const roomOf = (cell: number) => 2 * Math.floor(rowOf(cell) / 2) + Math.floor(columnOf(cell) / 2);
const peers = cells.map(cell =>
  cells.filter(other => other !== cell && [rowOf, columnOf, roomOf].some(part => part(other) === part(cell))),
);

/** Every solved square comes from one of these two by swapping digits, rows and columns, or by mirroring. */
const solvedSquares = ['0123230110323210', '0123230112303012'];

function solved(random: Random): number[] {
  const [square, digits] = [random.pick(solvedSquares), random.shuffled(DIGITS)];
  const order = () => random.shuffled([0, 2]).flatMap(first => random.shuffled([first, first + 1]));
  const [rows, columns, mirrored] = [order(), order(), coinToss(random)];
  return cells.map(cell => {
    const [row, column] = [rows[rowOf(cell)]!, columns[columnOf(cell)]!];
    return digits[Number(square[mirrored ? 4 * column + row : 4 * row + column])]!;
  });
}

/**
 * Up to `count` cells to leave empty. Each is emptied only while its peers show the three other digits, so the square
 * can be filled in again from the last gap to the first, and in one way only.
 */
function someGaps(random: Random, square: number[], count: number): number[] {
  const gaps: number[] = [];
  for (const cell of random.shuffled(cells)) {
    const seen = new Set(peers[cell]!.filter(peer => !gaps.includes(peer)).map(peer => square[peer]));
    if (gaps.length < count && seen.size === 3) gaps.push(cell);
  }
  return gaps;
}

const boxOf = (cell: number): Box => {
  const offset = (place: number) => 39 * place + (place > 1 ? 4 : 0);
  return {x: 81 + offset(columnOf(cell)), y: 33 + offset(rowOf(cell)), w: 37, h: 37};
};

function house(random: Random, square: number[], gaps: number[]): N[] {
  const paint = random.pick(paints);
  const [owner] = someAnimals(random, 1);
  const x = random.pick([38, 282]);
  return [
    ...meadow(random, 168),
    rc(75, 26, 170, 171, 7, paint),
    sh('M64 25L100 5H220L256 25Z', shade(paint), {s: shade(paint), w: 5}),
    ...cells.flatMap(cell => {
      const {x: left, y, w, h} = boxOf(cell);
      const pane = rc(left, y, w, h, 5, roomOf(cell) % 3 ? C.white : pale(paint, 0.82));
      return gaps.includes(cell) ? [pane] : [pane, tx(square[cell]!, left + w / 2, y + h / 2, 26)];
    }),
    bodyAt(owner!, x, 130, 50),
    thingAt(owner!.draw, x, 130, 50),
  ];
}

const tiles = DIGITS.map(digit => ({value: String(digit)}));

function whichDigit(random: Random): Draft {
  const square = solved(random);
  const gaps = someGaps(random, square, random.whole(3, 9));
  const asked = gaps.at(-1)!;
  const {x, y, w, h} = boxOf(asked);
  return {
    ask: {zh: '行、列、宫里都有1到4，问号是几？', en: 'Each row, column and room has 1 to 4. Which number is “?”'},
    text: '',
    show: [...house(random, square, gaps), ...query(x + w / 2, y + h / 2 - 1, 15)],
    by: 'choice',
    answer: String(square[asked]),
    options: tiles,
    size: ramp(gaps.length, 3, 9),
  };
}

function fillIn(random: Random): Draft {
  const square = solved(random);
  const gaps = someGaps(random, square, random.whole(2, 7)).toSorted((a, b) => a - b);
  const targets = gaps.map(cell => {
    const [row, column] = [rowOf(cell) + 1, columnOf(cell) + 1];
    return {...boxOf(cell), label: {zh: `第${row}行第${column}列`, en: `row ${row}, column ${column}`}};
  });
  return {
    ask: {zh: '填一填，让每行、每列、每宫都有1到4', en: 'Put 1 to 4 in each row, column and room.'},
    show: house(random, square, gaps),
    ...byPlacing(
      tiles,
      targets,
      gaps.map(cell => [String(square[cell])]),
      'many',
    ),
    size: ramp(gaps.length, 2, 7),
  };
}

export const grid: Maker = random =>
  anyForm(random, [
    [2, () => fillIn(random)],
    [1, () => whichDigit(random)],
  ]);
