import {type N, round} from '../kit';
import {field, sizeOf} from '../scenes';

/** Size of the picture, and the scale `k` of the things in it: about 1 on a phone's screen. */
export type Canvas = {w: number; h: number; k: number};
/**
 * A whole background at any size. Its details belong at the top and at the foot, because the game covers the middle.
 */
export type Ground = (canvas: Canvas) => N[];

export const canvasOf = (w: number, h: number): Canvas => ({w, h, k: sizeOf(w, h)});

/** Land below a ridge. `heights` are taken at even distances, as parts of the picture's height. */
export const ridge = ({w, h}: Canvas, heights: number[], colour: string) =>
  field(
    w,
    h,
    heights.map(part => part * h),
    colour,
  ).node;

/** Places things evenly but irregularly between two heights. */
export const spread = (
  {w, h}: Canvas,
  count: number,
  from: number,
  to: number,
  draw: (x: number, y: number, i: number) => N,
) =>
  Array.from({length: count}, (_, i) =>
    draw(round(((0.05 + i * 0.7549) % 1) * w), round((from + (to - from) * ((i * 0.5698) % 1)) * h), i),
  );

/** Things side by side, from edge to edge. */
export const row = ({w}: Canvas, count: number, draw: (x: number, i: number) => N[]) =>
  Array.from({length: count}, (_, i) => draw(round(((i + 0.5) * w) / count), i)).flat();
