/*
 * Makes questions about equal shares from one division: a number of parts, the size of each and a
 * kind of snack. The total is the product of the two, so it divides without remainder. The forms
 * hide one side of that division: they ask for the size of a share, for the number of plates, for
 * the card with equal shares, or have the snacks dealt out onto plates. The first two lay out the
 * whole supply above the shares.
 */
import {C, type N, rc} from '../../../art/kit';
import {columns, groups, inset, spaced, thingAt} from '../../groups';
import type {Random} from '../../Random';
import {counted, snacks, type Thing} from '../../things';
import type {Draft, Maker} from '../Maker';
import {byFilling, byKeys, byPictureCard} from '../shared/answering';
import {anyForm, ramp} from '../shared/forms';
import {range} from '../shared/lists';
import {ground} from '../shared/pictures';
import {numbered} from '../shared/words';
import {animals} from './animals';
import {dish, pale, query, queryAbove} from './props';

/** A total of at most `most`, in two to `mostParts` equal parts of two to `mostEach`. */
function division(random: Random, most: number, mostParts = 5, mostEach = 9) {
  // `parts` is drawn first and limits `each`: with `most` 12 and 4 parts, a share is at most 3.
  // `most` must be at least twice `mostParts`, or there is no room for shares of two.
  const parts = random.whole(2, mostParts);
  const each = random.whole(2, Math.min(mostEach, Math.floor(most / parts)));
  const thing = random.pick(snacks);
  return {thing, parts, each, all: counted(thing, parts * each), size: ramp(parts * each, 4, most)};
}

/** In rows of ten at most, at the top of the picture, so that the rows' length gives no hint to the shares. */
function supply({draw}: Thing, count: number): N[] {
  // Step and left edge come from the first row, so a shorter last row starts at the left under the
  // others. 24 things make rows of 10, 10 and 4, at heights 14, 50 and 86.
  const step = Math.min(296 / Math.min(count, 10), 46);
  const left = 160 - (step * (Math.min(count, 10) - 1)) / 2;
  const rows = spaced(Math.ceil(count / 10), 36, 50);
  return range(count).map(i => thingAt(draw, left + step * (i % 10), rows[Math.floor(i / 10)]!, step * 0.94));
}

function howManyEach(random: Random, most: number): Draft {
  const {thing, parts, each, all, size} = division(random, most);
  const animal = random.pick(animals);
  const eaters = counted(animal, parts);
  return {
    ask: {
      zh: `${all.zh}平均分给${eaters.zh}，每只分几${thing.measure}？`,
      en: `${eaters.en} share ${all.en} equally. How many each?`,
    },
    show: [
      ground(random),
      ...supply(thing, parts * each),
      ...spaced(parts, Math.min(304 / parts, 84)).flatMap(x => [
        thingAt(animal.draw, x, 124, 52),
        ...dish({x: x - 27, y: 148, w: 54, h: 42}),
        ...query(x, 168, 12),
      ]),
    ],
    ...byKeys(random, each),
    size,
  };
}

function howManyPlates(random: Random, most: number): Draft {
  const {thing, parts, each, all, size} = division(random, most, 6, 5);
  // The sample plate shows `each` discs, not snacks, so that counting the snacks still gives the
  // total.
  const plate = {x: 14, y: 112, w: 190, h: 72};
  return {
    ask: {
      zh: `${all.zh}，每盘放${each}${thing.measure}，能放几盘？`,
      en: `${all.en}, ${each} on each plate. How many plates?`,
    },
    show: [
      ground(random),
      ...supply(thing, parts * each),
      ...dish(plate),
      // A pale sample of one plate; its things are not part of the total.
      ...groups({...thing, draw: [rc(-15, -15, 30, 30, 15, pale(C.sky, 0.6))]}, [each], inset(plate, 12)).flat(),
      ...dish({x: 222, y: 160, w: 82, h: 24}),
      ...queryAbove(263, 154),
    ],
    ...byKeys(random, parts),
    size,
  };
}

function whichIsFair(random: Random): Draft {
  const {thing, parts, each, size} = division(random, 12, 3, 4);
  // Moves `count` things from one share to another, so the total stays right and only the sharing
  // is wrong: with 3 parts of 4, `moved(1)` gives 5, 3 and 4 in some order.
  const moved = (count: number) => random.shuffled([each + count, each - count, each].slice(0, parts));
  // A card has one strip for each share. The largest share is 4 + 2 = 6 things, which at 16 units
  // apart just fits the strip's 98.
  const face = (shares: number[]) =>
    spaced(parts, 96 / parts, 50).flatMap((y, i) => [
      rc(1, y - 44 / parts, 98, 88 / parts, 12, pale(C.sky)),
      ...spaced(shares[i]!, 16, 50).map(x => thingAt(thing.draw, x, y, 17)),
    ]);
  // Moving two from a share of 2 would leave it empty, so one share gets an extra thing instead:
  // 2, 3, 2.
  const unfair = each > 2 ? moved(2) : [each, each + 1, each].slice(0, parts);
  return {
    ask: {zh: '哪一种是平均分？', en: 'Which card shows equal shares?'},
    text: '',
    show: [],
    ...byPictureCard(random, [range(parts).fill(each), moved(1), unfair].map(face)),
    size: size - 0.3,
  };
}

function dealOut(random: Random): Draft {
  // These limits keep `each` at 5 or less. Every plate holds 6, so a full plate is never the right
  // share and the space on it does not give the answer away.
  const {thing, parts, each, all, size} = division(random, 12, 4, 5);
  const animal = random.pick(animals);
  const eaters = counted(animal, parts);
  const plates = columns({x: 10, y: 78, w: 300, h: 110}, parts, 6);
  return {
    ask: {zh: `把${all.zh}平均分给${eaters.zh}`, en: `Share ${all.en} equally between ${eaters.en}.`},
    show: [
      ground(random),
      ...plates.flatMap(plate => [thingAt(animal.draw, plate.x + plate.w / 2, 44, 62), ...dish(plate)]),
    ],
    ...byFilling(
      thing,
      plates.map((plate, i) => ({...inset(plate, 6), holds: 6, label: numbered('盘子', 'plate', i)})),
      each,
    ),
    size: size - 0.1,
  };
}

/** Fair shares: the first step to division. */
export const share: Maker = (random, argument) =>
  anyForm(random, [
    [4, () => howManyEach(random, Number(argument))],
    [2, () => howManyPlates(random, Number(argument))],
    [1, () => whichIsFair(random)],
    [3, () => dealOut(random)],
  ]);
