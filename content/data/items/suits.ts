// The rabbit in a whole suit: the picture of a tournament's prize.
import {picture, rc} from '../../art/kit';
import {png} from '../../art/render';
import type {Output} from '../../Output';
import {suits} from '../challenges';
import {dressed} from './fitting';
import {outfits} from './outfits';

/** The frame in which the rabbit waves and laughs. */
const FRAME = 86;
/** The app shows it 201 wide to 260 high. */
const [w, h] = [201, 260];
/** Where the rabbit stands in its rig, with room for a crown. */
const PLACE = 'translate(11 -32) scale(0.28)';

function suitPicture(ids: number[]) {
  const worn = outfits().filter(({id}) => ids.includes(id));
  const ground = picture(w, h, [rc(0, 0, w, h, 28, '#e6e1ff')]);
  return ground.replace('</svg>', `<g transform="${PLACE}">${dressed(worn, FRAME)}</g></svg>`);
}

export async function writeSuits(output: Output, pathOf: (file: string) => string) {
  for (const [name, ids] of Object.entries(suits)) {
    const svg = suitPicture(ids);
    await output.make(pathOf(`suit_${name}.png`), svg, () => png(svg, 2));
  }
}
