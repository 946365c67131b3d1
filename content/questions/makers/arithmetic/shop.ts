// The shop: goods with their prices, and what is bought there.
import {ball, hand, stopwatch, trophy} from '../../../art/items';
import {C, g, type N} from '../../../art/kit';
import {columns, thingAt} from '../../groups';
import type {Random} from '../../Random';
import {things} from '../../things';
import type {ByLanguage} from '../../types';
import {counted, withArticle} from '../shared/words';
import {friends, sheet, standing, tile} from './drawing';
import type {Sum} from './Sum';

type Good = {zh: string; en: string; many?: string; measure: string; draw: N[]};
export const goods: Good[] = [
  {zh: '皮球', en: 'ball', measure: '个', draw: ball},
  {zh: '奖杯', en: 'trophy', many: 'trophies', measure: '个', draw: [g(0, 0, trophy, {sc: 0.85})]},
  {
    zh: '秒表',
    en: 'stopwatch',
    many: 'stopwatches',
    measure: '块',
    draw: [g(0, 0, [...stopwatch, ...hand], {sc: 0.7, y0: 3})],
  },
  {zh: '玩具车', en: 'toy car', measure: '辆', draw: things.find(({one}) => one.en === 'car')!.draw},
  {zh: '玩具鸭', en: 'toy duck', measure: '只', draw: things.find(({one}) => one.en === 'duck')!.draw},
];

/** One to three goods, each above its price; a friend looks at a single one. */
export function shelfOf(random: Random, shown: Good[], prices: ByLanguage[]): N[] {
  const isAlone = prices.length === 1;
  const stalls = columns(isAlone ? {x: 140, y: 20, w: 150, h: 160} : {x: 12, y: 20, w: 296, h: 160}, prices.length, 10);
  return [
    ...(isAlone ? [standing(random.pick(friends), 70, 182, 150)] : []),
    ...stalls.flatMap((box, i) => [
      sheet(box),
      thingAt(shown[i]!.draw, box.x + box.w / 2, 74, 74),
      ...tile(prices[i]!, box.x + box.w / 2, 150, 84, 36, C.yellow, 17),
    ]),
  ];
}

/** A good as the sentences need it: "3个皮球" and "3 balls", "一个皮球" and "a ball". */
const wordsOf = ({zh, en, many, measure}: Good) => ({
  zh,
  en,
  measure,
  several: (count: string) => ({zh: `${count}${measure}${zh}`, en: counted(Number(count), en, many)}),
  single: {zh: `一${measure}${zh}`, en: withArticle(en)},
});
type Words = ReturnType<typeof wordsOf>;

type Purchase = {zh: string; en: string; /** Undefined where the price is asked for. */ prices: (string | undefined)[]};
type Told = {numbers: string[]; pay: (amount?: string) => ByLanguage; one: Words; other: Words; unit: string};

