/// <reference types="node" />
// Lays the pictures of a group on one page, on a light and on a dark ground: `npm run content:sheet -- app`.
// Give a width in pixels per unit as well to see them larger, and a part of their names to see only some:
// `npm run content:sheet -- outfits 2 20`.
import fs from 'node:fs';
import {mapKeys} from 'es-toolkit';
import {type GlyphName, glyphs} from '../src/resource/glyphs';
import {cast, friends, type Mood} from './art/cast';
import {C, g, picture, rc, svg} from './art/kit';
import {letter} from './art/letter';
import {closedGift, coinGifts, monthBadges, slotPictures} from './art/months';
import {glyph} from './art/parts';
import {appPictures, motionPictures, shippedPictures, startPictures} from './art/pictures';
import {type Picture, png} from './art/render';
import {itemPictures} from './data/items';
import {fittings} from './data/items/fitting';
import {rooms} from './data/items/rooms';

const moods: Mood[] = ['happy', 'joy', 'calm', 'sad', 'cry', 'sleep'];
const poses = [
  [22, 22],
  [150, 150],
  [22, 120],
  [40, 40],
  [22, 60],
  [22, 22],
] as const;
/** `drawn`: SVG, where the nodes of the kit don't suffice. */
type Tile = Picture | {w: number; h: number; drawn: string};
const groups: Record<string, () => Record<string, Tile>> = {
  app: () => ({...startPictures, ...appPictures}),
  shipped: () => ({...motionPictures, ...shippedPictures}),
  items: itemPictures,
  months: () => ({
    ...monthBadges(),
    ...slotPictures(),
    ...mapKeys(coinGifts, (_, name) => `coins, ${name}`),
    'gift, closed': closedGift,
  }),
  outfits: fittings,
  rooms,
  glyphs: () =>
    Object.fromEntries(
      (Object.keys(glyphs) as GlyphName[]).map(name => [name, {w: 48, h: 48, kids: [glyph(name, 24, 24, 48, C.sky)]}]),
    ),
  cast: () =>
    Object.fromEntries(
      friends.flatMap(who =>
        moods.map((mood, i) => [
          `${who} ${mood}`,
          {w: 130, h: 192, kids: [g(0, 0, [cast(who, mood, ...poses[i]!)], {x0: 5, y0: 5})]},
        ]),
      ),
    ),
};

const GAP = 16;
const WIDTH = 1100;
/** Lays the pictures out in rows, low ones first, and shrinks large ones. */
function lay(pictures: Record<string, Tile>, colour: string) {
  let drawn = '';
  let x = GAP;
  let y = GAP;
  let row = 0;
  for (const [name, tile] of Object.entries(pictures).toSorted(([, a], [, b]) => a.h - b.h)) {
    const {w, h} = tile;
    const size = 'drawn' in tile ? 1 : Math.min(1, 500 / w, 420 / h);
    const wide = Math.max(w * size, 70);
    if (x + wide + GAP > WIDTH) {
      x = GAP;
      y += row;
      row = 0;
    }
    drawn += `<g transform="translate(${x} ${y}) scale(${size})">${'drawn' in tile ? tile.drawn : picture(w, h, tile.kids)}</g>`;
    drawn += svg(letter(name.replace(/.*\//, ''), x + wide / 2, y + h * size + 13, 9, colour));
    x += wide + GAP;
    row = Math.max(row, h * size + GAP + 14);
  }
  return {drawn, height: y + row};
}

const [group = 'app', zoom = '1', part = ''] = process.argv.slice(2);
const found = groups[group];
if (!found) throw new Error(`No such group: ${group}. There are: ${Object.keys(groups).join(', ')}`);
const pictures = Object.fromEntries(Object.entries(found()).filter(([name]) => name.includes(part)));
const light = lay(pictures, C.mute);
const dark = lay(pictures, C.mist);
const page = picture(WIDTH, light.height * 2, [
  rc(0, 0, WIDTH, light.height, 0, C.paper),
  rc(0, light.height, WIDTH, light.height, 0, C.night),
]);
const sheet = page.replace(
  '</svg>',
  `${light.drawn}<g transform="translate(0 ${light.height})">${dark.drawn}</g></svg>`,
);
const file = `content/out/sheet_${group}.png`;
fs.mkdirSync('content/out', {recursive: true});
fs.writeFileSync(file, png(sheet, Number(zoom)));
console.log(file);
