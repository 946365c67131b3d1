// Count and join: pieces move into ten-frames and out of them, and are counted as they go.
import {C, el, type N, rc, tx} from '../art/kit';
import {thingAt} from '../questions/groups';
import {tenFrame} from '../questions/makers/arithmetic/counters';
import {cellsIn} from '../questions/makers/arithmetic/drawing';
import {range} from '../questions/makers/shared/lists';
import {between, fade, part, pop} from './motion';

export type Move = {count: number; isAdded: boolean; piece: N[]};
type Place = {x: number; y: number};
/** `comes` and `goes`: the number of pieces that move before this one does. */
type Piece = {draw: N[]; home: Place; side?: Place; comes?: number; goes?: number; since: number; until: number};

/** Where pieces wait, and where removed pieces lie. */
const SIDE = {x: 226, y: 16, w: 88, h: 126};

function layOut(first: number, draw: N[], moves: Move[], cellAt: (i: number) => Place) {
  const pieces = range(first).map((i): Piece => ({draw, home: cellAt(i), since: 0, until: Infinity}));
  const inside = [...pieces];
  let moved = 0;
  moves.forEach(({count, isAdded, piece}, place) => {
    const {at} = cellsIn(SIDE, count, 36);
    // If there are too few ones, all pieces are taken from the ten.
    const isFromTen = !isAdded && inside.length > 10 && inside.length - count < 10;
    const end = place === moves.length - 1 ? Infinity : moved + count;
    for (const i of range(count)) {
      if (isAdded) {
        const added = {draw: piece, home: cellAt(inside.length), side: at(count - 1 - i), comes: moved + i};
        inside.push({...added, since: moved, until: Infinity});
        pieces.push(inside.at(-1)!);
      } else {
        const taken = inside.splice(isFromTen ? 9 - i : -1, 1)[0]!;
        Object.assign(taken, {side: at(i), goes: moved + i, until: end});
      }
    }
    moved += count;
  });
  return {pieces, moved};
}

/**
 * Starts with `first` pieces and makes the moves in turn. The badge counts the pieces in the frames, or with
 * `countsMoves` those that have moved.
 */
export function joining(first: number, draw: N[], moves: Move[], countsMoves = false) {
  const totals = [first];
  for (const {count, isAdded} of moves) totals.push(totals.at(-1)! + (isAdded ? count : -count));
  const isLarge = Math.max(...totals) > 10;
  const cell = isLarge ? 39 : 41;
  const tops = isLarge ? [14, 108] : [52];
  const cellAt = (i: number): Place => ({
    x: 10 + cell * ((i % 5) + 0.5),
    y: tops[Math.floor(i / 10)]! + cell * (Math.floor((i % 10) / 5) + 0.5),
  });
  const {pieces, moved} = layOut(first, draw, moves, cellAt);

  return (at: number): N[] => {
    const come = part(at, 0, 0.25) * (first + 1);
    const now = part(at, 0.3, 0.94) * moved;
    const inFrames = pieces.filter(({comes = -1, goes = Infinity}, i) =>
      comes < 0 ? i + 1 <= come && now < goes + 1 : now >= comes + 1 && now < goes + 1,
    ).length;
    const badge = countsMoves && now > 0 ? Math.floor(now) : inFrames;
    return [
      rc(SIDE.x - 6, SIDE.y - 6, SIDE.w + 12, SIDE.h + 12, 16, '#eef6ff'),
      ...(isLarge && inFrames >= 10 ? [rc(4, tops[0]! - 6, 5 * cell + 12, 2 * cell + 12, 14, C.yellow)] : []),
      ...tops.flatMap(top => tenFrame([], 10, top, cell)),
      ...pieces.flatMap(({draw: own, home, side = home, comes, goes = Infinity, since, until}, i) => {
        if (now >= until || (comes !== undefined && (at < 0.26 || now < since))) return [];
        const isLeaving = now > goes;
        const way = isLeaving ? 1 - part(now, goes, goes + 1) : comes === undefined ? 1 : part(now, comes, comes + 1);
        const [x, y] = [between(side.x, home.x, way), between(side.y, home.y, way) - 24 * Math.sin(Math.PI * way)];
        const size = between(32, cell * 0.84, way);
        const drawn = [thingAt(own, x, y, size)];
        if (comes === undefined && !isLeaving) return pop(drawn, x, y, come - i);
        return fade(drawn, isLeaving && way === 0 ? 0.5 : 1);
      }),
      el(270, 175, 21, 21, countsMoves ? C.green : C.violet),
      tx(badge, 270, 175, 24, C.white),
    ];
  };
}
