// The ways of working sums out.
import {friends, type Who} from '../art/cast';
import type {N} from '../art/kit';
import {isNumeric} from '../questions/answers';
import {counters} from '../questions/makers/arithmetic/counters';
import {orderOf} from '../questions/makers/arithmetic/illustrate';
import {range} from '../questions/makers/shared/lists';
import type {Skill} from '../questions/skills';
import {type Thing, things} from '../questions/things';
import type {Question} from '../questions/types';
import {adding, multiplying} from './column';
import {dividing} from './division';
import {joining} from './frames';
import {hopping} from './line';
import {colouring, groupingBy, groupsOf} from './share';
import {linesOf, rewriting} from './steps';
import type {Worked} from './Worked';

const thingIn = ({ask}: Question): Thing | undefined =>
  things.find(({many, one}) => ask.en.includes(many.en) || ask.en.includes(one.en));

/** The numbers and signs of a formula such as "8+5-2=()"; undefined if it has anything else. */
function chainOf(text: string) {
  const [, sum, result] = /^((?:[\d.]+|\(\))(?:[-+×÷](?:[\d.]+|\(\)))*)=([\d.]+|\(\))$/.exec(text) ?? [];
  if (!sum || !result) return undefined;
  return {operands: sum.split(/[-+×÷]/), signs: [...sum.replace(/[\d.()]/g, '')], result};
}

/** Each way brings its sentence, because the question's own one is about the question's picture. */
type Way = Pick<Worked, 'ask' | 'show'>;

function askJoined([first = 0, second = 0]: number[], signs: string[], answer: number, thing?: Thing) {
  const some = {zh: `几${thing?.many.zh ?? '个'}`, en: `How many${thing ? ` ${thing.many.en}` : ''}`};
  if (signs.includes('-')) {
    return first > 10 && second < 10 && answer < 10
      ? {zh: '先从10里减，再加上剩下的', en: 'Take from the ten, then add the ones.'}
      : {zh: `还剩${some.zh}？`, en: `${some.en} are left?`};
  }
  return first < 10 && answer > 10
    ? {zh: '先凑成十，再算一算', en: 'Make a ten first, then add the rest.'}
    : {zh: `一共有${some.zh}？`, en: `${some.en} are there in all?`};
}

/** Adding and taking away up to twenty. */
function joined(question: Question, operands: string[], signs: string[], result: string): Way | undefined {
  const thing = thingIn(question);
  const [piece, other] = thing ? [thing.draw, thing.draw] : [counters[0]!, counters[1]!];
  const answer = Number(question.answer);
  const blank = operands.indexOf('()');
  if (blank < 0) {
    const numbers = operands.map(Number);
    const moves = numbers.slice(1).map((count, i) => ({count, isAdded: signs[i] === '+', piece: other}));
    return {ask: askJoined(numbers, signs, answer, thing), show: joining(numbers[0]!, piece, moves)};
  }
  if (operands.length > 2) return undefined;
  const known = Number(operands[1 - blank]);
  if (signs[0] === '+') {
    return {
      ask: {
        zh: `再添几${thing?.measure ?? '个'}就有${result}${thing?.measure ?? '个'}？`,
        en: `How many more make ${result}?`,
      },
      show: joining(known, piece, [{count: answer, isAdded: true, piece: other}], true),
    };
  }
  if (blank) return undefined;
  return {
    ask: {zh: '把拿走的放回去，原来有几个？', en: 'Put them back. How many were there at first?'},
    show: joining(Number(result), piece, [{count: known, isAdded: true, piece: other}]),
  };
}

/** Along the number line: in whole tens, or over the next ten. */
function hopped(first: number, second: number, isAdded: boolean, who: Who): Way {
  const way = isAdded ? 1 : -1;
  const end = first + way * second;
  if (first % 10 === 0 && second % 10 === 0) {
    return {
      ask: {zh: '十个十个地跳', en: 'Hop in tens.'},
      show: hopping(
        who,
        range(second / 10 + 1).map(i => first + way * 10 * i),
      ),
    };
  }
  const ten = 10 * (isAdded ? Math.ceil(first / 10) : Math.floor(first / 10));
  const isPassed = (ten - first) * (end - ten) > 0;
  return {
    ask: isPassed
      ? {zh: '先跳到整十，再接着跳', en: 'Hop to the ten, then hop on.'}
      : {zh: '在数轴上跳一跳', en: 'Hop along the line.'},
    show: hopping(who, isPassed ? [first, ten, end] : [first, end]),
  };
}

