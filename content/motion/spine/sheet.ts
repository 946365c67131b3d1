import {Resvg} from '@resvg/resvg-js';
import {mapValues, sortBy} from 'es-toolkit';
import {g, picture, type N} from '../../art/kit';
import {png} from '../../art/render';

/** Pixels per unit: a figure is shown at about one and a half times its size. */
const DENSITY = 4;
/** In units. */
const WIDTH = 256;
/** Empty units around each drawing: room for its lines, and no bleeding from its neighbours. */
const MARGIN = 3;

function boxOf(nodes: N[]) {
  const {x, y, width, height} = new Resvg(picture(1, 1, nodes), {font: {loadSystemFonts: false}}).getBBox()!;
  const [left, top] = [Math.floor(x) - MARGIN, Math.floor(y) - MARGIN];
  return {x: left, y: top, w: Math.ceil(x + width) + MARGIN - left, h: Math.ceil(y + height) + MARGIN - top};
}

/** Lays drawings out in rows on one sheet, the tallest first. `boxes`: the part of each drawing that was cut out. */
export function packSheet(file: string, drawings: Record<string, N[]>) {
  const boxes = mapValues(drawings, boxOf);
  const pixels = (a: number, b: number) => `${a * DENSITY}, ${b * DENSITY}`;
  const placed: N[] = [];
  const regions: string[] = [];
  let [left, top, bottom] = [0, 0, 0];
  for (const [name, {x, y, w, h}] of sortBy(Object.entries(boxes), [([, box]) => -box.h])) {
    if (left + w > WIDTH) [left, top] = [0, bottom];
    placed.push(g(0, 0, drawings[name]!, {x0: left - x, y0: top - y}));
    const size = pixels(w, h);
    const fields = {rotate: false, xy: pixels(left, top), size, orig: size, offset: '0, 0', index: -1};
    regions.push(name, ...Object.entries(fields).map(([key, value]) => `  ${key}: ${value}`));
    left += w;
    bottom = Math.max(bottom, top + h);
  }
  const head = [file, `size: ${pixels(WIDTH, bottom)}`, 'format: RGBA8888', 'filter: Linear,Linear', 'repeat: none'];
  return {boxes, atlas: ['', ...head, ...regions, ''].join('\n'), sheet: png(picture(WIDTH, bottom, placed), DENSITY)};
}
