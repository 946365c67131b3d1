/*
 * Asks where numbers lie on a line, with houses standing on the numbers in question. `street`
 * picks the houses, draws the line and returns numbers, positions and hardness; each form then
 * adds animals or targets on top. `homes` and `xs` run in the same order from left to right, and
 * the forms rely on a shared index to join a number to its house and its dweller. For 100 the
 * hundred chart takes over.
 */
import {C, el, ln, type N, rc, round, sh, tx} from '../../../art/kit';
import {squareAt, thingAt} from '../../groups';
import type {Random} from '../../Random';
import type {Draft, Maker} from '../Maker';
import {byCard, byKeys, byPlacingNumbers} from '../shared/answering';
import {anyForm} from '../shared/forms';
import {range} from '../shared/lists';
import {optionOf} from '../shared/options';
import {ground} from '../shared/pictures';
import {numbered} from '../shared/words';
import {someAnimals} from './animals';
import {hundredChart} from './hundredChart';
import {arrow, paints, query} from './props';

/**
 * Height of the line; marks, house posts and the numbers below are all placed from it.
 */
const AXIS = 146;

/** A number line up to `most` with `count` houses on it, above marks that bear no number. */
function street(random: Random, most: number, count: number) {
  // From 0 the marks are half as far apart, which makes them harder to count.
  const from = random.part() < 0.7 ? most - 10 : 0;
  const xOf = (number: number) => round(22 + (264 * (number - from)) / (most - from));
  const homes: number[] = [];
  const teens = range(9, most - 9).filter(number => number % 5);
  // A low number is only used where the teens leave no room for another house.
  for (const number of [...random.shuffled(teens), ...(from ? [] : [random.whole(2, 4)])]) {
    // A house takes a number only if it stands 52 or more from all others, which keeps the roofs
    // apart. On a line of ten steps that is two numbers, on one from 0 to 20 it is four.
    if (homes.length < count && homes.every(home => Math.abs(xOf(home) - xOf(number)) >= 52)) homes.push(number);
  }
  // Houses were found in random order, with the low number tried last; sorting puts them in order
  // from left to right.
  homes.sort((a, b) => a - b);

  const helped = from > 0 && random.part() < 0.5;
  const marks = range(most - from + 1, from);
  // Multiples of 5 bear their number. With help, so do others, but not a house's own number or the
  // ones next to it: a house at 13 leaves 12, 13 and 14 bare.
  const isNamed = (number: number) => number % 5 === 0 || (helped && homes.every(home => Math.abs(home - number) > 1));
  const colours = random.shuffled(paints);
  const show: N[] = [
    ground(random),
    arrow(12, 308, AXIS, C.body),
    ln(marks.map(n => `M${xOf(n)} ${AXIS - (n % 5 ? 6 : 10)}V${AXIS}`).join(''), C.body, 2.5),
    ...marks.filter(isNamed).map(number => tx(number, xOf(number), AXIS + 21, 18)),
    ...homes.flatMap((home, i) => {
      const [x, paint] = [xOf(home), colours[i]!];
      return [
        ln(`M${x} 112V${AXIS}`, paint, 3),
        el(x, AXIS, 5, 5, paint),
        rc(x - 23, 66, 46, 48, 7, C.white, {s: paint, line: 3}),
        sh(`M${x - 24} 66L${x} 42L${x + 24} 66Z`, paint, {s: paint, w: 4}),
      ];
    }),
  ];
  return {homes, show, xs: homes.map(xOf), size: from ? (helped ? 0 : 0.5) : 1};
}

function whichNumber(random: Random, most: number): Draft {
  const {homes, show, xs, size} = street(random, most, 1);
  const [animal] = someAnimals(random, 1);
  return {
    ask: {zh: `${animal!.one.zh}的家在哪个数上？`, en: `At which number does the ${animal!.one.en} live?`},
    show: [...show, thingAt(animal!.draw, xs[0]!, 90, 40), ...query(xs[0]!, 23, 14)],
    ...byKeys(random, homes[0]!, [], {most}),
    size,
  };
}

function whoLivesThere(random: Random, most: number): Draft {
  const {homes, show, xs, size} = street(random, most, 3);
  const living = someAnimals(random, homes.length);
  // The low house that may stand on a line from 0 is there to fill the street and is never asked
  // for.
  const asked = random.pick(homes.filter(home => home > most - 10));
  const right = living[homes.indexOf(asked)]!;
  return {
    ask: {zh: `谁的家在${asked}？`, en: `Who lives at ${asked}?`},
    show: [...show, ...living.map(({draw}, i) => thingAt(draw, xs[i]!, 90, 40))],
    ...byCard(random, [right, ...living.filter(other => other !== right)].map(optionOf)),
    size,
  };
}

function sendHome(random: Random, most: number): Draft {
  const {homes, show, xs, size} = street(random, most, random.whole(2, 3));
  const houses = xs.map((x, i) => ({...squareAt(x, 91, 40), label: numbered('房子', 'house', i)}));
  // Wrong numbers for the spare tile: houses at 12 and 17 give 11, 13, 16 and 18. Houses are at
  // least two numbers apart, so none of these is another house's number.
  const neighbours = homes.flatMap(home => [home - 1, home + 1]);
  return {
    ask: {zh: '把数字送回数轴上的家', en: 'Put the numbers in their homes on the line.'},
    show,
    ...byPlacingNumbers(random, houses, homes, neighbours),
    size,
  };
}

/** Where a number is: on a number line, or up to 100 in the hundred chart. */
export const line: Maker = (random, argument) => {
  const most = Number(argument);
  if (most === 100) return hundredChart(random);
  return anyForm(random, [
    [5, () => whichNumber(random, most)],
    [2, () => whoLivesThere(random, most)],
    [3, () => sendHome(random, most)],
  ]);
};
