// What a clip shows of a skill: four questions, each with the way of working that suits it.
import {uniqBy} from 'es-toolkit';
import {friends, type Who} from '../art/cast';
import {C} from '../art/kit';
import {isNumeric} from '../questions/answers';
import {easyToHard} from '../questions/makeQuestion';
import {counters} from '../questions/makers/arithmetic/counters';
import {range} from '../questions/makers/shared/lists';
import {digital} from '../questions/makers/measures/dial';
import {Random} from '../questions/Random';
import type {Skill} from '../questions/skills';
import {counted, type Thing, things} from '../questions/things';
import type {Question} from '../questions/types';
import {reading, passing} from './clock';
import {adding, multiplying} from './column';
import {dividing} from './division';
import {joining} from './frames';
import {hopping} from './line';
import {pictured} from './pictured';
import {colouring, dealing, groupingBy, groupsOf} from './share';
import {linesOf, rewriting} from './steps';
import type {Worked} from './Worked';

export const QUESTIONS = 4;
/** Number of questions from which they are chosen. */
const CHOICE = 12;

const thingIn = ({ask}: Question): Thing | undefined =>
  things.find(({many, one}) => ask.en.includes(many.en) || ask.en.includes(one.en));

/** The numbers and signs of a formula such as "8+5-2=()"; undefined if it has anything else. */
function chainOf(text: string) {
  const [, sum, result] = /^((?:[\d.]+|\(\))(?:[-+×÷](?:[\d.]+|\(\)))*)=([\d.]+|\(\))$/.exec(text) ?? [];
  if (!sum || !result) return undefined;
  return {operands: sum.split(/[-+×÷]/), signs: [...sum.replace(/[\d.()]/g, '')], result};
}

/** Adding and taking away up to twenty. */
function joined(question: Question, operands: string[], signs: string[], result: string) {
  const drawn = thingIn(question)?.draw;
  const [piece, other] = drawn ? [drawn, drawn] : [counters[0]!, counters[1]!];
  const answer = Number(question.answer);
  const blank = operands.indexOf('()');
  if (blank < 0) {
    const [first = 0, ...rest] = operands.map(Number);
    return joining(
      first,
      piece,
      rest.map((count, i) => ({count, isAdded: signs[i] === '+', piece: other})),
    );
  }
  if (operands.length > 2) return undefined;
  const known = Number(operands[1 - blank]);
  // Counts the missing pieces as they come, or puts back what was taken away.
  if (signs[0] === '+') return joining(known, piece, [{count: answer, isAdded: true, piece: other}], true);
  return blank ? undefined : joining(Number(result), piece, [{count: known, isAdded: true, piece: other}]);
}