/** By the formula, with an "n" for each number. */
const purchases: Record<string, (told: Told) => Purchase> = {
  'n+n': ({numbers, one, other, unit}) => ({
    zh: `${one.single.zh}和${other.single.zh}一共要多少${unit}？`,
    en: `How much do ${one.single.en} and ${other.single.en} cost together?`,
    prices: numbers,
  }),
  'n+n+n': ({numbers, unit}) => ({
    zh: `三样都买，一共要多少${unit}？`,
    en: 'How much do all three cost together?',
    prices: numbers,
  }),
  'n-n': ({numbers, one, other, unit}) => ({
    zh: `${one.zh}比${other.zh}贵多少${unit}？`,
    en: `How much more does the ${one.en} cost than the ${other.en}?`,
    prices: numbers,
  }),
  'n+n-n': ({numbers: [first, second, off], pay, unit}) => ({
    zh: `两样都买，便宜${pay(off).zh}，要付多少${unit}？`,
    en: `You buy both and get ${pay(off).en} off. How much do you pay?`,
    prices: [first, second],
  }),
  'n*n': ({numbers: [price, count = ''], one, unit}) => ({
    zh: `买${one.several(count).zh}要多少${unit}？`,
    en: `How much do ${one.several(count).en} cost?`,
    prices: [price],
  }),
  'n/n': ({numbers: [all, count = ''], pay, one, unit}) => ({
    zh: `${one.several(count).zh}要${pay(all).zh}，每${one.measure}多少${unit}？`,
    en: `${one.several(count).en} cost ${pay(all).en}. How much is one?`,
    prices: [undefined],
  }),
  'n/n r': ({numbers: [all, price], pay, one, unit}) => ({
    zh: `${pay(all).zh}能买几${one.measure}${one.zh}，还剩多少${unit}？`,
    en: `How many can you buy with ${pay(all).en}, and how much is left?`,
    prices: [price],
  }),
  'n*n+n': ({numbers: [price, count = '', further], one, other, unit}) => ({
    zh: `${one.several(count).zh}和${other.single.zh}一共要多少${unit}？`,
    en: `How much do ${one.several(count).en} and ${other.single.en} cost?`,
    prices: [price, further],
  }),
  'n*n-n': ({numbers: [price, count = '', off], pay, one, unit}) => ({
    zh: `买${one.several(count).zh}，便宜${pay(off).zh}，要付多少${unit}？`,
    en: `You buy ${one.several(count).en} and get ${pay(off).en} off. How much do you pay?`,
    prices: [price],
  }),
  'n+n*n': ({numbers: [first, price, count = ''], one, other, unit}) => ({
    zh: `${one.single.zh}和${other.several(count).zh}一共要多少${unit}？`,
    en: `How much do ${one.single.en} and ${other.several(count).en} cost?`,
    prices: [first, price],
  }),
  'n-n*n': ({numbers: [all, price, count = ''], pay, one, unit}) => ({
    zh: `有${pay(all).zh}，买${one.several(count).zh}，还剩多少${unit}？`,
    en: `You have ${pay(all).en} and buy ${one.several(count).en}. How much is left?`,
    prices: [price],
  }),
  'n/n+n': ({numbers: [all, count = '', further], pay, one, other, unit}) => ({
    zh: `${one.several(count).zh}要${pay(all).zh}。${one.single.zh}和${other.single.zh}要多少${unit}？`,
    en: `${one.several(count).en} cost ${pay(all).en}. How much do ${one.single.en} and ${other.single.en} cost?`,
    prices: [undefined, further],
  }),
  '(n+n)*n': ({numbers: [first, second, count], one, other, unit}) => ({
    zh: `${one.single.zh}和${other.single.zh}是一套，买${count}套要多少${unit}？`,
    en: `${one.single.en} and ${other.single.en} make a set. How much do ${count} sets cost?`,
    prices: [first, second],
  }),
  '(n-n)/n': ({numbers: [all, price, count], pay, one, unit}) => ({
    zh: `有${pay(all).zh}，买${one.single.zh}，剩下的由${count}人平分，每人多少${unit}？`,
    en: `You have ${pay(all).en} and buy ${one.single.en}. ${count} friends share the rest. How much each?`,
    prices: [price],
  }),
  '(n-n)*n': ({numbers: [price, off, count = ''], pay, one, unit}) => ({
    zh: `今天每${one.measure}便宜${pay(off).zh}，买${one.several(count).zh}要多少${unit}？`,
    en: `Each ${one.en} is ${pay(off).en} cheaper today. How much do ${one.several(count).en} cost?`,
    prices: [price],
  }),
  '[n-(n+n)]*n': ({numbers: [price, off, more, count = ''], pay, one, unit}) => ({
    zh: `每${one.measure}便宜${pay(off).zh}，再便宜${pay(more).zh}，买${one.several(count).zh}要多少${unit}？`,
    en: `Each ${one.en} is ${pay(off).en} off, then another ${more} off. How much do ${count} cost?`,
    prices: [price],
  }),
  'n/[(n-n)*n]': ({numbers: [all, price, off, count = ''], pay, one}) => ({
    zh: `今天每${one.measure}便宜${pay(off).zh}，每盒${one.several(count).zh}，${pay(all).zh}能买几盒？`,
    en: `Each ${one.en} is ${pay(off).en} cheaper. A box holds ${count}. How many boxes for ${pay(all).en}?`,
    prices: [price],
  }),
  'n*n*n': ({numbers: [price, count = '', boxes], one, unit}) => ({
    zh: `每盒${one.several(count).zh}，买${boxes}盒要多少${unit}？`,
    en: `A box holds ${one.several(count).en}. How much do ${boxes} boxes cost?`,
    prices: [price],
  }),
  'n*n+n*n': ({numbers: [first = '', price, second = ''], one, unit}) => ({
    zh: `先买${one.several(first).zh}，又买${second}${one.measure}，一共要多少${unit}？`,
    en: `You buy ${one.several(first).en}, then ${second} more. How much do you pay?`,
    prices: [price],
  }),
};

/** Large whole numbers would be odd as money, so whole prices are in coins. */
const currencies = {
  whole: {
    unit: '金币',
    pay: (amount = '?') => ({zh: `${amount}金币`, en: amount === '1' ? '1 coin' : `${amount} coins`}),
  },
  decimal: {
    unit: '元',
    pay: (amount = '?') => ({
      zh: `${amount}元`,
      en: `$${amount.includes('.') ? Number(amount).toFixed(2) : amount}`,
    }),
  },
};

const capital = (words: string) => words.charAt(0).toUpperCase() + words.slice(1);

/** The sum as a purchase; undefined if there is no story for it, or half a ball would have to be bought. */
export function purchaseOf({kind, tokens, operators, written, remainder}: Sum) {
  const shape = tokens.map(token => (typeof token === 'number' ? 'n' : token)).join('') + (remainder ? ' r' : '');
  const tell = purchases[shape];
  const isDivided = operators.some((sign, i) => '*/'.includes(sign) && written[i + 1]!.includes('.'));
  if (!tell || isDivided || kind === 'fraction') return undefined;
  const {pay, unit} = currencies[kind];
  return (random: Random) => {
    const shown = random.shuffled(goods);
    const [one, other] = [wordsOf(shown[0]!), wordsOf(shown[1]!)];
    const {zh, en, prices} = tell({numbers: written, pay, unit, one, other});
    return {ask: {zh, en: capital(en)}, nodes: shelfOf(random, shown, prices.map(pay))};
  };
}
