/*
 * Makes questions on equal groups of snacks on plates, from naming the picture to laying it out.
 * `equalGroups` draws the snack, the number of plates and the number on each once, and hands them
 * to the chosen form with one hardness for all forms. Four forms show the plates through
 * `servings`; in `layOut` the child builds the total from plates instead. `plates` comes first in
 * a name such as 3x4, but `each` comes first in a product.
 */
import {type N, tx} from '../../../art/kit';
import {card, inset, packed, spaced, squareAt} from '../../groups';
import type {Random} from '../../Random';
import {counted, snacks, type Thing} from '../../things';
import type {Option} from '../../types';
import type {Draft, Maker} from '../Maker';
import {byCard, byKeys, byPlacing} from '../shared/answering';
import {anyForm, ramp} from '../shared/forms';
import {coinToss, range} from '../shared/lists';
import {ground} from '../shared/pictures';
import {crate, dish, paints} from './props';

type Plates = {thing: Thing; plates: number; each: number; size: number};

/** Three plates in a row at most; `flat` keeps all in one row at the top. */
function servings({thing, plates, each}: Plates, flat = false): N[] {
  // Four plates stand as 2 and 2, five as 3 and 2. The first row is never the shorter one, so its
  // count can set the width of all plates: 3 in a row get 304 / 3 - 5, about 96, cut to 94 when
  // there are two rows.
  const rows = flat || plates <= 3 ? [plates] : [plates - 2, 2];
  const width = Math.min(304 / rows[0]! - 5, rows.length > 1 ? 94 : 112);
  const height = rows.length > 1 ? 84 : Math.min(width * 1.45, 102);
  const middles = spaced(rows.length, 93, flat ? 66 : 98);
  return rows.flatMap((count, row) =>
    spaced(count, width + 5).flatMap(x => {
      const box = {x: x - width / 2, y: middles[row]! - height / 2, w: width, h: height};
      return [...dish(box), ...packed(thing.draw, each, inset(box, 6), 36)];
    }),
  );
}

const named = (plates: number, each: number): Option => ({
  value: `${plates}x${each}`,
  label: {zh: `${plates}个${each}`, en: `${plates} groups of ${each}`},
});

function whichWords(random: Random, asked: Plates): Draft {
  const {plates, each, size} = asked;
  // Turning 3x3 round would give the right card again, so equal numbers take one plate more, 4x3.
  // For 2 plates of 5 the cards are 2x5, 5x2 and one of 2x6, 3x6 and 5x7; no two cards share a
  // value.
  const turned = plates === each ? named(plates + 1, each) : named(each, plates);
  const miscounted = random.pick([named(plates, each + 1), named(plates + 1, each + 1), named(each, each + plates)]);
  return {
    ask: {zh: '图中是几个几？', en: 'What does the picture show?'},
    show: [ground(random), ...servings(asked)],
    ...byCard(random, [named(plates, each), turned, miscounted]),
    size,
  };
}

function howManyInAll(random: Random, asked: Plates): Draft {
  const {thing, plates, each, size} = asked;
  const all = plates * each;
  // `text` follows the spread of `byKeys`, so it replaces any text from there: 4+4+4=() or 4×3=()
  // for 3 plates of 4.
  return {
    ask: {
      zh: `${plates}盘${thing.one.zh}，每盘${each}${thing.measure}，一共多少${thing.measure}？`,
      en: `${plates} groups of ${each}. How many ${thing.many.en} in all?`,
    },
    show: [ground(random), ...servings(asked)],
    ...byKeys(random, all),
    text: `${coinToss(random) ? range(plates).fill(each).join('+') : `${each}×${plates}`}=()`,
    size,
  };
}

function asProduct(random: Random, asked: Plates): Draft {
  const {plates, each, size} = asked;
  return {
    ask: {zh: `把加法写成乘法：是几个${each}？`, en: `How many groups of ${each} are there?`},
    show: [ground(random), ...servings(asked)],
    ...byKeys(random, plates),
    text: `${range(plates).fill(each).join('+')}=${each}×()`,
    size,
  };
}

function fillWords(random: Random, asked: Plates, most: number): Draft {
  const gaps = [
    {...squareAt(80, 160, 52), label: {zh: '有几盘', en: 'number of groups'}},
    {...squareAt(240, 160, 52), label: {zh: '每盘有几个', en: 'number in each group'}},
  ];
  // Both answers lie from 2 to `most`, so these tiles hold them. With 3 plates of 3 both gaps need
  // the same tile, hence the supply 'many'.
  const tiles = range(most, 1).map(number => ({value: String(number)}));
  return {
    ask: {zh: '是几个几？把数字放进去', en: 'How many groups of how many?'},
    show: [ground(random), ...servings(asked, true), tx({zh: '个', en: 'groups of'}, 160, 160, 22)],
    ...byPlacing(tiles, gaps, [[String(asked.plates)], [String(asked.each)]], 'many'),
    size: asked.size,
  };
}

function layOut(random: Random, {thing, plates, each, size}: Plates): Draft {
  const table = {x: 22, y: 20, w: 276, h: 156};
  const all = counted(thing, plates * each);
  // The one piece is a full plate that counts for `each`: a solution of 12 with plates of 4 takes
  // three of them.
  const plate = {
    value: String(each),
    label: counted(thing, each),
    show: [...dish({x: 3, y: 2, w: 94, h: 93}), ...packed(thing.draw, each, inset(card, 10), 38)],
  };
  return {
    ask: {zh: `每盘${each}${thing.measure}，摆出${all.zh}`, en: `Lay out ${all.en} in groups of ${each}.`},
    show: [ground(random), ...crate(table, random.pick(paints))],
    ...byPlacing([plate], [{...table, holds: 6, label: {zh: '托盘', en: 'tray'}}], [[String(plates * each)]], 'sum'),
    size,
  };
}

/** Groups of equal size: the first step to multiplication. */
export const equalGroups: Maker = (random, argument) => {
  const most = Number(argument);
  const [plates, each] = [random.whole(2, most), random.whole(2, most)];
  // Hardness is 0 for 2 plates of 2 and 1 when both numbers are `most`.
  const asked = {thing: random.pick(snacks), plates, each, size: ramp(plates + each, 4, 2 * most)};
  return anyForm(random, [
    [5, () => whichWords(random, asked)],
    [5, () => howManyInAll(random, asked)],
    [4, () => asProduct(random, asked)],
    [3, () => fillWords(random, asked, most)],
    [3, () => layOut(random, asked)],
  ]);
};
