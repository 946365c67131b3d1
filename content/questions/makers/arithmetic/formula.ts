import type {Random} from '../../Random';
import type {Maker} from '../Maker';
import {byNumberCard} from '../shared/answering';
import {total} from '../shared/lists';
import {mistakeCards, wrongNumbers} from '../shared/options';
import {ground} from '../shared/pictures';
import {illustrate} from './illustrate';
import {readPattern} from './pattern';
import {calculate, rollSum, SIGNS, type Sum, writeValue} from './Sum';

export const stacked = (written: string) => (written.includes('/') ? `{{${written}}}` : written);

function textOf(sum: Sum) {
  const left = sum.tokens.map(token => {
    if (typeof token === 'string') return token.replace('*', SIGNS['*']).replace('/', SIGNS['/']);
    return token === sum.blank ? '()' : stacked(sum.written[token]!);
  });
  return `${left.join('')}=${sum.blank < 0 ? '()' : stacked(writeValue(sum, sum.result))}`;
}

/**
 * Results of the usual mistakes: a wrong order of steps, a lost carry, a neighbouring row of the table, a moved point.
 */
function slips({values, operators, one, result, blank, kind}: Sum): number[] {
  const [first = 0, second = 0] = values;
  if (blank >= 0) return [result, calculate(operators[0]!, result, blank ? first : second, one)];
  const leftToRight = operators.reduce((value, operator, i) => calculate(operator, value, values[i + 1]!, one), first);
  if (kind === 'decimal') return [leftToRight, result * 10, result / 10, result - one, result + one];
  if (operators.length > 1 && result > 10) return [leftToRight, result - 10, result + 10];
  if (operators[0] === '*') return [result - first, result + first, result % 100 ? result - 10 : result / 10];
  return kind === 'whole' && result > 20 ? [result - 10, result + 10] : [];
}

function cardsOf(random: Random, sum: Sum, asked: number) {
  const {kind, one, values, remainder} = sum;
  if (remainder) {
    const divisor = values[1]!;
    const wrong = [
      [asked - 1, remainder + divisor],
      [asked + 1, divisor - remainder],
      [asked, remainder + 1],
      [asked - 1, remainder],
    ];
    return mistakeCards(
      random,
      `${asked}r${remainder}`,
      random.shuffled(wrong).map(pair => pair.join('r')),
    );
  }
  const step = kind === 'fraction' ? 1 : ([100, 10].find(power => asked > power && asked % power === 0) ?? 1);
  const wrong = wrongNumbers(random, asked, slips(sum), step).map(value => writeValue(sum, value));
  // Adding the denominators too is the commonest mistake with fractions.
  return mistakeCards(random, writeValue(sum, asked), kind === 'fraction' ? [`${asked}/${2 * one}`, ...wrong] : wrong);
}

function sizeOf(sum: Sum) {
  const {kind, one, values, written, operators, result} = sum;
  if (kind === 'fraction') return one;
  // 0.5 × 5.3 has smaller numbers than 5.3 × 4, but is harder: here the decimal places count.
  if (kind === 'decimal' && operators.every(operator => operator === '*' || operator === '/'))
    return total([...written, writeValue(sum, result)].map(number => number.split('.')[1]?.length ?? 0));
  return total(values) + result;
}

const LAST_LEVEL_WITH_CARDS = 2;
/** Up to this level "none left" is worth asking now and then. */
const LAST_LEVEL_WITH_ZERO = 3;

/** A sum after one of the curriculum's patterns. */
export const formula: Maker = (random, argument, level) => {
  const sum = rollSum(random, readPattern(argument), level <= LAST_LEVEL_WITH_ZERO && random.part() < 0.3);
  const {kind, values, result, remainder, blank} = sum;
  const asked = values[blank] ?? result;
  const {ask, nodes} = illustrate(random, sum, level);
  const keys = kind === 'whole' ? (remainder ? 'remainder' : undefined) : kind;
  return {
    ask,
    text: textOf(sum),
    show: nodes.length ? [ground(random), ...nodes] : [],
    ...(level <= LAST_LEVEL_WITH_CARDS
      ? byNumberCard(random, asked, {least: 0})
      : {by: 'keys', ...cardsOf(random, sum, asked)}),
    ...(keys && {keys}),
    // Partly random, because the few sums of a small pattern would otherwise sort by their answer.
    size: sizeOf(sum) * (1 + random.part()),
  };
};
