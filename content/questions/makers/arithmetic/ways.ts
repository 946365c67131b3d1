// Ways to ask for a sum that don't depend on the lesson: as bars, with a hint, in two parts.
import {C, type N} from '../../../art/kit';
import type {Random} from '../../Random';
import type {ByLanguage} from '../../types';
import {repeat} from '../shared/lists';
import {counted} from '../shared/words';
import {friends, PAINTS} from './drawing';
import {barModel, joinedAreas, saying} from './models';
import type {Term} from './pattern';
import {calculate, SIGNS, type Sum, writeValue} from './Sum';

export type Illustration = {ask: ByLanguage; nodes: N[]};
export const asking = (zh: string, en: string, nodes: N[] = []): Illustration => ({ask: {zh, en}, nodes});
export type Way = (random: Random) => Illustration;

/** A sum with a bar for each of its parts; too many of them would be too narrow to read. */
export function bars(sum: Sum): Way | undefined {
  const {written, values, operators, operands, remainder, result, blank} = sum;
  const [first = '', second = ''] = written;
  const count = Number(second);
  const [operator] = operators;
  const shown = written.map((number, i) => (i === blank ? '?' : number));
  // Keeps a small number's part wide enough for its text.
  const least = Math.max(result, ...values) / 5;
  if (operator === '+' && operators.every(each => each === '+')) {
    const parts = values.map((value, i) => ({words: shown[i]!, paint: PAINTS[i]!, share: value + least}));
    return () =>
      blank < 0
        ? asking('合起来是多少？', 'How much do the parts make together?', barModel(parts, '?'))
        : asking('缺少的部分是多少？', 'How much is the missing part?', barModel(parts, writeValue(sum, result)));
  }
  if (operands.length > 2 || remainder) return undefined;
  if (operator === '-') {
    const parts = [
      {words: blank < 0 ? '?' : writeValue(sum, result), paint: C.orange, share: result + least},
      {words: shown[1]!, paint: C.sky, share: values[1]! + least},
    ];
    const nodes = barModel(parts, shown[0]!);
    if (blank === 0) return () => asking('合起来是多少？', 'How much do the parts make together?', nodes);
    if (blank > 0) return () => asking('缺少的部分是多少？', 'How much is the missing part?', nodes);
    return () => asking(`一部分是${second}，另一部分是多少？`, `One part is ${second}. How much is the other?`, nodes);
  }
  if (!Number.isInteger(count) || count > 9) return undefined;
  if (operator === '*') {
    return () =>
      asking(
        `${second}个${first}是多少？`,
        `What do ${second} lots of ${first} make?`,
        barModel(repeat(count, {words: first, paint: C.sky}), '?'),
      );
  }
  const bar = barModel(repeat(count, {words: '?', paint: C.green}), first);
  return () => asking(`平均分成${second}份，每份是多少？`, `Share into ${second} equal parts. How much is each?`, bar);
}

/** The first step of a sum with several, done by a friend. */
export function firstStep(sum: Sum): Way | undefined {
  const {term, values, one} = sum;
  if (typeof term === 'number') return undefined;
  const write = ({operator, left, right}: Exclude<Term, number>): string => {
    if (typeof left !== 'number') return write(left);
    if (typeof right !== 'number') return write(right);
    const [before, after] = [values[left]!, values[right]!];
    const done = calculate(operator, before, after, one);
    return `${writeValue(sum, before)}${SIGNS[operator]}${writeValue(sum, after)}=${writeValue(sum, done)}`;
  };
  const step = write(term);
  return random => {
    const friend = random.pick(friends);
    return asking(
      `${friend.name.zh}算好了第一步，接着算`,
      `${friend.name.en} has done the first step. Finish it.`,
      saying(friend, step, 26),
    );
  };
}

/** The larger part of a factor and the rest, multiplied one after the other. */
export function inTwoParts({values: [first = 0, second = 0]}: Sum): Way | undefined {
  const rest = first % 10 ** (String(first).length - 1);
  if (!rest) return undefined;
  const areas = joinedAreas(first - rest, rest, second);
  return () => asking('分成两部分乘，再加起来', 'Multiply both parts, then add them.', areas);
}

/** Whole tens and hundreds are multiplied and divided as such, before the columns are taught: 300÷5 is 30 tens ÷ 5. */
export function inTens({values: [first = 0, second = 0], operators: [operator = '*'], result}: Sum): Way {
  const isDivided = operator === '/';
  const isInTens = (isDivided ? result : first) < 100;
  const count = first / (isInTens ? 10 : 100);
  return random =>
    asking(
      `把${first}看成${count}个${isInTens ? '十' : '百'}，再算一算`,
      `Think of ${first} as ${counted(count, isInTens ? 'ten' : 'hundred')}, then ${isDivided ? 'divide' : 'multiply'}.`,
      saying(random.pick(friends), `${count}${SIGNS[operator]}${second}`),
    );
}

/** A product that the quotient can be estimated by. */
export function estimate({values: [first = 0, second = 0], result}: Sum): Way {
  const times = [10, 5, 2].find(count => count < result) ?? 3;
  return random =>
    asking(
      `${first}里面有几个${second}？`,
      `How many times does ${second} go into ${first}?`,
      saying(random.pick(friends), `${second}×${times}=${second * times}`, 26),
    );
}

export function numerators({values, written, one, operators: [operator = '+']}: Sum): Way {
  return random => {
    const hint = saying(random.pick(friends), values.join(operator));
    if (written[0] === '1') {
      return asking(`把1看成${one}/${one}，再相减`, `Think of 1 as ${one}/${one}, then subtract.`, hint);
    }
    return operator === '+'
      ? asking('分母不变，分子相加', 'Keep the denominator. Add the numerators.', hint)
      : asking('分母不变，分子相减', 'Keep the denominator. Subtract the numerators.', hint);
  };
}