/** Along the number line: in whole tens, or over the next ten. */
function hopped(first: number, second: number, isAdded: boolean, who: Who): Partial<Worked> {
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

const fractionForm = /^(?:(1)|\{\{(\d+)\/(\d+)\}\})([-+])\{\{(\d+)\/(\d+)\}\}=\(\)$/;

/** The way of working that suits a formula, if there is one. */
function workedSum(question: Question, text: string, {level}: Skill, place: number): Partial<Worked> | undefined {
  const {answer} = question;
  const [, one, top, , sign, second, parts] = fractionForm.exec(text) ?? [];
  if (parts) {
    const [whole, first] = [Number(parts), Number(top ?? parts)];
    return {show: colouring(whole < 7 ? 'cake' : 'bar', whole, one ? whole : first, Number(second), sign === '+')};
  }
  const sum = text.replace('=()', '');
  const chain = chainOf(text);
  if (!chain) return /[([]\d/.test(sum) && sum !== text ? {show: rewriting(linesOf(sum))} : undefined;
  const {operands, signs, result} = chain;
  const isAdditive = signs.every(each => each === '+' || each === '-');
  const numbers = [...operands, result, answer].filter(isNumeric).map(Number);
  if (isAdditive && level <= 5 && numbers.every(number => number <= 20))
    return {show: joined(question, operands, signs, result)};

  const [first = '', last = ''] = operands;
  if (result !== '()') return undefined;
  const easier = level > 9 && shortCut(operands, signs);
  if (easier) return {show: rewriting([{text: sum}, ...linesOf(easier)])};
  const isAdded = signs.every(each => each === '+');
  if (signs.length > 1) return {show: isAdded ? adding(operands, answer, true) : rewriting(linesOf(sum))};
  if (isAdditive && level <= 6) return hopped(Number(first), Number(last), isAdded, friends[place % friends.length]!);
  if (isAdditive) return {show: adding(operands, answer, isAdded)};
  if (level <= 8) {
    const draw = thingIn(question)?.draw ?? counters[place % counters.length]!;
    const inGroups = signs[0] === '×' ? groupsOf : groupingBy;
    return {show: inGroups(Number(last), Number(first), draw)};
  }
  if (signs[0] === '÷') return {show: dividing(first, last, answer)};
  return last.replace('.', '').length < 3 ? {show: multiplying(first, last, answer)} : undefined;
}

/** The sum of a story with two numbers. */
function sumInStory({ask, answer}: Question) {
  const [first = 0, second = 0] = (ask.en.match(/\d+/g) ?? []).map(Number);
  const results = {'+': first + second, '-': first - second, '×': first * second};
  const sign = Object.entries(results).find(([, result]) => String(result) === answer)?.[0];
  return sign ? `${first}${sign}${second}=()` : '';
}

const colours = [C.sky, C.orange, C.green, C.pink];

/** Questions of the clip's own, for skills whose working can't be shown with the usual ones. */
const own: Partial<Record<string, (random: Random, argument: string, place: number) => Worked>> = {
  count(random, argument, place) {
    const most = Number(argument);
    const thing = random.pick(things);
    const count = ((place + Math.max(0, most - QUESTIONS)) % most) + 1;
    return {
      ask: {zh: `数一数，有几${thing.many.zh}？`, en: `How many ${thing.many.en}? Count along!`},
      answer: String(count),
      show: joining(0, thing.draw, [{count, isAdded: true, piece: thing.draw}], true),
    };
  },
  share(random, _, place) {
    const thing = random.pick(things);
    const plates = [2, 3, 4, 5][place]!;
    const total = plates * random.whole(2, Math.floor(20 / plates));
    return {
      ask: {
        zh: `${counted(thing, total).zh}平均分给${plates}个朋友，每人几${thing.measure}？`,
        en: `Share ${counted(thing, total).en} between ${plates} friends. How many each?`,
      },
      text: `${total}÷${plates}=()`,
      answer: String(total / plates),
      show: dealing(total, plates, thing.draw),
    };
  },
  clock(random, argument, place) {
    const step = Number(argument);
    const time = 60 * random.whole(2, 11) + (step === 60 ? 0 : step * random.whole(1, 60 / step - 1));
    return {
      ask: {zh: '现在是什么时间？', en: 'What time is it?'},
      answer: digital(time),
      show: reading(time, colours[place]!),
    };
  },
  span(random, argument, place) {
    const step = Number(argument);
    const start = 60 * random.whole(1, 7);
    const steps = step === 60 ? place + 2 : random.whole(3, 10);
    const end = start + steps * step;
    const [from, to] = [digital(start), digital(end)];
    return {
      ask:
        step === 60
          ? {zh: `从${from}到${to}，过了几小时？`, en: `How many hours from ${from} to ${to}?`}
          : {zh: `从${from}到${to}，过了几分钟？`, en: `How many minutes from ${from} to ${to}?`},
      answer: String(step === 60 ? steps : steps * step),
      show: passing(start, end, step, colours[place]!),
    };
  },
};

function workedQuestion(question: Question, skill: Skill, place: number): Worked {
  const {ask, answer, board, by} = question;
  const text = question.text || (skill.maker === 'word' && by === 'keys' ? sumInStory(question) : '');
  const worked = text ? workedSum(question, text, skill, place) : undefined;
  const isWritten = text.includes('()') || (!board && by === 'keys');
  return {
    ask: worked?.ask ?? ask,
    show: worked?.show ?? pictured(question),
    ...(text && {text}),
    ...(isWritten && {answer}),
  };
}

const contentOf = ({text, ask, answer}: Question) => text || ask.en + answer;

/** From easy to hard. Questions repeat only if the skill has too few. */
export function lessonOf(skill: Skill): Worked[] {
  const make = own[skill.maker];
  if (make) {
    const random = new Random(skill.code);
    return range(QUESTIONS).map(place => make(random, skill.argument, place));
  }
  const questions = uniqBy(easyToHard(skill.code, CHOICE), contentOf);
  return range(QUESTIONS).map(place => {
    const question = questions[Math.floor((place * questions.length) / QUESTIONS)]!;
    return workedQuestion(question, skill, place);
  });
}
