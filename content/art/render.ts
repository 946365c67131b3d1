import {Resvg} from '@resvg/resvg-js';

/** Pictures are drawn in design units; larger ones would be needlessly heavy at the full three pixels a unit. */
export const pixelsPerUnit = (width: number, height: number) => (Math.max(width, height) > 700 ? 2 : 3);

export const png = (svg: string, zoom: number) =>
  // Without this option every picture costs another 13 ms: words are outlines, no font is needed.
  new Resvg(svg, {font: {loadSystemFonts: false}, fitTo: {mode: 'zoom', value: zoom}}).render().asPng();
