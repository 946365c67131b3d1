// Equal groups: rows that are counted on, things that are dealt out, and parts of a whole.
import {C, el, g, type N, rc, round, tx} from '../art/kit';
import {friends, head} from '../art/cast';
import {spaced, thingAt} from '../questions/groups';
import {cellsIn, PAINTS, pale} from '../questions/makers/arithmetic/drawing';
import {type FigureKind, largeFigure, type Piece} from '../questions/makers/arithmetic/figures';
import {range} from '../questions/makers/shared/lists';
import {between, counted, part, pop} from './motion';

/** Rows appear one by one; beside each is the total so far. */
export function groupsOf(rows: number, across: number, draw: N[]) {
  const cell = Math.min(44, 250 / across, 192 / rows);
  const [left, top] = [150 - (cell * across) / 2, 100 - (cell * rows) / 2];
  return (at: number): N[] => {
    const come = part(at, 0, 0.95) * rows;
    return range(rows).flatMap(row => {
      const y = top + cell * (row + 0.5);
      const things = range(across).map(i => thingAt(draw, left + cell * (i + 0.5), y, cell * 0.84));
      const end = left + cell * across + 26;
      return pop(
        [
          rc(
            left - 5,
            y - cell / 2 + 1,
            cell * across + 10,
            cell - 2,
            cell / 2 - 1,
            pale(PAINTS[row % PAINTS.length]!, 0.72),
          ),
          ...things,
          tx((row + 1) * across, end, y, Math.min(22, cell * 0.72), row + 1 === Math.floor(come) ? C.deepRed : C.mute),
        ],
        150,
        y,
        (come - row) * 1.6,
      );
    });
  };
}

/** Draws a ring round one group of `size` after the other; the remainder stays outside. */
export function groupingBy(size: number, total: number, draw: N[]) {
  const rows = Math.ceil(total / size);
  // Many small groups are drawn as columns.
  const isUpright = rows > 5 && size < rows;
  const [wide, high] = isUpright ? [rows, size] : [size, rows];
  const cell = Math.min(44, (isUpright ? 300 : 250) / wide, (isUpright ? 160 : 192) / high);
  const [left, top] = [(isUpright ? 160 : 150) - (cell * wide) / 2, (isUpright ? 88 : 100) - (cell * high) / 2];
  const at = (along: number, across: number) =>
    isUpright ? {x: left + cell * across, y: top + cell * along} : {x: left + cell * along, y: top + cell * across};
  return (time: number): N[] => {
    const ringed = part(time, 0.15, 0.95) * Math.floor(total / size);
    return [
      ...range(Math.floor(total / size)).flatMap(row => {
        const paint = PAINTS[row % PAINTS.length]!;
        const [start, middle, badge] = [at(0, row), at(size / 2, row + 0.5), at(size + 0.15 + 18 / cell, row + 0.5)];
        const [w, h] = isUpright ? [cell - 3, cell * size + 8] : [cell * size + 12, cell - 2];
        const [x, y] = isUpright ? [start.x + 1.5, start.y - 4] : [start.x - 6, start.y + 1];
        const radius = Math.min(14, cell * 0.44);
        const ring = [
          rc(x, y, w, h, cell / 2 - 1, pale(paint, 0.7), {s: paint, line: 2.5}),
          el(badge.x, badge.y, radius, radius, paint),
          tx(row + 1, badge.x, badge.y, radius * 1.25, C.white),
        ];
        return pop(ring, middle.x, middle.y, (ringed - row) * 1.8);
      }),
      ...range(total).map(i => {
        const {x, y} = at((i % size) + 0.5, Math.floor(i / size) + 0.5);
        return thingAt(draw, x, y, cell * 0.8);
      }),
    ];
  };
}

/** Gives the things to the friends in turn, one at a time. */
export function dealing(total: number, plates: number, draw: N[]) {
  const each = total / plates;
  const xs = spaced(plates, 304 / plates);
  const wide = Math.min(92, 304 / plates - 8);
  const stock = cellsIn({x: 12, y: 4, w: 296, h: 62}, total, 30);
  // Rows of five would be too narrow for a long stock.
  const pile = range(total).map(i =>
    total > 10 ? {x: 160 + 27 * ((i % 10) - 4.5), y: i < 10 ? 20 : 48} : stock.at(i),
  );
  return (at: number): N[] => {
    const dealt = part(at, 0.1, 0.96) * total;
    return [
      rc(0, 0, 320, 200, 16, '#fdeef2'),
      ...xs.flatMap((x, i) => [
        el(x, 178, wide / 2, 13, C.cloudEdge),
        el(x, 175, wide / 2, 12, C.white),
        g(0, 0, [head(friends[i % friends.length]!, dealt > total - 1 ? 'joy' : 'happy')], {
          sc: 0.58,
          x0: round(x - 34.8),
          y0: 58,
        }),
      ]),
      ...pile.map((from, i) => {
        const plate = i % plates;
        const place = cellsIn({x: xs[plate]! - wide / 2 + 5, y: 140, w: wide - 10, h: 42}, each, 30);
        const to = place.at(Math.floor(i / plates));
        const way = part(dealt, i, i + 1);
        const size = between(26, place.side * 0.9, way);
        return thingAt(draw, between(from.x, to.x, way), between(from.y, to.y, way), size);
      }),
    ];
  };
}

/** A whole in `parts`: `first` are coloured, then `second` more are coloured or taken away. */
export function colouring(kind: FigureKind, parts: number, first: number, second: number, isAdded: boolean) {
  return (at: number): N[] => {
    const painted = counted(first, part(at, 0.05, 0.45));
    const more = counted(second, part(at, 0.55, 0.95));
    const pieces = range(parts).map((i): Piece => {
      if (i < painted) return {paint: C.sky, isTaken: !isAdded && i >= first - more};
      return isAdded && i >= first && i < first + more ? {paint: C.orange} : {};
    });
    return [rc(0, 0, 320, 200, 16, '#f0edff'), ...largeFigure(kind, pieces)];
  };
}
