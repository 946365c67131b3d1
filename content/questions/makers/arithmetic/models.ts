// Bar models, and hints for the sums that have a short cut.
import {C, ln, type N, rc, tx} from '../../../art/kit';
import {total} from '../shared/lists';
import {brace, type Friend, pale, sheet, standing, tile, type Words} from './drawing';

type Segment = {words: Words; paint: string; share?: number};

/** A bar of labelled parts under a bracket that names the whole. */
export function barModel(parts: Segment[], whole: Words): N[] {
  const shares = parts.map(({share = 1}) => share);
  const unit = 292 / total(shares);
  return [
    ...brace(16, 304, 82, whole, -1),
    ...parts.flatMap(({words, paint, share = 1}, i) => {
      const middle = 14 + unit * (total(shares.slice(0, i)) + share / 2);
      return tile(words, middle, 124, unit * share - 3, 66, paint, Math.min(28, (unit * share) / 2.2));
    }),
  ];
}

/** Three numbers; the outer two, which make a round number, are joined. */
export function partners(numbers: string[], sign: string): N[] {
  return [
    ln('M56 106Q56 56 110 56H210Q264 56 264 106', C.orange, 4),
    ...tile(`${numbers[0]}${sign}${numbers[2]}`, 160, 56, 112, 40, C.yellow),
    ...numbers.flatMap((number, i) => tile(number, 56 + 104 * i, 134, 72, 58, i === 1 ? C.sky : C.orange, 30)),
    tx(sign, 108, 132, 28),
    tx(sign, 212, 132, 28),
  ];
}

/** Two products with a common factor, as two rectangles of one height. */
export function joinedAreas(first: number, second: number, common: number): N[] {
  const width = Math.round(236 * Math.min(Math.max(first / (first + second), 0.3), 0.74));
  const area = (x: number, w: number, factor: number, paint: string) => [
    rc(x, 52, w - 2, 122, 8, pale(paint), {s: paint, line: 2}),
    tx(factor, x + w / 2, 34, 22),
    tx(`${factor}×${common}`, x + w / 2 - 1, 113, 19),
  ];
  return [
    tx(common, 38, 113, 22),
    ...area(64, width, first, C.sky),
    ...area(66 + width, 236 - width, second, C.orange),
  ];
}

/** A friend says the hint. */
export const saying = (friend: Friend, words: Words, size = 30): N[] => [
  standing(friend, 56, 184, 134),
  ln('M128 104L112 116L134 114', C.white, 12),
  sheet({x: 116, y: 46, w: 192, h: 80}, 26),
  tx(words, 212, 86, size),
];
