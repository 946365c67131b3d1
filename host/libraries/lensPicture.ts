import {encodeQR} from 'qr';

// Pixels as they lie in memory: alpha, blue, green, red.
const TABLE = 0xff_58_74_96;
const SHADOW = 0xff_40_54_70;
const PAPER = 0xff_ee_f4_f6;
const INK = 0xff_30_24_22;

/** A hand-held card is never quite straight. */
const TILT = -0.07;

/** The camera's picture: a table and a card with this code, or only the table without a text. Lengths in pixels. */
export function lensPicture(
  text: string,
  {width, height}: {width: number; height: number},
  card: {x: number; y: number; side: number},
) {
  const pixels = new Uint32Array(width * height).fill(TABLE);
  const rows = text ? encodeQR(text, 'raw', {ecc: 'medium', border: 3}) : [];
  const [sin, cos] = [Math.sin(TILT), Math.cos(TILT)];
  const half = card.side / 2;

  function colourAt(left: number, top: number) {
    const x = left * cos + top * sin;
    const y = top * cos - left * sin;
    const row = rows[Math.floor((y / card.side + 0.5) * rows.length)];
    const isDark = row?.[Math.floor((x / card.side + 0.5) * rows.length)];
    if (isDark !== undefined) return isDark ? INK : PAPER;
    const isShaded = Math.abs(x - half / 20) < half && Math.abs(y - half / 12) < half;
    return isShaded ? SHADOW : TABLE;
  }
  const reach = text ? Math.ceil(card.side * 0.6) : 0;
  for (let y = -reach; y < reach; y++) {
    for (let x = -reach; x < reach; x++) {
      const [column, line] = [Math.round(card.x) + x, Math.round(card.y) + y];
      if (column >= 0 && column < width && line >= 0 && line < height) pixels[line * width + column] = colourAt(x, y);
    }
  }
  return {width, height, data: new Uint8ClampedArray(pixels.buffer)};
}
