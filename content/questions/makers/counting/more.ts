import {C, g, ln, type N} from '../../../art/kit';
import {card, groups, inset, mat, thingAt, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import {things} from '../../things';
import {numberCards, pictureCards} from '../cards';
import type {Draft, Maker} from '../Maker';
import {whichIsLonger} from '../measures/ruler';
import {pencil} from '../pencils';

/** Which group has more, or fewer? */
function whichGroup(random: Random, most: number): Draft {
  const thing = random.pick(things);
  const few = random.whole(1, most - 1);
  const larger = random.whole(few + 1, most);
  const asksMore = random.part() < 0.6;
  const [right, wrong] = asksMore ? [larger, few] : [few, larger];
  return {
    ask: asksMore
      ? {zh: `哪边的${thing.one.zh}多？`, en: `Which side has more ${thing.many.en}?`}
      : {zh: `哪边的${thing.one.zh}少？`, en: `Which side has fewer ${thing.many.en}?`},
    text: '',
    show: [],
    by: 'choice',
    ...pictureCards(random, groups(thing, [right, wrong], inset(card, 6), 'dice')),
    // Groups that differ by one are the hard ones.
    size: larger + 5 / (larger - few),
  };
}

/** How many more are in the upper row? Both rows lie one under the other, partner by partner. */
function howManyMore(random: Random, most: number): Draft {
  const [one, other] = random.shuffled(things) as [(typeof things)[number], (typeof things)[number]];
  const few = random.whole(1, most - 1);
  const many = random.whole(few + 1, Math.min(most, few + 5));
  const cell = Math.min(300 / many, 60);
  const row = (draw: N[], count: number, y: number) =>
    Array.from({length: count}, (_, i) => thingAt(draw, 10 + cell * (i + 0.5), y, cell * 0.86));
  return {
    ask: {
      zh: `${one.one.zh}比${other.one.zh}多几${one.measure}？`,
      en: `How many more ${one.many.en} than ${other.many.en}?`,
    },
    text: '',
    show: [
      mat({x: 0, y: 14, w: 320, h: 80}, 0),
      mat({x: 0, y: 106, w: 320, h: 80}, 1),
      ...row(one.draw, many, 54),
      ...row(other.draw, few, 146),
    ],
    by: 'choice',
    answer: String(many - few),
    options: numberCards(random, many - few, {least: 1}),
    size: many,
  };
}

/** The same thing in different sizes. */
function whichSize(random: Random): Draft {
  const thing = random.pick(things);
  const sizes = random.pick([
    [88, 40],
    [84, 52],
    [90, 62, 36],
  ]);
  const asksBig = random.part() < 0.5;
  const three = sizes.length > 2;
  return {
    ask: asksBig
      ? {
          zh: `哪${thing.measure}${thing.one.zh}${three ? '最' : '更'}大？`,
          en: `Which ${thing.one.en} is ${three ? 'the biggest' : 'bigger'}?`,
        }
      : {
          zh: `哪${thing.measure}${thing.one.zh}${three ? '最' : '更'}小？`,
          en: `Which ${thing.one.en} is ${three ? 'the smallest' : 'smaller'}?`,
        },
    text: '',
    show: [],
    by: 'choice',
    ...pictureCards(
      random,
      (asksBig ? sizes : sizes.toReversed()).map(size => [thingAt(thing.draw, 50, 50, size)]),
    ),
    size: sizes.length * 10 - (sizes[0]! - sizes[1]!) / 10,
  };
}

const colours = [
  {zh: '红', en: 'red', paint: C.red},
  {zh: '蓝', en: 'blue', paint: C.sky},
  {zh: '绿', en: 'green', paint: C.green},
  {zh: '黄', en: 'yellow', paint: C.yellow},
] as const;

const wordOf = (asksLong: boolean, count: number) => {
  if (asksLong) return {zh: count > 2 ? '最长' : '更长', en: count > 2 ? 'the longest' : 'longer'};
  return {zh: count > 2 ? '最短' : '更短', en: count > 2 ? 'the shortest' : 'shorter'};
};
type Painted = (typeof colours)[number];
/** From corner to corner of its card. */
const onCard = (paint: string): N[] => [g(0, 0, pencil(0, 29, 58, paint), {rot: 45, sc: 1.8, x0: 50, y0: 50})];
/** One of these pencils is asked for; the cards show them all in one length. */
const whichPencil = (painted: Painted[], wanted: Painted, asksLong: boolean) => {
  const word = wordOf(asksLong, painted.length);
  return {
    ask: {zh: `哪支铅笔${word.zh}？`, en: `Which pencil is ${word.en}?`},
    text: '',
    by: 'choice' as const,
    answer: wanted.en,
    options: painted.map(({en, paint}) => ({value: en, show: onCard(paint)})),
  };
};

/** Pencils side by side on one line. */
function whichLength(random: Random): Draft {
  const count = random.whole(2, 4);
  const painted = random.shuffled(colours).slice(0, count);
  const gap = random.pick([14, 20, 28]);
  const start = random.whole(50, 150 - gap * (count - 1) + 20);
  const lengths = random.shuffled(painted.map((_, i) => start + gap * i));
  const asksLong = random.part() < 0.5;
  const wanted = painted[lengths.indexOf(asksLong ? Math.max(...lengths) : Math.min(...lengths))]!;
  return {
    ...whichPencil(painted, wanted, asksLong),
    show: [
      mat(wholePicture, 1),
      ln('M30 182H290', C.line, 3),
      ...painted.flatMap(({paint}, i) => pencil(160 + (i - (count - 1) / 2) * 56, 180, lengths[i]!, paint)),
    ],
    size: count * 10 - gap / 10,
  };
}

export const more: Maker = (random, argument) => {
  if (argument === 'size') return whichSize(random);
  if (argument === 'length') return whichLength(random);
  if (argument === 'ruler') return whichIsLonger(random);
  const most = Number(argument);
  return most <= 5 ? whichGroup(random, most) : howManyMore(random, most);
};
