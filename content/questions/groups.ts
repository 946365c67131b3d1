import {g, type N, rc, round} from '../art/kit';
import type {Thing} from './things';
import type {Box} from './types';

/** The boxes of a question's picture and of a card. */
export const wholePicture: Box = {x: 0, y: 0, w: 320, h: 200};
export const card: Box = {x: 0, y: 0, w: 100, h: 100};

const mats = ['#e8f5ff', '#fff5d9', '#e9fbf1', '#fdeef2', '#f0edff'];
/** A plain background, so that the things on it are seen as one group. */
export const mat = ({x, y, w, h}: Box, tone = 0): N => rc(x, y, w, h, 16, mats[tone % mats.length]!);

export const inset = ({x, y, w, h}: Box, by: number): Box => ({x: x + by, y: y + by, w: w - 2 * by, h: h - 2 * by});
/** Side by side, `gap` apart. */
export const columns = ({x, y, w, h}: Box, count: number, gap = 12): Box[] => {
  const width = (w - gap * (count - 1)) / count;
  return Array.from({length: count}, (_, i) => ({x: x + i * (width + gap), y, w: width, h}));
};

type Place = [x: number, y: number];

const isNarrow = ({w, h}: Box) => w < 1.2 * h;
/** Rows of five, the way ten-frames teach to see a number; a card is too narrow for them. */
const rowLength = (counts: number[], box: Box) => (isNarrow(box) ? (Math.max(...counts) > 4 ? 3 : 2) : 5);
const inRows = (count: number, across: number): Place[] =>
  Array.from({length: count}, (_, i) => [i % across, Math.floor(i / across)]);

/** The spots of one to six, as on a dice. */
const faces = [
  '0,0',
  '0,0 1,1',
  '0,0 0.8,0.8 1.6,1.6',
  '0,0 1.4,0 0,1.4 1.4,1.4',
  '0,0 1.6,0 0.8,0.8 0,1.6 1.6,1.6',
  '0,0 1.4,0 0,1 1.4,1 0,2 1.4,2',
].map(face => face.split(' ').map(spot => spot.split(',').map(Number) as Place));
/** Above six, a face of five and one of the rest beside it. */
const likeDice = (count: number): Place[] =>
  count <= 6 ? faces[count - 1]! : [...faces[4]!, ...faces[count - 6]!.map(([x, y]): Place => [x + 3.4, y])];

type Arrangement = 'rows' | 'dice';

/**
 * One group for each count, each in the middle of a box like this one. The things have the same size in all groups, as
 * large as the fullest one allows, so that a child has to compare the numbers.
 */
export function groups({draw}: Thing, counts: number[], box: Box, arrangement: Arrangement = 'rows'): N[][] {
  const most = isNarrow(box) ? 6 : 10;
  const asDice = arrangement === 'dice' && counts.every(count => count <= most);
  const across = rowLength(counts, box);
  const laid = counts.map(count => {
    const places = asDice ? likeDice(count) : inRows(count, across);
    return {
      places,
      wide: Math.max(...places.map(([x]) => x)) + 1,
      high: Math.max(...places.map(([, y]) => y)) + 1,
    };
  });
  const cell = Math.min(76, ...laid.map(({wide, high}) => Math.min(box.w / wide, box.h / high)));
  return laid.map(({places, wide, high}) => {
    const left = box.x + (box.w - cell * wide) / 2;
    const top = box.y + (box.h - cell * high) / 2;
    return places.map(([x, y]) => thingAt(draw, left + cell * (x + 0.5), top + cell * (y + 0.5), cell * 0.86));
  });
}

/** A drawing of 40 × 40 units, scaled to `size`, its middle at (x, y). */
export const thingAt = (draw: N[], x: number, y: number, size = 40): N =>
  g(0, 0, draw, {x0: round(x), y0: round(y), sc: round(size / 40)});

/** One drawing in the middle of a box, as large as the box allows. */
export const thingIn = (draw: N[], {x, y, w, h}: Box, part = 0.86): N =>
  thingAt(draw, x + w / 2, y + h / 2, Math.min(w, h) * part);
/** A square around (x, y). */
export const squareAt = (x: number, y: number, side: number): Box => ({
  x: x - side / 2,
  y: y - side / 2,
  w: side,
  h: side,
});
/** The middles of `count` places in a row around `middle`, `step` apart. */
export const spaced = (count: number, step: number, middle = 160): number[] =>
  Array.from({length: count}, (_, i) => round(middle + (i - (count - 1) / 2) * step));

/** `count` things in centred rows that make them as large as the box allows, up to `largest`. */
export function packed(draw: N[], count: number, {x, y, w, h}: Box, largest = 44): N[] {
  const cellWith = (rows: number) => Math.min(largest, w / Math.ceil(count / rows), h / rows);
  const rows = [2, 3].reduce((best, more) => (cellWith(more) > cellWith(best) ? more : best), 1);
  const [cell, across] = [cellWith(rows), Math.ceil(count / rows)];
  return spaced(rows, cell, y + h / 2).flatMap((middle, row) =>
    spaced(Math.min(across, count - row * across), cell, x + w / 2).map(at => thingAt(draw, at, middle, cell * 0.94)),
  );
}
