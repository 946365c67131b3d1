import {C, ln, type N, tx} from '../../../art/kit';
import {card, columns, inset, thingAt} from '../../groups';
import type {Random} from '../../Random';
import type {Draft, Maker} from '../Maker';
import {byPictureCard, byPlacing} from '../shared/answering';
import {distinct, range} from '../shared/lists';
import {mistakeCards, tiles} from '../shared/options';
import {ground} from '../shared/pictures';
import {nthBox} from '../shared/words';
import {arrow, friends, PAINTS, sheet} from './drawing';
import {figure, largeFigure, painted, someKind} from './figures';

type Asked = Omit<Draft, 'size'>;
type Share = {count: number; parts: number};
/** The share that is asked for, two others of different worth, and how they are written. */
type Shares = {share: Share; others: Share[]; isDecimal: boolean};

const write = ({count, parts}: Share, isDecimal = false) => (isDecimal ? `0.${count}` : `${count}/${parts}`);
const pieces = (random: Random, {count, parts}: Share) =>
  painted(count, parts, random.pick(PAINTS), count === 1 ? random.whole(0, parts - 1) : 0);

function sharesOf(random: Random, argument: string): Shares {
  if (argument === '1') {
    const parts = random.pick([2, 3]);
    return {
      share: {count: 1, parts},
      others: [5 - parts, 4].map(other => ({count: 1, parts: other})),
      isDecimal: false,
    };
  }
  const parts = argument === 'n' ? random.whole(4, 9) : Number(argument);
  const count = random.whole(argument === 'n' ? 2 : 1, parts - 1);
  const others = distinct(random, 3, 1, parts - 1).filter(other => other !== count);
  return {
    share: {count, parts},
    others: others.slice(0, 2).map(other => ({count: other, parts})),
    isDecimal: parts === 10 && random.part() < 0.7,
  };
}

function answered(random: Random, {share, others, isDecimal}: Shares) {
  const {count, parts} = share;
  const slips = isDecimal
    ? [`0.0${count}`, String(count), `0.${parts - count}`]
    : [`${parts - count}/${parts}`, ...(2 * count < parts ? [`${count}/${parts - count}`] : [`${count}/${parts + 1}`])];
  const wrong = [...random.shuffled(slips), ...others.map(other => write(other, isDecimal))];
  return {
    by: 'keys' as const,
    keys: isDecimal ? ('decimal' as const) : ('fraction' as const),
    ...mistakeCards(random, write(share, isDecimal), wrong),
  };
}

function nameIt(random: Random, shares: Shares): Asked {
  const {share, isDecimal} = shares;
  return {
    ask: isDecimal
      ? {zh: '涂色部分用小数表示是多少？', en: 'How much is coloured? Give a decimal.'}
      : {zh: '涂色部分是整个图形的几分之几？', en: 'What fraction of the shape is coloured?'},
    text: isDecimal && random.part() < 0.4 ? `{{${write(share)}}}=()` : '',
    show: [ground(random), ...largeFigure(someKind(random, share.parts), pieces(random, share))],
    ...answered(random, shares),
  };
}

function onLine(random: Random, shares: Shares): Asked {
  const {share, isDecimal} = shares;
  const at = (step: number) => 30 + (260 * step) / share.parts;
  const ticks = range(share.parts + 1).map(i => `M${at(i)} ${i % 5 ? 130 : 124}V142`);
  return {
    ask: isDecimal
      ? {zh: '箭头指的是哪个小数？', en: 'Which decimal does the arrow point to?'}
      : {zh: '箭头指的是哪个分数？', en: 'Which fraction does the arrow point to?'},
    text: '',
    show: [
      ground(random),
      ln(`M16 142H304${ticks.join('')}`, C.body, 2.5),
      ln(`M30 142H${at(share.count)}`, C.orange, 6),
      tx(0, 30, 165, 22),
      tx(1, 290, 165, 22),
      thingAt(random.pick(friends).face, at(share.count), 54, 62),
      arrow(at(share.count), 92, at(share.count), 118),
    ],
    ...answered(random, shares),
  };
}

function findIt(random: Random, {share, others, isDecimal}: Shares): Asked {
  const paint = random.pick(PAINTS);
  const onCard = ({count, parts}: Share) =>
    figure(someKind(random, parts), painted(count, parts, paint), inset(card, 8));
  const pictures: N[][] = [share, ...others].map(onCard);
  // The right number of parts, but not equal ones: the coloured part is far larger than its share.
  if (share.parts <= 3) {
    const cuts = share.parts === 2 ? [0, 0.76, 1] : [0, 0.62, 0.84, 1];
    pictures[2] = figure(random.pick(['bar', 'cake'] as const), painted(1, share.parts, paint), inset(card, 8), cuts);
  }
  const written = write(share, isDecimal);
  return {
    ask: {zh: `哪个图形的涂色部分是${written}？`, en: `Which shape has ${written} coloured?`},
    text: '',
    show: [],
    ...byPictureCard(random, pictures),
  };
}

function matchThem(random: Random, {share, others, isDecimal}: Shares): Asked {
  const shown = random.shuffled([share, ...others]);
  const boxes = columns({x: 10, y: 14, w: 300, h: 104}, 3, 8);
  const targets = boxes.map(({x, w}, i) => ({x: x + w / 2 - 32, y: 126, w: 64, h: 62, label: nthBox(i)}));
  const written = shown.map(each => write(each, isDecimal));
  return {
    ask: isDecimal
      ? {zh: '给涂色部分配上小数', en: 'Match each coloured part to its decimal.'}
      : {zh: '给涂色部分配上分数', en: 'Match each coloured part to its fraction.'},
    show: [
      ground(random),
      ...shown.flatMap((each, i) => figure(someKind(random, each.parts), pieces(random, each), inset(boxes[i]!, 4))),
      ...targets.map(target => sheet(target)),
    ],
    ...byPlacing(tiles(random.shuffled(written)), targets, written),
  };
}

/** Parts of a whole: "1" for a half and a third, "n" for any fraction, "10" for tenths. */
export const part: Maker = (random, argument) => {
  const shares = sharesOf(random, argument);
  const forms = [nameIt, nameIt, argument === '10' ? onLine : nameIt, findIt, findIt, matchThem, matchThem];
  const {count, parts} = shares.share;
  // Halves and thirds stay mixed at every hardness.
  const size = argument === '1' ? 0 : parts + count / parts;
  return {...random.pick(forms)(random, shares), size};
};
