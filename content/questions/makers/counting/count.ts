import type {N} from '../../../art/kit';
import {card, groups, inset, thingAt, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import {counted, snacks, type Thing, thingNamed, things} from '../../things';
import type {Draft, Maker} from '../Maker';
import {captioned} from '../geometry/boards';
import {byFilling, byNumberCard, byPictureCard, byPlacingNumbers, byPlacingOne} from '../shared/answering';
import {anyForm, ramp} from '../shared/forms';
import {range} from '../shared/lists';
import {marker, nearMisses} from '../shared/options';
import {ground} from '../shared/pictures';
import {badge, basket, paints, pale} from './props';

/** By the lesson's largest number. The numbers that it introduces come most often. */
const numbers: Record<string, number[]> = {
  3: [1, 2, 2, 3, 3],
  5: [3, 4, 4, 4, 5, 5, 5, 5],
  7: [6, 7],
  9: [8, 9],
  10: [7, 8, 8, 9, 9, 10, 10, 10, 10],
};

/** Placed irregularly, so that the child has to keep track of what is counted. */
function scattered(random: Random, {draw}: Thing, count: number): N[] {
  const [across, down] = count <= 5 ? [3, 2] : [4, 3];
  const [w, h] = [296 / across, 180 / down];
  return random
    .shuffled(range(across * down))
    .slice(0, count)
    .map(cell => {
      const x = 12 + w * ((cell % across) + 0.5) + random.whole(-9, 9);
      const y = 10 + h * (Math.floor(cell / across) + 0.5) + random.whole(-4, 4);
      return thingAt(draw, x, y, h * 0.82);
    });
}

function howMany(random: Random, number: number, most: number, size: number): Draft {
  const thing = random.pick(things);
  const layout = random.pick(['rows', 'dice', 'scattered'] as const);
  const drawn =
    layout === 'scattered'
      ? scattered(random, thing, number)
      : groups(thing, [number], inset(wholePicture, 16), layout).flat();
  return {
    ask: {zh: `数一数，有几${thing.many.zh}？`, en: `How many ${thing.many.en} are there?`},
    show: [ground(random), ...drawn],
    ...byNumberCard(random, number, {most: most + 1}),
    size: size + (layout === 'scattered' ? 0.4 : -0.2),
  };
}

function whichCard(random: Random, number: number, most: number, size: number): Draft {
  const thing = random.pick(things);
  const wanted = counted(thing, number);
  const others = nearMisses(random, number, Math.min(most + 1, 10));
  return {
    ask: {zh: `哪张卡片上有${wanted.zh}？`, en: `Which card has ${wanted.en}?`},
    text: '',
    show: [],
    ...byPictureCard(
      random,
      groups(thing, [number, ...others], inset(card, 6), random.pick(['rows', 'dice'] as const)),
    ),
    size,
  };
}

const basketThings = [...snacks, ...['flower', 'star', 'duck', 'car'].map(thingNamed)];

function fillBasket(random: Random, number: number, most: number, size: number): Draft {
  const thing = random.pick(basketThings);
  const wanted = counted(thing, number);
  const inside = {x: 34, y: 46, w: 252, h: 94};
  return {
    ask: {zh: `往篮子里放${wanted.zh}`, en: `Put ${wanted.en} in the basket.`},
    show: [ground(random), ...basket(inside), ...badge(number, 160, 168, 21, pale(random.pick(paints), 0.65))],
    ...byFilling(thing, [{...inside, holds: most <= 5 ? 10 : 12, label: {zh: '篮子', en: 'basket'}}], number),
    size,
  };
}

/** Groups side by side, each above a target. */
const sideBySide = (random: Random, thing: Thing, counts: number[]) =>
  captioned(random, counts.length, (box, i) => groups(thing, counts, inset(box, 8), 'dice')[i]!);

function numberGroups(random: Random, number: number, pool: number[], size: number): Draft {
  const thing = random.pick(things);
  const counts = random.shuffled([number, random.pick(pool.filter(other => other !== number))]);
  const {show, targets} = sideBySide(random, thing, counts);
  return {
    ask: {
      zh: `每组有几${thing.many.zh}？把数放在下面`,
      en: `How many ${thing.many.en}? Put the number under each group.`,
    },
    show,
    ...byPlacingNumbers(random, targets, counts, nearMisses(random, number, Math.max(...pool) + 1)),
    size,
  };
}

function markGroup(random: Random, number: number, most: number, size: number): Draft {
  const thing = random.pick(snacks);
  const wanted = counted(thing, number);
  const counts = random.shuffled([number, ...nearMisses(random, number, Math.min(most + 1, 10))]);
  const {show, targets} = sideBySide(random, thing, counts);
  return {
    ask: {zh: `哪一组有${wanted.zh}？放上星星`, en: `Put the star under the group of ${wanted.en}.`},
    show,
    ...byPlacingOne(marker, targets, counts.indexOf(number)),
    size,
  };
}

/** How many are there? Where are so many? Put so many in the basket. */
export const count: Maker = (random, argument) => {
  const pool = numbers[argument];
  if (!pool) throw new Error(`No lesson counts to ${argument}`);
  const most = Number(argument);
  const number = random.pick(pool);
  const size = 0.2 * ramp(number, pool[0]!, most);
  return anyForm(random, [
    [13, () => howMany(random, number, most, size)],
    [3, () => whichCard(random, number, most, size)],
    [2, () => fillBasket(random, number, most, size)],
    [2, () => numberGroups(random, number, pool, size)],
    [2, () => markGroup(random, number, most, size)],
  ]);
};
