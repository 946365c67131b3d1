/// <reference types="node" />
import fs from 'node:fs';
import path from 'node:path';
import {picture} from '../art/kit';
import {png} from '../art/render';
import {clipCover} from '../clips/cover';
import type {Output} from '../Output';
import {levels} from '../questions/skills';
import {md5} from './Cdn';
import {type Language, languages} from './Packs';

const PIXELS_PER_UNIT = 2;

/** Where the cover lies on the CDN. */
export const coverOf = (code: number, language: Language) => `zubrix/video_covers/${language}/${code}.png`;

/**
 * Changes with the code that draws a cover. To compare the drawings themselves would take longer than to make all other
 * pictures. The table of pictures changes often and draws none of this.
 */
function sourceSum(root: string) {
  const filesIn = (folder: string, recursive = false) =>
    fs.readdirSync(path.join(root, folder), {recursive, encoding: 'utf8'}).map(name => path.join(folder, name));
  const files = [...filesIn('content/art'), ...filesIn('content/clips'), ...filesIn('content/questions', true)];
  const drawing = files.filter(name => name.endsWith('.ts') && !/\.test\.ts$|art.pictures\.ts$/.test(name)).toSorted();
  const sources = [...drawing, 'content/curriculum.ts', 'src/resource/glyphs.ts'];
  return md5(sources.map(name => fs.readFileSync(path.join(root, name), 'utf8')).join(''));
}

export async function write(output: Output) {
  const sum = sourceSum(output.root);
  for (const {code} of levels.flatMap(({units}) => units.flatMap(({skills}) => skills))) {
    for (const language of languages) {
      await output.make(`content/out/cdn/${coverOf(code, language)}`, `${PIXELS_PER_UNIT} ${sum}`, () => {
        const {w, h, kids} = clipCover(String(code), language);
        return png(picture(w, h, kids), PIXELS_PER_UNIT);
      });
    }
  }
}
