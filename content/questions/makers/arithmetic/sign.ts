import {C, el, g, ln, type N, sh, shade, tx} from '../../../art/kit';
import {inset} from '../../groups';
import type {Random} from '../../Random';
import {things} from '../../things';
import type {Box} from '../../types';
import type {Draft, Maker} from '../Maker';
import {byPlacing} from '../shared/answering';
import {distinct, range, repeat} from '../shared/lists';
import {tiles} from '../shared/options';
import {ground} from '../shared/pictures';
import {nthBox} from '../shared/words';
import {counters, tenFrame} from './counters';
import {cellsIn, heap, paintAt, PAINTS, pale, sheet} from './drawing';
import {figure, painted} from './figures';
import {stacked} from './formula';
import {writeDecimal} from './Sum';

/** `worth` is only compared, never shown. */
type Amount = {written: string; worth: number; draw: (box: Box) => N[]};
/** Three different amounts; `twin` is worth as much as the first. */
type Amounts = {amounts: Amount[]; twin?: Amount; size: number};

function wholeNumbers(random: Random, most: number): Amounts {
  const from = random.whole(most > 10 ? 9 : 1, most - 4);
  const numbers = distinct(random, 3, from, Math.min(most, from + 5));
  const piece = most > 10 ? random.pick(counters) : random.pick(things).draw;
  const draw = (count: number) => (box: Box) => {
    if (most <= 10) return heap(repeat(count, piece), box, cellsIn(box, Math.max(...numbers), 48).side);
    const cell = box.w / 5;
    return [Math.min(count, 10), Math.max(count - 10, 0)].flatMap((filled, i) =>
      tenFrame(repeat(filled, piece), box.x, box.y + box.h / 2 + (i ? 4 : -4 - 2 * cell), cell),
    );
  };
  return {
    amounts: numbers.map(count => ({written: String(count), worth: count, draw: draw(count)})),
    size: from + random.part(),
  };
}

/** Fractions with one denominator, or with one numerator. */
function fractions(random: Random): Amounts {
  const [kind, paint] = [random.pick(['cake', 'cake', 'bar'] as const), random.pick(PAINTS)];
  const largest = random.whole(4, 9);
  const top = largest > 6 ? random.whole(1, 2) : 1;
  const pairs =
    random.part() < 0.5
      ? distinct(random, 3, 1, largest - 1).map(count => [count, largest] as const)
      : distinct(random, 3, top + 1, largest).map(parts => [top, parts] as const);
  const amounts = pairs.map(([count, parts]) => ({
    written: `${count}/${parts}`,
    worth: count / parts,
    draw: (box: Box) => figure(kind, painted(count, parts, paint), box),
  }));
  return {amounts, size: largest + random.part()};
}

/** Bars of ten parts each. With two decimals, the longer number is often the smaller one. */
function decimals(random: Random): Amounts {
  const paint = random.pick(PAINTS);
  const ones = random.whole(0, 2);
  const amount = (hundredths: number, places: number): Amount => ({
    written: writeDecimal(hundredths / 10 ** (2 - places), places),
    worth: hundredths,
    draw: ({x, y, w, h}) => {
      const bars = Math.ceil(hundredths / 100);
      const high = ones ? 22 : 48;
      return range(bars).flatMap(i => {
        const top = y + h / 2 + (high + 5) * (i - bars / 2) + 4;
        const block = (share: number) => `M${x} ${top}H${x + w * share}V${top + high}H${x}Z`;
        const cuts = range(9, 1).map(cut => `M${x + (w * cut) / 10} ${top}V${top + high}`);
        return [
          sh(block(Math.min(1, hundredths / 100 - i)), pale(paint, 0.35)),
          ln(block(1) + cuts.join(''), shade(paint, 0.55), 1.4),
        ];
      });
    },
  });
  const tenths = distinct(random, 3, 1, ones ? 14 : 9).map(count => 100 * ones + 10 * count);
  const amounts = tenths.map(hundredths => amount(hundredths, 1));
  if (random.part() < 0.3) amounts[1] = amount(tenths[0]! + random.pick([-5, -2, 5]), 2);
  return {amounts, twin: amount(tenths[0]!, 2), size: ones + random.part()};
}

function numeral(written: string, x: number, y: number, size: number): N {
  const [top = '', bottom] = written.split('/');
  if (!bottom) return tx(written, x, y, size);
  const small = size * 0.72;
  return g(0, 0, [
    tx(top, x, y - small * 0.62, small),
    ln(`M${x - small / 2} ${y}H${x + small / 2}`, C.ink, 2.2),
    tx(bottom, x, y + small * 0.62, small),
  ]);
}

const SIGN_CARDS = tiles(['>', '=', '<']);

