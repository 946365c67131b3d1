/*
 * Asks for numbers by their place in the chart from 1 to 100, where a step to the right adds 1 and
 * a step down adds 10. One form shows the whole chart with one number hidden; the others show a
 * piece that `cutOut` takes from it, its cells drawn as filled, blank or asked. `mistakes`
 * supplies the neighbouring numbers that serve as wrong answers or as the spare tile.
 */
import {C, type N, rc, tx} from '../../../art/kit';
import {mat, thingAt, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import type {Box} from '../../types';
import type {Draft} from '../Maker';
import {byKeys, byPlacingNumbers} from '../shared/answering';
import {anyForm, ramp} from '../shared/forms';
import {range} from '../shared/lists';
import {ground} from '../shared/pictures';
import {numbered} from '../shared/words';
import {animals} from './animals';
import {paints, pale, query, slab, whiteSlab} from './props';

/** What a child gets by going the wrong way in the chart. */
const mistakes = (number: number) =>
  [-10, -1, 1, 10].map(step => number + step).filter(other => other >= 1 && other <= 100);

function wholeChart(random: Random): Draft {
  const animal = random.pick(animals);
  // The first and last rows are left out, so the hidden number lies from 11 to 90 and has a number
  // above and below it.
  const [row, column] = [random.whole(1, 8), random.whole(0, 9)];
  const hidden = 10 * row + column + 1;
  // Taking 1 off first keeps the tens at the end of their row: 40 becomes 39, which is row 3,
  // column 9, and not the start of row 4.
  const at = (number: number) => ({x: 22 + 30.6 * ((number - 1) % 10), y: 13.5 + 19.2 * Math.floor((number - 1) / 10)});
  const {x, y} = at(hidden);
  return {
    ask: {zh: `${animal.one.zh}挡住了哪个数？`, en: `Which number is the ${animal.one.en} hiding?`},
    show: [
      mat(wholePicture, random.whole(0, 4)),
      ...range(5).map(i => rc(6, 23.1 + 38.4 * i, 308, 19.2, 9, C.white)),
      ...range(100, 1).flatMap(number => (number === hidden ? [] : [tx(number, at(number).x, at(number).y, 13)])),
      rc(x - 16, y - 12, 32, 24, 8, C.yellow),
      thingAt(animal.draw, x, y - 0.5, 25),
    ],
    ...byKeys(random, hidden, mistakes(hidden), {most: 100}),
    size: 0.2,
  };
}

type Cell = Box & {number: number};

/** Three rows of `across` cells, cut out of the chart. */
function cutOut(random: Random, across: number): Cell[] {
  // The piece must not run over the edge of the chart. With 5 across, the first column is 6 at
  // most, so the row ends at 10 or before; the greatest start, 76, puts 100 in the last cell.
  const first = 10 * random.whole(0, 7) + random.whole(1, 11 - across);
  return range(3 * across).map(i => {
    const [row, column] = [Math.floor(i / across), i % across];
    return {number: first + 10 * row + column, x: 162 + 60 * (column - across / 2), y: 11 + 60 * row, w: 56, h: 54};
  });
}
const blank = (cell: Cell) => whiteSlab(cell);
const filled = (cell: Cell, paint: string): N[] => [
  ...slab(cell, pale(paint, 0.6), 10, pale(paint, 0.25)),
  tx(cell.number, cell.x + cell.w / 2, cell.y + cell.h / 2, 26),
];
const asked = (cell: Cell) => [...blank(cell), ...query(cell.x + cell.w / 2, cell.y + cell.h / 2 - 1, 19)];

/** Pieces of a square of 3 × 3 cells, by their indexes. All hold the middle one. */
const pieces = [
  [1, 3, 4, 5, 7],
  [0, 1, 4, 7, 8],
  [1, 2, 4, 6, 7],
  [0, 3, 4, 5, 8],
  [0, 1, 2, 4, 7],
  [1, 4, 6, 7, 8],
];

function fromOneNumber(random: Random): Draft {
  const cells = cutOut(random, 3);
  const piece = random.pick(pieces);
  const gap = random.pick(piece.filter(i => i !== 4));
  const paint = random.pick(paints);
  // Only the middle cell shows its number, and the child works out from there: with 45 in the
  // middle, index 1 is 35 and index 8 is 56.
  const face = (i: number) => (i === 4 ? filled(cells[i]!, paint) : (i === gap ? asked : blank)(cells[i]!));
  return {
    ask: {zh: '这是百数表的一块，问号处是几？', en: 'A piece of the hundred chart. Find the marked number.'},
    show: [ground(random), ...piece.flatMap(face)],
    ...byKeys(random, cells[gap]!.number, mistakes(cells[gap]!.number), {most: 100}),
    // A corner takes a step along the row and one along the column.
    size: gap % 2 ? 0.6 : 1,
  };
}

/** A cut-out of five columns in which `gaps` cells and a few more are empty. */
function withHoles(random: Random, gaps: number) {
  const cells = cutOut(random, 5);
  // The first `gaps` cells are asked for; up to five more are empty only to take away help, and
  // their count alone sets the hardness. `includes` compares by identity, so `empty` has to hold
  // the very objects in `cells`.
  const empty = random.shuffled(cells).slice(0, gaps + random.whole(0, 5));
  const paint = random.pick(paints);
  return {
    holes: empty.slice(0, gaps).toSorted((a, b) => a.number - b.number),
    show: [ground(random), ...cells.flatMap(cell => (empty.includes(cell) ? blank(cell) : filled(cell, paint)))],
    unasked: empty.slice(gaps).map(({number}) => number),
    size: ramp(empty.length - gaps, 0, 5),
  };
}

function whichIsMissing(random: Random): Draft {
  // The hole is already drawn as a blank cell in `show`; the question mark is added after it.
  const {holes, show, size} = withHoles(random, 1);
  return {
    ask: {zh: '百数表里，问号处是几？', en: 'Find the marked number in the hundred chart.'},
    show: [...show, ...asked(holes[0]!)],
    ...byKeys(random, holes[0]!.number, mistakes(holes[0]!.number), {most: 100}),
    size,
  };
}

function mend(random: Random): Draft {
  const {holes, unasked, show, size} = withHoles(random, 3);
  const numbers = holes.map(({number}) => number);
  // The spare tile must not belong in an empty cell that takes no tile.
  const spares = numbers.flatMap(mistakes).filter(number => !unasked.includes(number));
  // Holes come sorted by number, so the names gap 1 to gap 3 follow reading order, as do `numbers`
  // and the solution. The cell's `number` is not passed on to the target.
  const targets = holes.map(({x, y, w, h}, i) => ({x, y, w, h, label: numbered('空格', 'gap', i)}));
  return {
    ask: {zh: '把数字放回百数表', en: 'Put the numbers back in the hundred chart.'},
    show,
    ...byPlacingNumbers(random, targets, numbers, spares),
    size,
  };
}

export const hundredChart = (random: Random): Draft =>
  anyForm(random, [
    [1, () => wholeChart(random)],
    [3, () => whichIsMissing(random)],
    [3, () => fromOneNumber(random)],
    [3, () => mend(random)],
  ]);
