import {C, type N, tx} from '../../../art/kit';
import {inset, thingAt} from '../../groups';
import type {Random} from '../../Random';
import {type Thing, things} from '../../things';
import type {Box, ByLanguage} from '../../types';
import type {Draft, Maker} from '../Maker';
import {byKeys, byPlacing} from '../shared/answering';
import {pickTwo, range, repeat} from '../shared/lists';
import {mistakeCards, tiles} from '../shared/options';
import {ground} from '../shared/pictures';
import {counted, nthBox} from '../shared/words';
import {crossLast, oneGroup, sideBySide} from './counters';
import {arrow, belongings, type Friend, friends, heap, sheet, standing, tile} from './drawing';
import {goods, shelfOf} from './shop';

type Sentence = {first: number; sign: '+' | '-'; second: number; result: number};
const sentence = (first: number, sign: '+' | '-', second: number): Sentence => ({
  first,
  sign,
  second,
  result: sign === '+' ? first + second : first - second,
});
const write = ({first, sign, second, result}: Sentence) => `${first}${sign}${second}=${result}`;
/** Returns the same for 2+3=5, 3+2=5 and 5-2=3, because one picture can show all of them. */
const family = ({first, second, result}: Sentence) => [first, second, result].toSorted((a, b) => a - b).join();

/** The whole picture, or its upper part when a number sentence is below. */
const scene = (whole: boolean): Box => ({x: 12, y: 12, w: 296, h: whole ? 176 : 120});

/** The number sentence below the picture, with its last two numbers to fill in. */
function toComplete({first, sign, second, result}: Sentence, picture: N[], offered: number[]) {
  const targets = [134, 228].map((x, i) => ({x, y: 141, w: 52, h: 50, label: nthBox(i)}));
  return {
    show: [
      ...picture,
      ...tile(first, 66, 166, 52, 50, C.sky),
      tx(sign.replace('-', '−'), 113, 165, 30),
      tx('=', 207, 165, 30),
      ...targets.map(target => sheet(target)),
    ],
    ...byPlacing(tiles(offered.toSorted((a, b) => a - b)), targets, [second, result], 'many'),
  };
}

function readPicture(random: Random, most: number): Draft {
  const all = range(most - 1, 2).flatMap(whole =>
    range(whole - 1, 1).flatMap(part => [sentence(whole - part, '+', part), sentence(whole, '-', part)]),
  );
  const shown = random.pick(all);
  const {first, sign, second, result} = shown;
  const {draw} = random.pick(things);
  const picture = (whole: boolean) => [
    ground(random),
    ...(sign === '+'
      ? [
          ...sideBySide([repeat(first, draw), repeat(second, draw)], '', scene(whole), 34),
          arrow(171, whole ? 100 : 72, 149, whole ? 100 : 72),
        ]
      : oneGroup(crossLast(repeat(first, draw), second), scene(whole))),
  ];
  const size = Math.max(first, result) + random.part();
  const form = random.part();
  if (form < 0.32) {
    const ask = {zh: '看图，把算式摆完整', en: 'Look at the picture and finish the sum.'};
    return {ask, ...toComplete(shown, picture(false), range(most, 1)), size};
  }
  if (form < 0.5) {
    const ask = {zh: '看图想一想，是加还是减？', en: 'Look at the picture. Plus or minus?'};
    const text = `${first}()${second}=${result}`;
    return {ask, text, show: picture(true), by: 'choice', answer: sign, options: tiles(['+', '-']), size};
  }
  const others = random.shuffled(all.filter(other => family(other) !== family(shown)));
  const alike = others.filter(other => other.first === first || other.second === second);
  return {
    ask: {zh: '哪个算式和图的意思一样？', en: 'Which sum goes with the picture?'},
    text: '',
    show: picture(true),
    by: 'choice',
    ...mistakeCards(random, write(shown), [...alike, ...others].map(write), 3),
    size,
  };
}

type Told = {one: Friend; other: Friend; thing: Thing; second: number};
const some = (count: number, {one, many}: Thing) => counted(count, one.en, many.en);
const has = ({name}: Friend, count: number, thing: Thing) => ({
  zh: `${name.zh}有${count}${thing.many.zh}`,
  en: `${name.en} has ${some(count, thing)}`,
});

/**
 * `tell` returns the sentences after the first one, which is like "Owl has 5 cars". With `isGone`, the picture shows
 * these things with some crossed out; otherwise it shows two friends.
 */
type Story = {sign: '+' | '-'; tell: (told: Told) => ByLanguage; isGone?: true};
const stories: Record<string, Story[]> = {
  '+': [
    {
      sign: '+',
      tell: ({other: {name}, thing: {measure}, second}) => ({
        zh: `${name.zh}有${second}${measure}。一共有多少${measure}？`,
        en: `${name.en} has ${second}. How many do they have in all?`,
      }),
    },
    {
      sign: '+',
      tell: ({one, other: {name}, thing: {measure}, second}) => ({
        zh: `${name.zh}又送来${second}${measure}。现在一共有多少${measure}？`,
        en: `${name.en} brings ${second} more. How many has ${one.name.en} got now?`,
      }),
    },
  ],
  '-': [
    {
      sign: '-',
      isGone: true,
      tell: ({other: {name}, thing: {measure}, second}) => ({
        zh: `送给${name.zh}${second}${measure}。还剩多少${measure}？`,
        en: `${name.en} gets ${second} of them. How many are left?`,
      }),
    },
    {
      sign: '-',
      isGone: true,
      tell: ({thing: {measure}, second}) => ({
        zh: `不见了${second}${measure}。还剩多少${measure}？`,
        en: `Then ${second} of them ${second === 1 ? 'goes' : 'go'} missing. How many are left?`,
      }),
    },
  ],
  d: [
    {
      sign: '-',
      tell: ({one, other: {name}, thing: {measure}, second}) => ({
        zh: `${name.zh}有${second}${measure}。${one.name.zh}比${name.zh}多几${measure}？`,
        en: `${name.en} has ${second}. How many more does ${one.name.en} have?`,
      }),
    },
    {
      sign: '-',
      tell: ({one, other: {name}, thing: {measure}, second}) => ({
        zh: `${name.zh}有${second}${measure}。${name.zh}比${one.name.zh}少几${measure}？`,
        en: `${name.en} has ${second}. How many fewer does ${name.en} have?`,
      }),
    },
  ],
};

