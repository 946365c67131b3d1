/*
 * Makes questions about places in a queue that is counted from a flag, which may stand at either
 * end. One helper lays out the flag, the first badge and the middles of the places. It lists the
 * middles from the flag on, so index 0 is place 1 whichever way the queue runs. Two forms share a
 * drawn line of animals and ask for an animal's place or for the animal at a place; the third
 * draws empty seats and has one animal put in the right one.
 */
import {C, ln, type N, rc, sh} from '../../../art/kit';
import {spaced, thingAt} from '../../groups';
import type {Random} from '../../Random';
import type {Draft, Maker} from '../Maker';
import {byCard, byNumberCard, byPlacingOne} from '../shared/answering';
import {anyForm, ramp} from '../shared/forms';
import {nearMisses, optionOf} from '../shared/options';
import {numbered, ordinal} from '../shared/words';
import {type Animal, animals, bodyAt, someAnimals} from './animals';
import {arrow, badge, meadow, paints, pale, queryAbove, slab} from './props';

/** The middles of a queue's places, from its head on. One queue in four is counted from the right. */
function queue(random: Random, length: number) {
  // The queue keeps within 304 units: 8 places are 38 apart, while 5 would be 60.8 apart and are
  // held to 60.
  const step = Math.min(304 / length, 60);
  const fromRight = random.part() < 0.25;
  const xs = fromRight ? spaced(length, step).toReversed() : spaced(length, step);
  // `way` is 1 or -1 and turns all that is drawn beside the head, so that the pole stands just
  // outside the first place and the arrow points down the queue.
  const [first, way] = [xs[0]!, fromRight ? -1 : 1];
  const pole = first - way * (step / 2 + 2);
  const start: N[] = [
    ...meadow(random, 140),
    ln(`M${pole} 20V150`, C.mute, 3),
    sh(`M${pole} 20L${pole + way * 34} 33L${pole} 46Z`, C.red, {s: C.red, w: 3}),
    ...badge(1, first, 177, 12, C.white),
    arrow(first + way * 20, first + way * 56, 178),
  ];
  return {xs, step, start, size: 0.7 * ramp(length, 5, 10) + (fromRight ? 0.5 : 0)};
}

function lineUp(random: Random, most: number) {
  const standing = someAnimals(random, random.whole(5, most));
  const {xs, step, start, size} = queue(random, standing.length);
  const face = step * 1.02;
  const y = 156 - face * 1.15;
  const drawn = (animal: Animal, i: number) => [bodyAt(animal, xs[i]!, y, face), thingAt(animal.draw, xs[i]!, y, face)];
  // Place 1 is left out, since its badge already shows the number.
  const place = random.whole(2, standing.length);
  return {
    standing,
    place,
    size,
    show: [...start, ...standing.flatMap(drawn)],
    mark: queryAbove(xs[place - 1]!, y - face / 2 - 2),
  };
}

function whichPlace(random: Random, most: number): Draft {
  const {standing, place, size, show, mark} = lineUp(random, most);
  const {one} = standing[place - 1]!;
  // These options are relabelled below as ordinals. Their values stay as they are, so that the
  // answer still matches.
  const cards = byNumberCard(random, place, {most: standing.length});
  return {
    ask: {zh: `从小旗数起，${one.zh}排第几？`, en: `Count from the flag. Which place is the ${one.en} in?`},
    show: [...show, ...mark],
    ...cards,
    options: cards.options.map(({value}) => ({value, label: ordinal(Number(value))})),
    size,
  };
}

function whoIsThere(random: Random, most: number): Draft {
  // `mark` is not taken here, because it would point at the answer.
  const {standing, place, size, show} = lineUp(random, most);
  const others = nearMisses(random, place, standing.length);
  return {
    ask: {zh: `从小旗数起，谁排${ordinal(place).zh}？`, en: `Count from the flag. Who is ${ordinal(place).en}?`},
    show,
    ...byCard(
      random,
      [place, ...others].map(at => optionOf(standing[at - 1]!)),
    ),
    size,
  };
}

function takeSeat(random: Random): Draft {
  // More than eight seats would be too small to hit.
  const {xs, step, start, size} = queue(random, random.whole(5, 8));
  const animal = random.pick(animals);
  const place = random.whole(1, xs.length);
  const paint = random.pick(paints);
  // Eight seats are 38 apart and would be only 28 wide. The floor of 36 keeps them large and still
  // leaves 2 units between them.
  const side = Math.max(36, step - 10);
  const seats = xs.map((x, i) => ({
    x: x - side / 2,
    y: 126 - side,
    w: side,
    h: side,
    label: numbered('座位', 'seat', i),
  }));
  return {
    ask: {
      zh: `从小旗数起，让${animal.one.zh}坐${ordinal(place).zh}个座位`,
      en: `Put the ${animal.one.en} in the ${ordinal(place).en} seat from the flag.`,
    },
    show: [
      ...start,
      ...seats.flatMap(({x, y, w, h}) => [
        ln(`M${x + 7} 132V154M${x + w - 7} 132V154`, C.mute, 4),
        rc(x, y, w, h + 6, 9, pale(paint, 0.6)),
        ...slab({x, y: 127, w, h: 8}, paint, 4),
      ]),
    ],
    ...byPlacingOne(optionOf(animal), seats, place - 1),
    size: size + 0.15,
  };
}

/** Places in a queue. */
export const nth: Maker = (random, argument) =>
  anyForm(random, [
    [4, () => whichPlace(random, Number(argument))],
    [3, () => whoIsThere(random, Number(argument))],
    [3, () => takeSeat(random)],
  ]);
