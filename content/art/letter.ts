/// <reference types="node" />
import fs from 'node:fs';
// eslint-disable-next-line import/default -- the linter reads the package's other form, which Node does not load
import opentype, {type Font, type Path} from 'opentype.js';
import {round, sh, type N} from './kit';

/** Relative to the project's root, where every command runs. */
export const FONT_FILE = 'content/out/package/fonts/rounded.otf';
/** The name by which the app uses the font. iOS finds a font by the name inside the file. */
export const FONT_FAMILY = 'FZCuYuan-M03S-RN';

let opened: Font | undefined;
const font = () => (opened ??= opentype.parse(new Uint8Array(fs.readFileSync(FONT_FILE)).buffer));

function glyphsOf(words: string) {
  return [...words].map(character => {
    const glyph = font().charToGlyph(character);
    if (!glyph.index) throw new Error(`The font lacks “${character}” of “${words}”`);
    return glyph;
  });
}

const draw = ({commands}: Path) =>
  commands
    .map(({type, x, y, x1, y1, x2, y2}) => {
      const points = {M: [x, y], L: [x, y], Q: [x1, y1, x, y], C: [x1, y1, x2, y2, x, y], Z: []}[type];
      return type + points.map(round).join(' ');
    })
    .join('');

/** Width of a line of words in units. */
export const widthOf = (words: string, size: number) =>
  glyphsOf(words).reduce((sum, {advanceWidth}) => sum + advanceWidth, 0) * (size / font().unitsPerEm);

/** Words as an outline, so that a picture needs no font: centred on `x`, standing on `y`. */
export function letter(words: string, x: number, y: number, size: number, colour: string): N {
  let left = x - widthOf(words, size) / 2;
  let outline = '';
  for (const glyph of glyphsOf(words)) {
    outline += draw(glyph.getPath(left, y, size));
    left += glyph.advanceWidth * (size / font().unitsPerEm);
  }
  return sh(outline, colour);
}