function inGroups(first: number, second: number, isDivided: boolean, piece: N[]): Way {
  if (!isDivided) {
    return {
      ask: {zh: `每行${first}个，${second}行有多少个？`, en: `How many are in ${second} rows of ${first}?`},
      show: groupsOf(second, first, piece),
    };
  }
  return {
    ask:
      first % second
        ? {zh: `每${second}个一组，能分几组，还剩几个？`, en: `How many groups of ${second}, and how many left over?`}
        : {zh: `每${second}个一组，能分成几组？`, en: `How many groups of ${second} are in ${first}?`},
    show: groupingBy(second, first, piece),
  };
}

/** The same sum with rounder numbers, where there is one. */
function shortCut([first = '', second = '', third = '', fourth = '']: string[], signs: string[]) {
  const [sign] = signs;
  if (signs.join('') === '×+×' && second === fourth) return `(${first}+${third})×${second}`;
  if (signs.length === 2 && sign === signs[1] && (sign === '+' || sign === '×')) {
    const partners = sign === '+' ? Number(first) + Number(third) : Number(first) * Number(third);
    return partners % 100 === 0 ? [first, third, second].join(sign) : undefined;
  }
  if (signs.length > 1) return undefined;
  const next = (number: string) => String(Number(number) + 1);
  if (sign === '+' && first.endsWith('99')) return `${next(first)}+${second}-1`;
  if (sign === '-' && second.endsWith('99')) return `${first}-${next(second)}+1`;
  return sign === '×' && second === '99' ? `${first}×100-${first}` : undefined;
}

/** Whole tens and hundreds are multiplied and divided without their zeros: 300÷5 as 30÷5×10. */
function withoutZeros([first = '', second = '']: string[], [sign]: string[], answer: string) {
  const zeros = (sign === '÷' ? answer : first).slice(1);
  return `${first.slice(0, -zeros.length)}${sign}${second}×1${zeros}`;
}

const fractionForm = /^(?:(1)|\{\{(\d+)\/(\d+)\}\})([-+])\{\{(\d+)\/(\d+)\}\}=\(\)$/;

/** The way of working that suits a formula, if there is one. */
export function workedSum(question: Question, {level, argument}: Skill, place: number): Way | undefined {
  const {text, answer} = question;
  const [, one, top, , sign, second, parts] = fractionForm.exec(text) ?? [];
  if (parts) {
    const [whole, first] = [Number(parts), Number(top ?? parts)];
    return {
      ask:
        sign === '+'
          ? {zh: '涂色部分合起来是多少？', en: 'How much is coloured altogether?'}
          : {zh: '涂色部分还剩几分之几？', en: 'What fraction is still coloured?'},
      show: colouring(whole < 7 ? 'cake' : 'bar', whole, one ? whole : first, Number(second), sign === '+'),
    };
  }
  const sum = text.replace('=()', '');
  const chain = chainOf(text);
  const inOrder = (): Way => ({ask: orderOf(sum), show: rewriting(linesOf(sum))});
  if (!chain) return /[([]\d/.test(sum) && sum !== text ? inOrder() : undefined;
  const {operands, signs, result} = chain;
  const isAdditive = signs.every(each => each === '+' || each === '-');
  const numbers = [...operands, result, answer].filter(isNumeric).map(Number);
  if (isAdditive && level <= 5 && numbers.every(number => number <= 20))
    return joined(question, operands, signs, result);

  const [first = '', last = ''] = operands;
  if (result !== '()') return undefined;
  const isInTens = !isAdditive && argument.startsWith('a0');
  const easier = isInTens ? withoutZeros(operands, signs, answer) : level > 9 && shortCut(operands, signs);
  if (easier) {
    return {
      ask: {zh: '换一种写法，算起来更简便', en: 'Write it another way to make it easy.'},
      show: rewriting([{text: sum}, ...linesOf(easier)]),
    };
  }
  const isAdded = signs.every(each => each === '+');
  if (signs.length > 1 && !isAdded) return inOrder();
  if (signs.length === 1 && isAdditive && level <= 6)
    return hopped(Number(first), Number(last), isAdded, friends[place % friends.length]!);
  if (isAdditive) {
    return {
      ask: isAdded
        ? {zh: '数位对齐，从右边加起', en: 'Line up the digits. Add from the right.'}
        : {zh: '数位对齐，从右边减起', en: 'Line up the digits. Subtract from the right.'},
      show: adding(operands, answer, isAdded),
    };
  }
  const isDivided = signs[0] === '÷';
  if (level <= 8) return inGroups(Number(first), Number(last), isDivided, counters[place % counters.length]!);
  if (isDivided) {
    return {
      ask: {zh: '从左边起，一位一位地除', en: 'Divide digit by digit, from the left.'},
      show: dividing(first, last, answer),
    };
  }
  if (last.replace('.', '').length > 2) return undefined;
  return {
    ask: {zh: '从右边起，一位一位地乘', en: 'Multiply digit by digit, from the right.'},
    show: multiplying(first, last, answer),
  };
}
