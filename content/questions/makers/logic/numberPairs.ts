// Places in a grid, named by column and row. Columns count from the left, rows from the bottom.
import {C, type N, rc, tx} from '../../../art/kit';
import {thingIn} from '../../groups';
import type {Random} from '../../Random';
import type {Box, Option} from '../../types';
import {someAnimals} from '../counting/animals';
import type {Draft} from '../Maker';
import {byCard, byPlacingOne} from '../shared/answering';
import {anyForm} from '../shared/forms';
import {range} from '../shared/lists';
import {optionOf} from '../shared/options';
import {ground} from '../shared/pictures';

type Pair = [column: number, row: number];

const [COLUMNS, ROWS] = [6, 4];
const cellAt = ([column, row]: Pair): Box => ({x: 43 * column - 6, y: 175 - 39 * row, w: 41, h: 37});
const allPairs = range(COLUMNS * ROWS).map((i): Pair => [(i % COLUMNS) + 1, Math.floor(i / COLUMNS) + 1]);
const isInGrid = ([column, row]: Pair) => column >= 1 && column <= COLUMNS && row >= 1 && row <= ROWS;
const written = ([column, row]: Pair) => `(${column},\u00a0${row})`;
const cardOf = (pair: Pair): Option => ({value: pair.join('-'), label: {zh: written(pair), en: written(pair)}});

const chart: N[] = [
  rc(34, 16, 262, 160, 9, C.cloudEdge),
  ...allPairs.map(cellAt).map(({x, y, w, h}) => rc(x, y, w, h, 6, C.white)),
  ...range(COLUMNS, 1).map(column => tx(column, cellAt([column, 1]).x + 20, 186, 16)),
  ...range(ROWS, 1).map(row => tx(row, 19, cellAt([1, row]).y + 18, 16)),
  tx({zh: '行', en: 'row'}, 19, 11, 13, C.mute),
  tx({zh: '列', en: 'col.'}, 301, 186, 13, C.mute),
];

/** The pair itself, then likely mistakes: swapped numbers, rows counted from the top, a neighbour. */
function withMistakes(random: Random, pair: Pair, count: number): Pair[] {
  const [column, row] = pair;
  const likely: Pair[] = [pair, [row, column], [column, ROWS + 1 - row]];
  const beside = [-1, 1].flatMap((step): Pair[] => [
    [column + step, row],
    [column, row + step],
  ]);
  const fitting = [...likely, ...random.shuffled(beside)].filter(isInGrid);
  return [...new Map(fitting.map(one => [one.join(), one])).values()].slice(0, count);
}

function seated(random: Random, pairs: Pair[]) {
  const sitting = someAnimals(random, pairs.length);
  return {
    sitting,
    show: [ground(random), ...chart, ...sitting.map(({draw}, i) => thingIn(draw, cellAt(pairs[i]!), 0.96))],
  };
}

function whereIs(random: Random): Draft {
  const pairs = random.shuffled(allPairs).slice(0, 4);
  const {sitting, show} = seated(random, pairs);
  const {one} = sitting[0]!;
  return {
    ask: {zh: `${one.zh}的位置用数对怎样表示？`, en: `Which pair (column, row) shows where the ${one.en} is?`},
    show,
    ...byCard(random, withMistakes(random, pairs[0]!, 3).map(cardOf)),
    size: 0.3,
  };
}

function whoIsAt(random: Random): Draft {
  const pairs = withMistakes(random, random.pick(allPairs), 3);
  const {sitting, show} = seated(random, pairs);
  return {
    ask: {zh: `谁在${written(pairs[0]!)}的位置？`, en: `Who is at ${written(pairs[0]!)}?`},
    show,
    ...byCard(random, sitting.map(optionOf)),
    size: 0.3,
  };
}

const moves = [
  {zh: '右', en: 'right', across: 1, up: 0},
  {zh: '左', en: 'left', across: -1, up: 0},
  {zh: '上', en: 'up', across: 0, up: 1},
  {zh: '下', en: 'down', across: 0, up: -1},
];

function afterMoving(random: Random): Draft {
  const {zh, en, across, up} = random.pick(moves);
  const steps = random.whole(2, 3);
  const moved = ([column, row]: Pair): Pair => [column + across * steps, row + up * steps];
  const from = random.pick(allPairs.filter(pair => isInGrid(moved(pair))));
  const {sitting, show} = seated(random, [from]);
  const {one} = sitting[0]!;
  return {
    ask: {
      zh: `${one.zh}向${zh}走${steps}格，会到哪里？`,
      en: `The ${one.en} moves ${steps} squares ${en}. Where is it now?`,
    },
    show,
    ...byCard(random, withMistakes(random, moved(from), 3).map(cardOf)),
    size: 0.9,
  };
}

function putAt(random: Random): Draft {
  const pair = random.pick(allPairs);
  const [animal] = someAnimals(random, 1);
  const targets = allPairs.map(([column, row]) => ({
    ...cellAt([column, row]),
    label: {zh: `第${column}列第${row}行`, en: `column ${column}, row ${row}`},
  }));
  return {
    ask: {zh: `把${animal!.one.zh}放到${written(pair)}的位置`, en: `Put the ${animal!.one.en} at ${written(pair)}.`},
    show: [ground(random), ...chart],
    ...byPlacingOne(optionOf(animal!), targets, allPairs.indexOf(pair)),
    size: 0.45,
  };
}

export const numberPairs = (random: Random): Draft =>
  anyForm(random, [
    [3, () => whereIs(random)],
    [2, () => whoIsAt(random)],
    [2, () => afterMoving(random)],
    [3, () => putAt(random)],
  ]);
