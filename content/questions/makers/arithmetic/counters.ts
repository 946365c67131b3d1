// Pictures of sums that a child can count: things, ten-frames, rods of ten and plates.
import {C, el, g, ln, type N, rc, shade, tx} from '../../../art/kit';
import {columns, inset, thingAt} from '../../groups';
import type {Random} from '../../Random';
import {things} from '../../things';
import type {Box} from '../../types';
import {pickTwo, range, repeat} from '../shared/lists';
import {arrow, bag, brace, cellsIn, crossed, dot, heap, PAINTS, pale, sheet, tile} from './drawing';

export const counters = PAINTS.map((paint): N[] => [
  el(0, 1.5, 16, 16, shade(paint)),
  el(0, -0.5, 16, 15.5, paint),
  el(-6, -7, 4, 3, C.white, {o: 0.5}),
]);
/** Two kinds of pieces for the parts of a sum: counters, or things. */
export const somePieces = (random: Random) =>
  pickTwo(random, random.part() < 0.5 ? counters : things.map(({draw}) => draw));

export const crossLast = (pieces: N[][], count: number, further = 0) =>
  pieces.map((piece, i) => (i < pieces.length - count - further ? piece : crossed(piece, i < pieces.length - count)));

export function tenFrame(pieces: N[][], x: number, y: number, cell: number): N[] {
  const lines = range(4, 1).map(i => `M${x + i * cell} ${y}V${y + 2 * cell}`);
  return [
    rc(x, y, 5 * cell, 2 * cell, 8, C.white, {s: C.cloudEdge, line: 2.5}),
    ln(`${lines.join('')}M${x} ${y + cell}H${x + 5 * cell}`, C.cloudEdge, 2),
    ...pieces.map((piece, i) =>
      thingAt(piece, x + cell * ((i % 5) + 0.5), y + cell * (i < 5 ? 0.5 : 1.5), cell * 0.84),
    ),
  ];
}

export const oneFrame = (pieces: N[][]) => tenFrame(pieces, 20, 44, 56);
export const twoFrames = (pieces: N[][]) => [
  ...tenFrame(pieces.slice(0, 10), 60, 14, 40),
  ...tenFrame(pieces.slice(10), 60, 106, 40),
];

const inner: Box = {x: 12, y: 16, w: 296, h: 168};
export const oneGroup = (pieces: N[][], box = inner) => [sheet(box), ...heap(pieces, inset(box, 8))];

/** Groups side by side with a sign between them, their pieces all of one size. */
export function sideBySide(groups: N[][][], between: string, area = inner, gap = 28): N[] {
  const boxes = columns(area, groups.length, gap);
  const {side} = cellsIn(inset(boxes[0]!, 5), Math.max(...groups.map(group => group.length)), 64);
  return boxes.flatMap((box, i) => [
    sheet(box),
    ...heap(groups[i]!, inset(box, 5), side),
    ...(i && between ? [tx(between, box.x - gap / 2, box.y + box.h / 2, 30, C.body)] : []),
  ]);
}

/** One part lies open, the other is in a bag; the bracket shows how many there are in all. */
export function hiddenPart(open: N[][], whole: number, isBagFirst: boolean): N[] {
  const box = {x: isBagFirst ? 122 : 14, y: 14, w: 184, h: 124};
  return [
    ...oneGroup(open, box),
    thingAt(bag('?', C.orange), isBagFirst ? 64 : 256, 82, 96),
    ...brace(16, 304, 146, whole),
  ];
}

/** What was taken away and what is left, under one bracket. */
export const wholeUnknown = (pieces: N[][]) => [
  ...oneGroup(pieces, {x: 14, y: 14, w: 292, h: 124}),
  ...brace(16, 304, 146, '?'),
];

const bond = (whole: number, first: number, second: number | '?'): N[] => [
  ln('M237 126L262 66L287 126', C.mute, 2.5),
  ...tile(whole, 262, 66, 46, 42, C.orange),
  ...tile(first, 237, 130, 42, 42, C.lilac),
  ...tile(second, 287, 130, 42, 42, C.green),
];
const CELL = 37;
const framesBeside = (upper: N[][], lower: N[][]) => [
  ...tenFrame(upper, 14, 12, CELL),
  ...tenFrame(lower, 14, 114, CELL),
];

