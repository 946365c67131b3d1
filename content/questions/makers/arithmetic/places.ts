import {C, type N, rc, tx} from '../../../art/kit';
import type {Box} from '../../types';
import {range} from '../shared/lists';
import {paintAt, pale} from './drawing';

const places = [
  ['个', 'O', 'ones'],
  ['十', 'T', 'tens'],
  ['百', 'H', 'hundreds'],
  ['千', 'Th', 'thousands'],
  ['万', 'TTh', 'ten thousands'],
  ['十万', 'HTh', 'hundred thousands'],
  ['百万', 'M', 'millions'],
  ['千万', 'TM', 'ten millions'],
] as const;

/** The place that is worth 10 ** `power`: the head of its column, and its name. */
export function placeAt(power: number) {
  const [zh, head, name] = places[power]!;
  return {head: {zh, en: head}, name: {zh: `${zh}位`, en: name}};
}

/** English groups long numbers by thousands. */
export const grouped = (number: number) => ({zh: String(number), en: String(number).replace(/\B(?=(\d{3})+$)/g, ',')});

/** A place-value table with empty cells, highest place first. */
export function placeTable(count: number, top: number): {nodes: N[]; cells: Box[]} {
  const width = Math.min(62, 304 / count);
  const cells = range(count).map(i => ({x: 160 + width * (i - count / 2) + 2, y: top + 32, w: width - 4, h: 54}));
  const nodes = cells.flatMap(({x, y, w, h}, i) => [
    rc(x - 1, top, w + 2, h + 34, 9, pale(paintAt(count - 1 - i))),
    rc(x + 1, y, w - 2, h, 7, C.white),
    tx(placeAt(count - 1 - i).head, x + w / 2, top + 16, count > 5 ? 14 : 18),
  ]);
  return {nodes, cells};
}

export function numberInTable(number: number, top: number): N[] {
  const digits = [...String(number)];
  const {nodes, cells} = placeTable(digits.length, top);
  return [...nodes, ...cells.map(({x, y, w, h}, i) => tx(digits[i]!, x + w / 2, y + h / 2, 32))];
}
