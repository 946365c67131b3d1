import {C, el, g, ln, type N, rc, round, sh, shade, tx} from '../../../art/kit';
import {thingAt} from '../../groups';
import type {Random} from '../../Random';
import {everyday} from '../../shapes';
import {things} from '../../things';
import type {Box, ByLanguage} from '../../types';
import {tint} from '../geometry/plane';
import {range} from '../shared/lists';

/** Largest first. The 1 is a coin, the others are notes. */
export const worths = [100, 50, 20, 10, 5, 1];
const noteColours: Record<number, string> = {100: C.red, 50: C.green, 20: C.amber, 10: C.sky, 5: C.lilac};

export const money = (sum: number): ByLanguage => ({zh: `${sum}元`, en: `$${sum}`});
export const UNIT: ByLanguage = {zh: '元', en: 'dollars'};

/** In a box of 84 × 48 units around (0, 0). */
function drawMoney(worth: number): N[] {
  const colour = noteColours[worth];
  if (!colour) {
    return [
      el(0, 1.5, 21, 21, C.yellowEdge),
      el(0, -1, 21, 21, C.yellow),
      el(0, -1, 17, 17, tint(C.yellow)),
      tx(money(worth), 0, -1, 19),
    ];
  }
  return [
    rc(-40, -19, 80, 41, 5, shade(colour)),
    rc(-40, -22, 80, 41, 5, colour),
    rc(-36, -18, 72, 33, 12, tint(colour, 0.75)),
    ...[-35, 35].flatMap(x => [-17.5, 14.5].map(y => el(x, y, 1.5, 1.5, C.white))),
    tx(money(worth), 0, -1.5, 24),
  ];
}

/** The fewest coins and notes that make the sum, none above `largest`. */
export function piecesOf(sum: number, largest = 100): number[] {
  const worth = worths.find(each => each <= Math.min(sum, largest));
  return worth ? [worth, ...piecesOf(sum - worth, largest)] : [];
}

/** Coins and notes in rows, as large as the box allows. */
export function spread(pieces: number[], box: Box, most = 1.4): N[] {
  const widthOf = (worth: number) => (worth === 1 ? 46 : 84);
  const layouts = range(pieces.length, 1).map(across => {
    const rows = range(Math.ceil(pieces.length / across)).map(i => pieces.slice(i * across, (i + 1) * across));
    const widths = rows.map(row => row.reduce((sum, worth) => sum + widthOf(worth), 0));
    return {rows, widths, scale: Math.min(most, box.w / Math.max(...widths), box.h / (48 * rows.length))};
  });
  const {rows, widths, scale} = layouts.reduce((best, each) => (each.scale >= best.scale ? each : best));
  return rows.flatMap((row, i) => {
    const y0 = round(box.y + box.h / 2 + 48 * scale * (i - (rows.length - 1) / 2));
    let x = box.x + (box.w - widths[i]! * scale) / 2;
    return row.map(worth => {
      x += widthOf(worth) * scale;
      return g(0, 0, drawMoney(worth), {x0: round(x - (widthOf(worth) * scale) / 2), y0, sc: round(scale)});
    });
  });
}

const toy = (name: string) => things.find(({one}) => one.en === name)!.draw;
const goods = [
  {zh: '皮球', en: 'ball', draw: everyday.ball},
  {zh: '挂钟', en: 'clock', draw: everyday.clock},
  {zh: '帽子', en: 'hat', draw: everyday.hat},
  {zh: '礼物', en: 'present', draw: everyday.present},
  {zh: '相框', en: 'picture', draw: everyday.photo},
  {zh: '玩具车', en: 'toy car', draw: toy('car')},
  {zh: '玩具鸭', en: 'toy duck', draw: toy('duck')},
];
export const someGoods = (random: Random) => random.shuffled(goods);

/** A thing above its price tag; (x, y) is the thing's middle. */
export function forSale(draw: N[], price: number | '?', x: number, y: number, size = 84): N[] {
  const tag = y + size / 2 + 22;
  return [
    thingAt(draw, x, y, size),
    sh(`M${x - 33} ${tag}L${x - 22} ${tag - 13}H${x + 30}V${tag + 13}H${x - 22}Z`, C.white, {s: C.amber, w: 2.5}),
    ln(`M${x - 25} ${tag}H${x - 24.9}`, C.amber, 4),
    tx({zh: `¥${price}`, en: `$${price}`}, x + 4, tag, 19),
  ];
}
