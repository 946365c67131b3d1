import {Resvg} from '@resvg/resvg-js';
import type {ResourceImageRef} from '#/data/types/resources';
import {type N, picture, round} from '../../art/kit';
import {crop, type Picture} from '../../art/render';
import type {Language} from '../Packs';

/** An outfit, a badge or a piece of furniture. */
export interface Item {
  id: number;
  /** Not shipped with the app: its pictures come as a zip from the CDN. */
  isLate?: boolean;
  /** By file name. */
  pictures: Record<string, Picture>;
  /** The record's "json_data". `refer` turns the name of one of the pictures into its reference. */
  describe(refer: (file: string) => ResourceImageRef, language: Language): object;
}

/** The whole drawing, as large as it fits into `w` × `h` with a small margin, and centred. */
export function fit(kids: N[], w: number, h = w): Picture {
  const bounds = new Resvg(picture(w, h, kids), {font: {loadSystemFonts: false}}).getBBox();
  if (!bounds) throw new Error('An empty drawing cannot be fitted');
  const zoom = round(0.9 * Math.min(w / bounds.width, h / bounds.height));
  const [wide, high] = [w / zoom, h / zoom];
  return crop(kids, [bounds.x + (bounds.width - wide) / 2, bounds.y + (bounds.height - high) / 2, wide, high], zoom);
}
