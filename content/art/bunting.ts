import {put} from './items';
import {C, ln, round, sh, shade, type N} from './kit';

/** Colours that show up on the blue day sky and on the violet night sky. */
const FLAGS = [C.red, C.yellow, C.green, C.orange, C.pink];

/** Flags on a string that hangs between (x0, y0) and (x1, y1). */
export function bunting(x0: number, y0: number, x1: number, y1: number, count: number, sag: number): N[] {
  const at = (part: number) => ({
    x: round(x0 + (x1 - x0) * part),
    y: round(y0 + (y1 - y0) * part + 4 * sag * part * (1 - part)),
  });
  const flags = Array.from({length: count}, (_, i) => {
    const {x, y} = at((i + 0.5) / count);
    const colour = FLAGS[i % FLAGS.length]!;
    const slope = (Math.atan2(y1 - y0 + 4 * sag * (1 - (2 * i + 1) / count), x1 - x0) * 180) / Math.PI;
    return put(
      x,
      y,
      [sh('M-9 1H9L0 22Z', colour, {s: colour, w: 3}), sh('M-9 1H9L7 5H-7Z', shade(colour), {o: 0.4})],
      1,
      slope,
    );
  });
  const middle = at(0.5);
  const pull = `${2 * middle.x - (x0 + x1) / 2} ${2 * middle.y - (y0 + y1) / 2}`;
  return [ln(`M${x0} ${y0}Q${pull} ${x1} ${y1}`, C.white, 2.4), ...flags];
}
