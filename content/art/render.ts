import {Resvg} from '@resvg/resvg-js';
import type {Output} from '../Output';
import {picture, type N} from './kit';

/** Sizes in design units. */
export type Picture = {w: number; h: number; kids: N[]};
/** Raise it when pictures come out otherwise for the same drawing. */
const VERSION = 1;

/** Larger ones would be needlessly heavy at the full three pixels a unit. */
export const pixelsPerUnit = ({w, h}: Picture) => (Math.max(w, h) > 700 ? 2 : 3);

export const png = (svg: string, zoom: number) =>
  // Without this option every picture costs another 13 ms: words are outlines, no font is needed.
  new Resvg(svg, {font: {loadSystemFonts: false}, fitTo: {mode: 'zoom', value: zoom}}).render().asPng();

/** The same picture in each of the files. */
export async function writePicture(output: Output, drawn: Picture, ...files: string[]) {
  const svg = picture(drawn.w, drawn.h, drawn.kids);
  const zoom = pixelsPerUnit(drawn);
  let bytes: Uint8Array | undefined;
  for (const file of files) {
    await output.make(file, `${VERSION} ${zoom} ${svg}`, () => (bytes ??= png(svg, zoom)));
  }
}
