import {C, type N, rc, sh, shade} from '../../art/kit';

/** A pencil that stands on the ground, its point up. */
export const pencil = (x: number, foot: number, length: number, paint: string): N[] => [
  rc(x - 8, foot - 11, 16, 11, 4, C.pink),
  rc(x - 8, foot - length + 15, 16, length - 24, 0, paint),
  rc(x + 3, foot - length + 15, 5, length - 24, 0, shade(paint)),
  sh(`M${x - 8} ${foot - length + 16}L${x} ${foot - length}L${x + 8} ${foot - length + 16}Z`, '#ffe2b8'),
  sh(`M${x - 3} ${foot - length + 6}L${x} ${foot - length}L${x + 3} ${foot - length + 6}Z`, C.ink),
];
