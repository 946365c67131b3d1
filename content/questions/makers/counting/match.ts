/*
 * Makes questions on having just as many. Small numbers are matched by finding an equal group or
 * by giving each animal one snack; larger ones use a long and a short row, whose difference
 * `unequal` picks and the child names or fills in. The rows come from `twoRows`, which gets the
 * number of places and returns the parts to draw them and the target for what is laid out.
 */
import {C, el, rc} from '../../../art/kit';
import {card, groups, inset, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import {snacks, thing as thingOf, things} from '../../things';
import type {Draft, Maker} from '../Maker';
import {byFilling, byNumberCard, byPictureCard} from '../shared/answering';
import {anyForm, ramp} from '../shared/forms';
import {coinToss} from '../shared/lists';
import {nearMisses} from '../shared/options';
import {ground} from '../shared/pictures';
import {animals} from './animals';
import {query} from './props';
import {twoRows} from './rows';

const dot = thingOf('圆点', 'dot', '个', [el(0, 0, 15, 15, C.violet)]);

function whichHasAsMany(random: Random, most: number): Draft {
  const number = random.whole(1, most);
  const [shown, other] = random.shuffled(things);
  const onCards = random.part() < 0.3 ? dot : other!;
  const wrong = nearMisses(random, number, most);
  // The cards are always laid out as 'dice', the shown group only sometimes, so the same number
  // may look different and has to be counted.
  const layout = random.pick(['rows', 'dice'] as const);
  return {
    ask: {
      zh: `哪组${onCards.one.zh}和${shown!.one.zh}一样多？`,
      en: `Which card has one ${onCards.one.en} for each ${shown!.one.en}?`,
    },
    text: '',
    show: [
      ground(random),
      ...groups(shown!, [number], {...inset(wholePicture, 14), w: 208}, layout).flat(),
      rc(232, 91, 22, 6, 3, C.mute),
      rc(232, 103, 22, 6, 3, C.mute),
      ...query(285, 99, 22),
    ],
    ...byPictureCard(random, groups(onCards, [number, ...wrong], inset(card, 6), 'dice')),
    size: ramp(number, 1, most),
  };
}

function oneForEach(random: Random, most: number): Draft {
  const number = random.whole(2, most);
  const [animal, snack] = [random.pick(animals), random.pick(snacks)];
  // The number of places depends on `most` and not on `number`, so the width of the rows does not
  // give the answer away.
  const {mats, row, rest} = twoRows(random, most + 1);
  return {
    ask: {zh: `给每${animal.many.zh}一${snack.many.zh}`, en: `Give each ${animal.one.en} one ${snack.one.en}.`},
    show: [...mats, ...row(animal, number, 0)],
    ...byFilling(snack, [rest(0)], number),
    size: ramp(number, 1, most),
  };
}

function unequal(random: Random, most: number) {
  const lead = random.whole(1, 5);
  // Starting at `lead` + 1 leaves at least one thing in the short row: a lead of 5 needs a long
  // row of 6 or more.
  const many = random.whole(Math.max(3, lead + 1), most);
  return {many, few: many - lead, size: ramp(many, 3, most)};
}

/** How many must join the short row, or leave the long one? */
function howManyToEven(random: Random, most: number, adds: boolean): Draft {
  // `one` always fills the long row and `other` the short one, while `longRow` decides which of
  // them is on top. With 8 and 5 the answer is 3 whether things are added or taken away, so `adds`
  // changes only the words.
  const {many, few, size} = unequal(random, most);
  const [one, other] = random.shuffled(things);
  const {mats, row, links} = twoRows(random, many);
  const longRow = random.whole(0, 1);
  return {
    ask: adds
      ? {zh: `再添几${other!.many.zh}，两排就一样多？`, en: `How many more ${other!.many.en} make the rows equal?`}
      : {zh: `去掉几${one!.many.zh}，两排就一样多？`, en: `How many ${one!.many.en} must go to make the rows equal?`},
    show: [
      ...mats,
      ...(many < 7 || coinToss(random) ? links(few) : []),
      ...row(one!, many, longRow),
      ...row(other!, few, 1 - longRow),
    ],
    ...byNumberCard(random, many - few),
    size,
  };
}

function makeEven(random: Random, most: number): Draft {
  const {many, few, size} = unequal(random, most - 1);
  const [one, other] = random.shuffled(things);
  // `unequal` was given `most` - 1, so there is at least one place more than the long row fills.
  // The end of the row therefore does not show where to stop.
  const {mats, row, rest} = twoRows(random, Math.min(most, many + 2));
  return {
    ask: {zh: `添上${other!.one.zh}，让两排一样多`, en: `Add ${other!.many.en} to make the rows equal.`},
    show: [...mats, ...row(one!, many, 0), ...row(other!, few, 1)],
    ...byFilling(other!, [rest(few)], many - few),
    size,
  };
}

/** Up to five, a group with just as many is found; above, two rows are made equal. */
export const match: Maker = (random, argument) => {
  const most = Number(argument);
  return most <= 5
    ? anyForm(random, [
        [2, () => whichHasAsMany(random, most)],
        [1, () => oneForEach(random, most)],
      ])
    : anyForm(random, [
        [4, () => howManyToEven(random, most, true)],
        [2, () => howManyToEven(random, most, false)],
        [3, () => makeEven(random, most)],
      ]);
};