function compare(random: Random, {amounts: [first, second], twin}: Amounts, isPlaced: boolean) {
  const pair = random.shuffled([first!, random.part() < 0.14 ? (twin ?? first!) : second!]);
  const [left, right] = [pair[0]!, pair[1]!];
  const answer = left.worth === right.worth ? '=' : left.worth > right.worth ? '>' : '<';
  const width = isPlaced ? 120 : 140;
  const show = pair.flatMap(({written, draw}, i) => {
    const box = {x: i ? 310 - width : 10, y: 12, w: width, h: 176};
    const picture = inset({...box, h: 124}, 7);
    return [sheet(box), ...draw(picture), numeral(written, box.x + width / 2, 160, 32)];
  });
  if (isPlaced) {
    const target = {
      x: 135,
      y: 75,
      w: 50,
      h: 50,
      label: {zh: `${left.written}和${right.written}之间`, en: `Between ${left.written} and ${right.written}`},
    };
    return {
      ask: {zh: '比一比，把符号放到中间', en: 'Put the right sign between them.'},
      show,
      ...byPlacing(SIGN_CARDS, [target], [answer]),
    };
  }
  return {
    ask: {zh: '比一比，该填哪个符号？', en: 'Compare them. Which sign fits?'},
    text: `${stacked(left.written)}()${stacked(right.written)}`,
    show,
    by: 'choice' as const,
    answer,
    options: SIGN_CARDS,
  };
}

const balloons = (random: Random, amounts: Amount[], y: number, radius: number): N[] => {
  const first = random.whole(0, 4);
  return amounts.flatMap(({written}, i) => {
    const [x, paint, foot] = [60 + 100 * i, paintAt(first + i), y + radius * 1.12];
    return [
      ln(`M${x} ${foot}Q${x - 9} ${foot + radius * 0.4} ${x} ${foot + radius * 0.75}`, C.mute, 1.5),
      sh(`M${x - 5} ${foot + 6}H${x + 5}L${x} ${foot - 3}Z`, paint),
      el(x, y, radius, radius * 1.12, paint),
      el(x - 1, y - 2, radius - 1.5, radius * 1.12 - 2.5, pale(paint)),
      numeral(written, x, y - 1, radius * 0.76),
    ];
  });
};

/** The picture has all three numbers, so the question can also be answered on keys. */
function pickExtreme(random: Random, {amounts}: Amounts) {
  const asksLargest = random.part() < 0.55;
  const sorted = amounts.toSorted((a, b) => a.worth - b.worth);
  return {
    ask: asksLargest
      ? {zh: '哪个数最大？', en: 'Which number is the biggest?'}
      : {zh: '哪个数最小？', en: 'Which number is the smallest?'},
    text: '',
    show: balloons(random, amounts, 84, 44),
    by: 'choice' as const,
    answer: sorted[asksLargest ? 2 : 0]!.written,
    options: tiles(amounts.map(({written}) => written)),
  };
}

function order(random: Random, {amounts}: Amounts) {
  const isRising = random.part() < 0.6;
  const sorted = amounts.toSorted((a, b) => (isRising ? a.worth - b.worth : b.worth - a.worth));
  const given = sorted.every((amount, i) => amount === amounts[i]) ? [...sorted.slice(1), sorted[0]!] : amounts;
  const targets = range(3).map(i => ({x: 26 + 100 * i, y: 122, w: 68, h: 64, label: nthBox(i)}));
  return {
    ask: isRising
      ? {zh: '从小到大排一排', en: 'Put them in order, smallest first.'}
      : {zh: '从大到小排一排', en: 'Put them in order, biggest first.'},
    show: [
      ...balloons(random, given, 50, 33),
      ...targets.map(target => sheet(target)),
      ...[110, 210].map(x => tx(isRising ? '<' : '>', x, 153, 30)),
    ],
    ...byPlacing(
      tiles(given.map(({written}) => written)),
      targets,
      sorted.map(({written}) => written),
    ),
  };
}

/** Greater, less or equal: whole numbers up to the argument, "frac" or "dec". */
export const sign: Maker = (random, argument): Draft => {
  const keys = argument === 'frac' ? 'fraction' : argument === 'dec' ? 'decimal' : undefined;
  const drawn = keys ? (keys === 'fraction' ? fractions : decimals)(random) : wholeNumbers(random, Number(argument));
  // The youngest compare two groups only.
  const form = random.whole(0, argument === '10' ? 5 : 9);
  const question =
    form < 6 ? compare(random, drawn, form < 2) : form < 8 ? pickExtreme(random, drawn) : order(random, drawn);
  return {...question, show: [ground(random), ...question.show], ...(keys && {keys}), size: drawn.size};
};