/** A strip for each friend. Long rows hold ten things, so that two strips can be compared. */
function strips(rows: [Friend, N[][]][], {x, y, w, h}: Box): N[] {
  const high = (h + 6) / rows.length - 6;
  const indent = rows.length > 1 ? 48 : 82;
  const hasLongRows = rows.length > 1 && (high < 70 || rows.some(([, pieces]) => pieces.length > 10));
  return rows.flatMap(([friend, pieces], row) => {
    const box = {x: x + indent, y: y + row * (high + 6), w: w - indent, h: high};
    const middle = box.y + high / 2;
    const inLongRow = (piece: N[], i: number) => {
      const left = box.x + 15 + 23.5 * (i % 10) + (i % 10 > 4 ? 6 : 0);
      return thingAt(piece, left, middle + (pieces.length > 10 ? (i < 10 ? -13 : 13) : 0), 22);
    };
    return [
      rows.length > 1 ? thingAt(friend.face, x + 21, middle, 46) : standing(friend, x + 38, middle + 56, 112),
      sheet(box),
      ...(hasLongRows ? pieces.map(inLongRow) : heap(pieces, inset(box, 5), rows.length > 1 ? 37 : 44)),
    ];
  });
}

/** Two friends and what they have, for a sum up to 20. `draw` takes the room for the picture. */
function tellStory(random: Random, {tell, isGone}: Story, first: number, second: number) {
  const [one, other] = pickTwo(random, friends);
  const thing = random.pick(belongings);
  const [start, rest] = [has(one, first, thing), tell({one, other, thing, second})];
  const owned = repeat(first, thing.draw);
  const shown: [Friend, N[][]][] = isGone
    ? [[one, crossLast(owned, second)]]
    : [
        [one, owned],
        [other, repeat(second, thing.draw)],
      ];
  return {
    ask: {zh: `${start.zh}，${rest.zh}`, en: `${start.en}. ${rest.en}`},
    draw: (isWhole: boolean) => strips(shown, scene(isWhole)),
  };
}
/** For a sum that is shown as a formula too. */
export function storyOf(random: Random, sign: '+' | '-', first: number, second: number) {
  const {ask, draw} = tellStory(random, random.pick(stories[sign]!), first, second);
  return {ask, nodes: draw(true)};
}

function story(random: Random, topic: string, most: number): Draft {
  const chosen = random.pick(stories[topic]!);
  const {sign} = chosen;
  const whole = random.whole(11, most - 2);
  const part = random.whole(Math.max(2, whole - 11), 9);
  const told = sentence(sign === '+' ? whole - part : whole, sign, part);
  const {first, second, result} = told;
  const {ask, draw} = tellStory(random, chosen, first, second);
  const picture = (isWhole: boolean) => [ground(random), ...draw(isWhole)];
  const size = whole + random.part();
  if (random.part() < 0.3) {
    const near = range(3, result - random.whole(0, 2));
    return {ask, ...toComplete(told, picture(false), [first, second, ...near]), size};
  }
  return {
    ask,
    text: '',
    show: picture(true),
    ...byKeys(random, result, [sign === '+' ? first - second : first + second]),
    size,
  };
}

/** One to three goods with their prices; one of them is bought many times. */
function shopping(random: Random, most: number): Draft {
  const shelf = random.shuffled(goods).slice(0, random.whole(1, 3));
  const prices = shelf.map(() => random.whole(12, most));
  const wanted = random.whole(0, shelf.length - 1);
  const [{zh, en, many, measure}, price] = [shelf[wanted]!, prices[wanted]!];
  const count = random.whole(11, 39);
  return {
    ask: {zh: `买${count}${measure}${zh}，一共要多少元？`, en: `How much do ${counted(count, en, many)} cost?`},
    text: '',
    show: [
      ground(random),
      ...shelfOf(
        random,
        shelf,
        shelf.map(({measure: each}, i) => ({zh: `${prices[i]}元/${each}`, en: `$${prices[i]} each`})),
      ),
    ],
    // The last mistake leaves the second partial product unshifted.
    ...byKeys(
      random,
      price * count,
      [price * (count - 1), price * (count + 1), price * ((count % 10) + Math.floor(count / 10))],
      {step: 10},
    ),
    unit: {zh: '元', en: 'dollars'},
    size: price * count,
  };
}

/** Stories of one step. The argument is their topic and largest number, or that number alone for "read the picture". */
export const word: Maker = (random, argument) => {
  const [topic = '', most] = argument.split(' ');
  if (!most) return readPicture(random, Number(topic));
  return topic === '*' ? shopping(random, Number(most)) : story(random, topic, Number(most));
};
