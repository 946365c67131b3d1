/// <reference types="node" />
import {once} from 'node:events';
import os from 'node:os';
import {MessageChannel, Worker} from 'node:worker_threads';
import {Resvg} from '@resvg/resvg-js';
import {mapValues} from 'es-toolkit';
import type {Output} from '../Output';
import {g, picture, round, type N} from './kit';

/** Sizes in design units. */
export type Picture = {
  w: number;
  h: number;
  kids: N[];
  /** Pixels per unit, if not the default of `pixelsPerUnit`. */
  density?: number;
};
export type Box = readonly [x: number, y: number, w: number, h: number];

/** The part of a drawing that lies in the box, enlarged by `zoom`. */
export const crop = (kids: N[], [x, y, w, h]: Box, zoom = 1): Picture => ({
  w: round(w * zoom),
  h: round(h * zoom),
  kids: [g(0, 0, kids, {x0: round(-x * zoom), y0: round(-y * zoom), sc: round(zoom)})],
});

/** Raise it when the same drawing is rendered differently, so that all pictures are rebuilt. */
const VERSION = 1;

/** Large pictures get two pixels per unit instead of three, to keep their files small. */
export const pixelsPerUnit = ({w, h, density}: Picture) => density ?? (Math.max(w, h) > 700 ? 2 : 3);

const optionsOf = (zoom: number) =>
  // Without the first option every picture costs another 13 ms: words are outlines, no font is needed.
  ({font: {loadSystemFonts: false}, fitTo: {mode: 'zoom', value: zoom}}) as const;
export const png = (svg: string, zoom: number) => new Resvg(svg, optionsOf(zoom)).render().asPng();

/** A thread for each core. They run plain JavaScript, so they don't load the TypeScript compiler. */
const painters: Worker[] = [];
let count = 0;
/** Renders beside this thread: many pictures at once, if the caller doesn't wait for each. */
export async function paint(svg: string, zoom: number): Promise<Uint8Array> {
  const painter = (painters[count++ % os.availableParallelism()] ??= new Worker('./content/art/painter.js', {
    execArgv: [],
  }));
  // Only an open channel keeps the process alive.
  painter.unref();
  const {port1, port2} = new MessageChannel();
  painter.postMessage({svg, options: optionsOf(zoom), port: port2}, [port2]);
  const [bytes] = await once(port1, 'message');
  port1.close();
  return bytes;
}

/** Writes the same picture to each of the files. */
export async function writePicture(output: Output, drawn: Picture, ...files: string[]) {
  const svg = picture(drawn.w, drawn.h, drawn.kids);
  const zoom = pixelsPerUnit(drawn);
  let bytes: Promise<Uint8Array> | undefined;
  for (const file of files) {
    await output.make(file, `${VERSION} ${zoom} ${svg}`, () => (bytes ??= paint(svg, zoom)));
  }
}

/** Calls `save` for all pictures at once, so that every core has one to render. */
export const writeAll = (
  pictures: [name: string, drawn: Picture][],
  save: (name: string, drawn: Picture) => Promise<void>,
) => Promise.all(pictures.map(each => save(...each)));

/** Writes all pictures into one JSON file, by name. */
export async function writeDataUris(output: Output, pictures: Record<string, Picture>, file: string) {
  const drawn = mapValues(pictures, each => ({zoom: pixelsPerUnit(each), svg: picture(each.w, each.h, each.kids)}));
  await output.make(file, `${VERSION} ${JSON.stringify(drawn)}`, () =>
    JSON.stringify(mapValues(drawn, ({svg, zoom}) => `data:image/png;base64,${png(svg, zoom).toString('base64')}`)),
  );
}
