// The part of the library that the content uses; it brings no types of its own.
declare module 'opentype.js' {
  type Command = {
    type: 'M' | 'L' | 'C' | 'Q' | 'Z';
    x: number;
    y: number;
    x1: number;
    y1: number;
    x2: number;
    y2: number;
  };
  class Path {
    commands: Command[];
    moveTo(x: number, y: number): void;
    lineTo(x: number, y: number): void;
    quadTo(x1: number, y1: number, x: number, y: number): void;
    curveTo(x1: number, y1: number, x2: number, y2: number, x: number, y: number): void;
    close(): void;
  }
  class Glyph {
    constructor(options: {name: string; unicode: number; advanceWidth: number; path: Path});
    index: number;
    advanceWidth: number;
    getPath(x: number, y: number, size: number): Path;
  }
  class Font {
    constructor(options: {
      familyName: string;
      styleName: string;
      unitsPerEm: number;
      ascender: number;
      descender: number;
      glyphs: Glyph[];
    });
    unitsPerEm: number;
    charToGlyph(character: string): Glyph;
    toArrayBuffer(): ArrayBuffer;
  }
  const opentype: {Path: typeof Path; Glyph: typeof Glyph; Font: typeof Font; parse(bytes: ArrayBuffer): Font};
  export default opentype;
  export type {Font, Path};
}
