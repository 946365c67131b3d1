import {C, g, mix, type N, round, sh, shade} from '../../../art/kit';
import type {Box} from '../../types';
import {range} from '../shared/lists';
import {path, type Point, tint} from './plane';

/** Where one unit of depth leads on the page: solids are seen from above left. */
const DEPTH: Point = [-0.42, -0.36];

/** A cuboid as left side, top and front; (x, y) is the upper left corner of its front. */
export function cuboid(x: number, y: number, w: number, h: number, depth: number, colour: string, line = 0.8): N {
  const [dx, dy] = [DEPTH[0] * depth, DEPTH[1] * depth];
  const face = (from: Point, [acrossX, acrossY]: Point, [downX, downY]: Point, fill: string) => {
    const far: Point = [from[0] + acrossX, from[1] + acrossY];
    const corners: Point[] = [from, far, [far[0] + downX, far[1] + downY], [from[0] + downX, from[1] + downY]];
    return sh(`${path(corners)}Z`, fill, {s: mix(colour, C.ink, 0.35), w: line});
  };
  return g(0, 0, [
    face([x, y], [dx, dy], [0, h], shade(colour, 0.25)),
    face([x, y], [w, 0], [dx, dy], tint(colour, 0.5)),
    face([x, y], [w, 0], [0, h], colour),
  ]);
}

/**
 * Heights of the towers, left to right. The back row has no gap and no tower in front is higher than the one behind
 * it, so the top of every tower shows.
 */
export type Pile = {back: number[]; front: number[]};

/** The pile on a board that shows how far it reaches. `most` is the largest edge of a block. */
export function drawPile({back, front}: Pile, box: Box, colour: string, most = 46): N[] {
  const rows = front.some(Boolean) ? [back, front] : [back];
  const rim = 0.18;
  const [reachX, reachY] = [-DEPTH[0] * rows.length, -DEPTH[1] * rows.length];
  const [wide, high] = [back.length + reachX + 3 * rim, Math.max(...back) + reachY + rim];
  const edge = Math.min(most, box.w / wide, box.h / high);
  const left = box.x + (box.w - wide * edge) / 2 + (reachX + 1.5 * rim) * edge;
  const foot = box.y + (box.h + high * edge) / 2 - rim * edge;
  const at = (across: number, depth: number, up = 0): Point => [
    left + (across + depth * DEPTH[0]) * edge,
    foot + (depth * DEPTH[1] - up) * edge,
  ];
  const [right, rear] = [back.length + rim, rows.length + rim];
  const board = [at(-rim, -2 * rim), at(right, -2 * rim), at(right, rear), at(-rim, rear)];
  // Far blocks first: back to front, right to left, bottom to top.
  const blocks = rows.flatMap((row, i) =>
    range(row.length)
      .toReversed()
      .flatMap(column =>
        range(row[column]!, 1).map(up =>
          cuboid(...at(column, rows.length - 1 - i, up), edge, edge, edge, colour, round(edge / 28)),
        ),
      ),
  );
  return [sh(`${path(board)}Z`, C.cloudEdge, {s: C.cloudEdge, w: 3}), ...blocks];
}
