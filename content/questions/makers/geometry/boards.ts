// Boards with their pictures: tiles under figures, a row to put in order, boxes to sort into.
import {C, type N, rc, shade, tx} from '../../../art/kit';
import {columns, mat, thingAt, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import type {Box, ByLanguage} from '../../types';
import {byPlacingPieces, type Piece} from '../shared/answering';
import {some} from '../shared/lists';
import {tiles, wrongNumbers} from '../shared/options';
import {ground} from '../shared/pictures';
import {nthPlace} from '../shared/words';
import {arrow, tint} from './plane';

/** White ground under a target. */
export const slot = ({x, y, w, h}: Box): N => rc(x, y, w, h, 8, C.white);

/** Pictures side by side, each above a target. Returns the targets and what lies beneath them. */
export function captioned(random: Random, count: number, draw: (box: Box, i: number) => N[], width = 56) {
  const tone = random.whole(0, 4);
  const boxes = columns(wholePicture, count, 8);
  const targets = boxes.map(({x, w}, i) => ({x: x + (w - width) / 2, y: 150, w: width, h: 44, label: nthPlace(i)}));
  const show = boxes.flatMap((box, i) => [mat(box, tone + i), ...draw({...box, h: 148}, i), slot(targets[i]!)]);
  return {show, targets};
}

/** Each of the pictures gets the tile with its number; the numbers must differ. */
export function withNumberTiles(
  random: Random,
  numbers: number[],
  mistakes: number[],
  draw: (box: Box, i: number) => N[],
) {
  const {show, targets} = captioned(random, numbers.length, draw);
  const solution = numbers.map(number => tiles([number]));
  const wrong = wrongNumbers(random, numbers[0]!, mistakes).filter(number => !numbers.includes(number));
  return {show, ...byPlacingPieces(random, targets, solution, tiles(wrong).slice(0, 2))};
}

/** Three pieces go into a row, in the order given; words name its two ends. */
export function ordered(random: Random, pieces: Piece[], first: ByLanguage, last: ByLanguage) {
  const targets = pieces.map((_, i) => ({x: 14 + 100 * i, y: 36, w: 92, h: 92, label: nthPlace(i)}));
  const ends = [tx(first, 60, 158, 16), arrow([208, 158], 0, 96), tx(last, 260, 158, 16)];
  const solution = pieces.map(piece => [piece]);
  return {show: [ground(random), ...targets.map(slot), ...ends], ...byPlacingPieces(random, targets, solution)};
}

/** `sign` is a drawing of 40 × 40 units that stands in for the label, for children who don't read yet. */
type Bin = {label: ByLanguage; sign?: N[]; pieces: Piece[]};

/** One to three boxes. All hold the same number of pieces, so that it gives no hint to the answer. */
export function sorted(random: Random, bins: Bin[], spare: Piece[] = []) {
  const colours = some(random, [C.sky, C.green, C.amber, C.lilac], bins.length);
  const boxes = columns(bins.length > 1 ? wholePicture : {x: 50, y: 0, w: 220, h: 200}, bins.length, 8);
  const targets = boxes.map(({x, w}, i) => ({x: x + 7, y: 54, w: w - 14, h: 134, holds: 4, label: bins[i]!.label}));
  const show = boxes.flatMap(({x, w}, i) => {
    const {label, sign} = bins[i]!;
    return [
      rc(x, 6, w, 194, 16, shade(tint(colours[i]!), 0.14)),
      rc(x, 0, w, 195, 16, tint(colours[i]!)),
      sign ? thingAt(sign, x + w / 2, 27, 42) : tx(label, x + w / 2, 27, 18),
      slot(targets[i]!),
    ];
  });
  const solution = bins.map(({pieces}) => pieces);
  return {show, ...byPlacingPieces(random, targets, solution, spare)};
}
