import {C, el, type N, rc, shade, tx} from '../../../art/kit';
import {card, inset, thingAt, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import type {Box, ByLanguage} from '../../types';
import {slot} from '../geometry/boards';
import {arrow, tint} from '../geometry/plane';
import {byKeys, byPictureCard} from '../shared/answering';
import {type Form, grown, makerOf} from '../shared/forms';
import {some} from '../shared/lists';
import {ground} from '../shared/pictures';
import {forSale, money, piecesOf, someGoods, spread, UNIT, worths} from './money';

const moneyCard = (pieces: number[]) => spread(pieces, inset(card, 4), pieces.length > 1 ? 1 : 1.5);
const rightSide: Box = {x: 122, y: 14, w: 186, h: 172};

/** A tray on the right takes any coins and notes up to `largest`; only their sum counts. */
function payInto(sum: number, largest: number, label: ByLanguage) {
  const target = {x: 126, y: 42, w: 178, h: 140, holds: 12, label};
  const tray: N[] = [
    rc(119, 14, 192, 179, 14, shade(tint(C.teal), 0.14)),
    rc(119, 10, 192, 179, 14, tint(C.teal)),
    tx(label, 215, 26, 16),
    slot(target),
  ];
  const options = worths
    .filter(worth => worth <= largest)
    .toReversed()
    .map(worth => ({value: String(worth), label: money(worth), show: moneyCard([worth])}));
  return {tray, by: 'place' as const, board: {targets: [target], supply: 'sum' as const}, options, answer: String(sum)};
}

const whichMoney: Form = (random, hard) => {
  const offered = some(random, hard < 0.4 ? worths.slice(2) : worths, 3);
  const {zh, en} = money(offered[0]!);
  const pictures = offered.map(worth => moneyCard([worth]));
  return {ask: {zh: `哪个是${zh}？`, en: `Which one is worth ${en}?`}, show: [], ...byPictureCard(random, pictures)};
};

const countMoney: Form = (random, hard) => {
  const sum = grown(random, hard, 2, 10);
  const pieces = piecesOf(sum, random.pick(sum > 5 ? [1, 5, 5, 5] : [1]));
  return {
    ask: {zh: '一共有多少钱？', en: 'How much money is there?'},
    show: [ground(random), ...spread(hard < 0.5 ? pieces : random.shuffled(pieces), inset(wholePicture, 16))],
    ...byKeys(random, sum, [pieces.length], {unit: UNIT}),
  };
};

const swaps = [
  [5, 1],
  [10, 5],
  [10, 1],
  [20, 10],
  [20, 5],
  [50, 10],
  [100, 50],
] as const;
const exchange: Form = (random, hard) => {
  const [large, small] = swaps[grown(random, hard, 0, swaps.length - 1)]!;
  const isCoin = small === 1;
  return {
    ask: {
      zh: `1张${large}元可以换几${isCoin ? '枚' : '张'}${small}元？`,
      en: `How many $${small} ${isCoin ? 'coins' : 'notes'} make $${large}?`,
    },
    show: [
      ground(random),
      ...spread([large], {x: 14, y: 40, w: 116, h: 120}),
      arrow([174, 100], 0, 30),
      ...spread([small], {x: 190, y: 40, w: 116, h: 120}),
      tx({zh: `几${isCoin ? '枚' : '张'}？`, en: 'how many?'}, 248, 152, 17, C.violet),
    ],
    ...byKeys(random, large / small, [large, large - small]),
  };
};

const piggyBank: N[] = [
  ...[-11, 5].map(x => rc(x, 9, 6, 9, 2.5, shade(C.pink))),
  el(7, -11, 4, 5, shade(C.pink)),
  el(-1, 2, 17, 13.5, shade(C.pink)),
  el(-1, 0.5, 17, 13, C.pink),
  rc(13, -3, 7, 9, 3, shade(C.pink)),
  rc(-8, -9.5, 10, 2, 1, C.ink),
  el(9, -3, 1.6, 1.9, C.ink),
];
const saveUp: Form = (random, hard) => {
  const sum = grown(random, hard, 2, 10);
  const {zh, en} = money(sum);
  const {tray, ...board} = payInto(sum, 10, {zh: '存钱', en: 'savings'});
  return {
    ask: {zh: `拿出${zh}存起来`, en: `Put ${en} in the piggy bank.`},
    show: [ground(random), thingAt(piggyBank, 60, 84, 92), tx(money(sum), 60, 152, 26), ...tray],
    ...board,
  };
};

const payPrice: Form = (random, hard) => {
  const {zh, en, draw} = someGoods(random)[0]!;
  const price = grown(random, hard, 6, 50);
  const {tray, ...board} = payInto(price, 20, {zh: '付钱', en: 'pay here'});
  return {
    ask: {zh: `买${zh}，请正好付${price}元`, en: `Pay exactly $${price} for the ${en}.`},
    show: [ground(random), ...forSale(draw, price, 60, 80), ...tray],
    ...board,
  };
};

/** The sums that two or three pieces make; more would be too small on a card. */
const fewPieces = [6, 7, 11, 12, 15, 16, 21, 22, 25, 26, 30, 31, 35, 40, 41, 45, 50];
const whichPays: Form = (random, hard) => {
  const {zh, en, draw} = someGoods(random)[0]!;
  const first = grown(random, hard, 0, fewPieces.length - 4);
  const sums = some(random, fewPieces.slice(first, first + 4), 3);
  const pictures = sums.map(sum => moneyCard(piecesOf(sum, 20)));
  return {
    ask: {zh: `哪些钱正好能买${zh}？`, en: `Which is the exact money for the ${en}?`},
    show: [ground(random), ...forSale(draw, sums[0]!, 160, 78, 110)],
    ...byPictureCard(random, pictures),
  };
};

const priceOf: Form = (random, hard) => {
  const {zh, en, draw} = someGoods(random)[0]!;
  const price = grown(random, hard, 11, 49);
  return {
    ask: {zh: `这些钱正好买${zh}，${zh}多少钱？`, en: `This pays exactly for the ${en}. What does it cost?`},
    show: [
      ground(random),
      ...forSale(draw, '?', 60, 80),
      ...spread(piecesOf(price, random.pick([10, 20])), rightSide, 1.1),
    ],
    ...byKeys(random, price, [price + 5, price - 5, price + 10], {unit: UNIT}),
  };
};

/** Whole tens and a small price, which children of this level can add. */
function twoPrices(random: Random, sum: number) {
  const one = random.pick([random.whole(2, 9), 10 * random.whole(1, Math.floor((sum - 1) / 10))]);
  return random.shuffled([one, sum - one]);
}

const payForTwo: Form = (random, hard) => {
  const sum = grown(random, hard, 12, 50);
  const goods = someGoods(random);
  return {
    ask: {zh: '买这两样东西，要付多少钱？', en: 'How much do you pay for both?'},
    show: [
      ground(random),
      ...twoPrices(random, sum).flatMap((price, i) => forSale(goods[i]!.draw, price, 90 + 140 * i, 80, 96)),
    ],
    ...byKeys(random, sum, [sum - 10, sum + 10], {unit: UNIT}),
  };
};

/** The price is one that the next smaller note would not cover. */
function purchase(random: Random, hard: number) {
  const [paid, least] = (
    [
      [10, 6],
      [20, 11],
      [50, 21],
      [100, 51],
    ] as const
  )[grown(random, hard, 0, 3)]!;
  const price =
    paid > 20 && hard < 0.7 ? 5 * random.whole(Math.ceil(least / 5), paid / 5 - 1) : random.whole(least, paid - 2);
  return {paid, price, ...someGoods(random)[0]!};
}

const workOutChange: Form = (random, hard) => {
  const {paid, price, zh, en, draw} = purchase(random, hard);
  return {
    ask: {zh: `买${zh}付了${paid}元，应找回多少钱？`, en: `You buy the ${en} with a $${paid} note. How much change?`},
    show: [
      ground(random),
      ...forSale(draw, price, 80, 80, 96),
      tx({zh: '付了', en: 'you give'}, 226, 52, 16, C.body),
      ...spread([paid], {x: 156, y: 60, w: 140, h: 90}, 1.6),
    ],
    ...byKeys(random, paid - price, [paid - price + 10, price], {unit: UNIT}),
  };
};

const whichChange: Form = (random, hard) => {
  const {paid, zh, en, draw} = purchase(random, hard);
  const fitting = [1, 2, 3, 5, 10, 20, ...fewPieces].filter(sum => sum < Math.max(4, paid / 2));
  const sums = some(random, fitting, 3);
  const pictures = sums.map(sum => moneyCard(piecesOf(sum)));
  return {
    ask: {zh: `买${zh}付了${paid}元，应找回哪些钱？`, en: `You buy the ${en} with a $${paid} note. Pick your change.`},
    show: [
      ground(random),
      ...forSale(draw, paid - sums[0]!, 80, 80, 96),
      ...spread([paid], {x: 156, y: 50, w: 140, h: 100}, 1.6),
    ],
    ...byPictureCard(random, pictures),
  };
};

const giveChange: Form = (random, hard) => {
  const {paid, price, zh, en, draw} = purchase(random, hard);
  const {tray, ...board} = payInto(paid - price, 20, {zh: '找零', en: 'change'});
  return {
    ask: {zh: `顾客买${zh}付了${paid}元，请找零`, en: `Sam buys the ${en} with a $${paid} note. Give the change.`},
    show: [
      ground(random),
      ...forSale(draw, price, 60, 46, 66),
      ...spread([paid], {x: 12, y: 128, w: 96, h: 60}),
      ...tray,
    ],
    ...board,
  };
};

export const cash = makerOf({
  10: [whichMoney, countMoney, countMoney, exchange, saveUp, saveUp],
  50: [payPrice, payPrice, whichPays, whichPays, priceOf, payForTwo],
});
export const change = makerOf({100: [workOutChange, whichChange, giveChange]});
