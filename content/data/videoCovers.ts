/*
 * Makes a cover picture for every skill in every language. The first frame of a skill's clip is
 * turned into text, which serves as the key for both `output.make` and the map of pictures already
 * painted. All covers are started together, and `write` ends when the last is done.
 */
import {inLanguage, picture, svg} from '../art/kit';
import {paint} from '../art/render';
import {clip} from '../clips';
import {clipCover} from '../clips/cover';
import type {Output} from '../Output';
import {levels} from '../questions/skills';
import {type Language, languages} from './Packs';

/**
 * Part of the key below, so a new scale gives a new key.
 */
const PIXELS_PER_UNIT = 2;

/** Where the cover lies on the CDN. */
export const coverOf = (code: number, language: Language) => `zubrix/video_covers/${language}/${code}.png`;

export async function write(output: Output) {
  /** By drawing: most covers have no words, so both languages share a picture. */
  const rendered = new Map<string, Promise<Uint8Array>>();
  function render(drawing: string, id: string, language: Language) {
    const known = rendered.get(drawing);
    if (known) return known;
    const {w, h, kids} = clipCover(id, language);
    const bytes = paint(picture(w, h, kids), PIXELS_PER_UNIT);
    // Stores the promise, not the bytes, so a second request shares a painting that is still under
    // way.
    rendered.set(drawing, bytes);
    return bytes;
  }
  const written = levels
    .flatMap(({units}) => units.flatMap(({skills}) => skills))
    .flatMap(({code}) =>
      languages.map(language => {
        const id = String(code);
        const drawing = inLanguage(clip(id, 0), language).map(svg).join('');
        const file = `content/out/cdn/${coverOf(code, language)}`;
        return output.make(file, `${PIXELS_PER_UNIT} ${drawing}`, () => render(drawing, id, language));
      }),
    );
  await Promise.all(written);
}