/** The ringed pieces of the second number move up and fill the first frame. */
export function makeTen(first: number, second: number, piece: N[], other: N[]): N[] {
  const needed = 10 - first;
  const left = 14 + CELL * (Math.min(second, 5) - needed);
  return [
    ...framesBeside(
      [...repeat(first, piece), ...repeat(needed, [dot(0, 0, 14, pale(C.lilac, 0.8))])],
      repeat(second, other),
    ),
    rc(left, 114, CELL * needed, CELL, 14, 'none', {s: C.violet, line: 3}),
    arrow(left + (CELL * needed) / 2, 113, 14 + CELL * (5 - needed / 2), 82),
    ...bond(second, needed, second - needed),
  ];
}

/** Everything is taken from the full frame; the ones stay as they are. When all ten go, the ones are the answer. */
export const breakTen = (whole: number, taken: number, piece: N[]) => [
  ...framesBeside(crossLast(repeat(10, piece), taken), repeat(whole - 10, piece)),
  ...bond(whole, 10, taken === 10 ? '?' : whole - 10),
];

/** A rod of ten cubes, standing in a box of 40 × 40 units. */
export const rod = (paint: string): N[] => [
  rc(-2.1, -20, 4.2, 40, 1, shade(paint)),
  rc(-2.1, -20, 3.5, 40, 1, paint),
  ln(
    range(9, 1).reduce((path, i) => `${path}M-2 ${4 * i - 20}H2`, ''),
    C.white,
    0.45,
  ),
];
export const cube = (paint: string): N[] => [rc(-15, -13, 30, 30, 6, shade(paint)), rc(-15, -16, 30, 28, 6, paint)];

/** Whole tens as rods: those that are added in another colour, those that are taken away struck through. */
export function rodsOfTens(kept: number, changed: number, isAdded: boolean): N[] {
  const left = 160 - ((kept + changed - 1) * 29 + 22) / 2;
  const start = left + kept * 29 + 22;
  const second = range(changed).map(i => thingAt(rod(isAdded ? C.orange : C.sky), start + i * 29, 100, 144));
  return [
    ...range(kept).map(i => thingAt(rod(C.sky), left + i * 29, 100, 144)),
    ...(isAdded
      ? second
      : [g(0, 0, second, {o: 0.4}), ln(`M${start - 14} 150L${start + changed * 29 - 15} 50`, C.ink, 4)]),
  ];
}

/** Equal groups on plates, and loose pieces after them. */
export function plates(groups: N[][][], loose: N[][] = []): N[] {
  const {side, at} = cellsIn({x: 8, y: 10, w: 304, h: 180}, groups.length + (loose.length ? 1 : 0), 120);
  const boxAt = (i: number) => inset({x: at(i).x - side / 2, y: at(i).y - side / 2, w: side, h: side}, side / 20);
  const piece = cellsIn(inset(boxAt(0), 3), Math.max(groups[0]!.length, loose.length)).side;
  return [
    ...groups.flatMap((group, i) => {
      const {x, y, w, h} = boxAt(i);
      return [rc(x, y, w, h, 12, C.white, {s: C.cloudEdge, line: 2}), ...heap(group, inset(boxAt(i), 3), piece)];
    }),
    ...heap(loose, inset(boxAt(groups.length), 3), piece),
  ];
}

export function inRows(piece: N[], rows: number, across: number): N[] {
  const cell = Math.min(46, 288 / across, 180 / rows);
  const [left, top] = [160 - (cell * across) / 2, 100 - (cell * rows) / 2];
  return range(rows).flatMap(row => [
    rc(left - 6, top + row * cell + 1, cell * across + 12, cell - 2, cell / 2 - 1, C.white),
    ...range(across).map(i => thingAt(piece, left + cell * (i + 0.5), top + cell * (row + 0.5), cell * 0.82)),
  ]);
}
