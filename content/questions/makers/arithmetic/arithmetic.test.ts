import {uniq} from 'es-toolkit';
import type {N} from '../../../art/kit';
import type {Question} from '../../types';
import {total} from '../shared/lists';
import {expectSolved, numbersIn, questionsOf, skillsOf, textsIn, thingsIn, writtenNumbers} from '../shared/testing';
import {arithmetic} from '.';

type Ratio = {top: bigint; bottom: bigint};
type Step = {sign: string; left: Ratio; right: Ratio; value: Ratio};
const toNumber = ({top, bottom}: Ratio) => Number(top) / Number(bottom);
const compare = (a: Ratio, b: Ratio) => Math.sign(Number(a.top * b.bottom - b.top * a.bottom));

/** An exact calculator that shares nothing with the makers: it splits at the last weakest sign outside brackets. */
function evaluate(formula: string, steps: Step[] = []): Ratio {
  for (const signs of ['+-', '×÷/']) {
    let depth = 0;
    for (let at = formula.length - 1; at > 0; at--) {
      const sign = formula[at]!;
      depth += Number(')]}'.includes(sign)) - Number('([{'.includes(sign));
      if (depth || !signs.includes(sign)) continue;
      const [left, right] = [evaluate(formula.slice(0, at), steps), evaluate(formula.slice(at + 1), steps)];
      const [across, back, bottom] = [left.top * right.bottom, right.top * left.bottom, left.bottom * right.bottom];
      const value = {
        '+': {top: across + back, bottom},
        '-': {top: across - back, bottom},
        '×': {top: left.top * right.top, bottom},
      }[sign] ?? {top: across, bottom: back};
      if (sign !== '/') steps.push({sign, left, right, value});
      return value;
    }
  }
  if (/^[([{]/.test(formula)) return evaluate(formula.slice(1, -1), steps);
  const [whole, decimals = ''] = formula.split('.');
  return {top: BigInt(whole + decimals), bottom: 10n ** BigInt(decimals.length)};
}

function isTrue(statement: string) {
  const [, dividend, divisor, quotient, rest] = (/^(\d+)÷(\d+)=(\d+)r(\d+)$/.exec(statement) ?? []).map(Number);
  if (divisor) return Math.floor(dividend! / divisor) === quotient && dividend! % divisor === rest;
  const [left = '', relation, right = ''] = statement.split(/([<=>])/);
  return '<=>'[compare(evaluate(left), evaluate(right)) + 1] === relation;
}

const withLetter = (formula: string, value: number) =>
  formula.replace(/(\d)([nxy])/g, '$1×$2').replace(/[nxy]/g, String(value));
/** The formula with a value in its blank; a letter takes the number that solves the equation in the question. */
function filled({text, ask}: Question, value: string) {
  const formula = text.replace('()', value);
  if (!/[nxy]/.test(text)) return formula;
  const [equation = ''] = /[\dnxy+]+=[\dx+]+/.exec(ask.en) ?? [];
  return withLetter(
    formula,
    Array.from({length: 100}, (_, i) => i).find(i => isTrue(withLetter(equation, i)))!,
  );
}

const ours = skillsOf(Object.keys(arithmetic));
const named = (maker?: string) =>
  ours
    .filter(skill => !maker || skill.maker === maker)
    .map(skill => [`${skill.code} ${skill.argument}`, skill] as const);

test.each(named())('%s: the answer makes the formula true, and no other option does', (_name, {code}) => {
  const rightOptions = (question: Question) =>
    question.text
      ? question.options
          .map(({value}) => value)
          .filter(value => isTrue(filled(question, value)))
          .join()
      : question.answer;
  expectSolved([code], rightOptions);
});

/** Whether any column of the written sum carries or borrows. */
const carries = ({sign, left, right}: Step) =>
  [10, 100].some(power => {
    const [upper, lower] = [toNumber(left) % power, toNumber(right) % power];
    return sign === '+' ? upper + lower >= power : upper < lower;
  });

function brokenRules(question: Question, pattern: string) {
  const [alternatives = '', ...conditions] = pattern.split(';');
  const [left = ''] = filled(question, question.answer).split('=');
  const steps: Step[] = [];
  const exact = toNumber(evaluate(left, steps));
  const hasRemainder = conditions.includes('r');
  const result = hasRemainder ? Math.floor(exact) : exact;
  const shapes = alternatives.split(',').map(shape =>
    shape
      .replace(/[{}]/g, '')
      .replace(/[.*+()[\]]/g, '\\$&')
      .replace(/[a-z]/g, '\\d')
      .replace('?', '\\d+'),
  );
  const places = pattern.includes('.') ? 100n : 1n;
  const rules: Record<string, boolean> = {
    shape: new RegExp(`^(${shapes.join('|')})$`).test(
      left.replace(/[{}]/g, '').replaceAll('×', '*').replaceAll('÷', '/'),
    ),
    negative: steps.every(({value}) => toNumber(value) >= 0),
    exact:
      pattern.includes('{') || steps.every(({value}) => (value.top * places) % value.bottom === 0n) !== hasRemainder,
    factors: steps.every(
      step => '+-'.includes(step.sign) || ![step.left, step.right].some(n => [0, 1].includes(toNumber(n))),
    ),
  };
  for (const condition of conditions) {
    const bounds = numbersIn(condition);
    if (condition.startsWith('<='))
      rules[condition] = result <= bounds[0]! && steps.slice(0, -1).every(({value}) => toNumber(value) <= bounds[0]!);
    if (condition.startsWith('>')) rules[condition] = result > bounds[0]!;
    if (condition.startsWith('=')) rules[condition] = bounds.includes(result);
    if ('cn'.includes(condition)) rules[condition] = steps.some(carries) === (condition === 'c');
  }
  return Object.keys(rules).filter(rule => !rules[rule]);
}

const isPurchase = ({ask}: Question) => /cost|buy|coin/.test(ask.en);
/** Things in the picture that are not crossed out make the result; in a division, the number that is shared. */
function canBeCounted(question: Question) {
  const {show, text, answer} = question;
  const pieces = thingsIn(show);
  if (!pieces.length || !text.endsWith('()') || isPurchase(question)) return true;
  return pieces.filter(({isCrossed}) => !isCrossed).length === numbersIn(text.includes('÷') ? text : answer)[0];
}

test.each(named('='))('%s: sums keep to their pattern and their picture', (_name, {code, argument, level}) => {
  const questions = questionsOf(code);
  const broken = questions.flatMap(question => brokenRules(question, argument).map(rule => `${question.text} ${rule}`));
  expect(broken).toEqual([]);
  expect(questions.filter(question => !canBeCounted(question)).map(({id}) => id)).toEqual([]);
  expect(new Set(questions.map(({by}) => by))).toEqual(new Set([level <= 2 ? 'choice' : 'keys']));
});

test('a sum as a purchase has all its numbers in the sentence and on the prices', () => {
  const purchases = skillsOf(['=']).flatMap(({code}) => questionsOf(code).filter(isPurchase));
  const numbers = (words: string[]) =>
    uniq((words.join(' ').match(/\d+(\.\d+)?/g) ?? []).map(Number))
      .toSorted((a, b) => a - b)
      .join();
  const told = purchases.map(({ask, show}) => numbers([ask.en, ...textsIn(show).map(({words}) => words)]));
  expect(purchases.length).toBeGreaterThan(100);
  expect(told).toEqual(purchases.map(({text}) => numbers([text])));
});

test('if nothing is left, the picture shows it', () => {
  const sums = skillsOf(['=']).flatMap(({code}) => questionsOf(code).filter(({answer}) => answer === '0'));
  const isEmptied = ({show}: Question) => thingsIn(show).length > 0 && thingsIn(show).every(({isCrossed}) => isCrossed);
  expect(sums.length).toBeGreaterThan(0);
  expect(sums.filter(sum => !isEmptied(sum))).toEqual([]);
});

test('school children are asked for a sum in several ways', () => {
  const withoutNumbers = ({ask}: Question) => ask.en.replace(/\d+/g, '');
  const alike = skillsOf(['='])
    .filter(({level}) => level > 2)
    .filter(({code}) => new Set(questionsOf(code).map(withoutNumbers)).size === 1);
  expect(alike).toEqual([]);
});

function readThePicture({show, by, text}: Question) {
  const pieces = thingsIn(show);
  const gone = pieces.filter(({isCrossed}) => isCrossed).length;
  const joining = pieces.filter(({x}) => x > 160).length;
  const [first, sign, second] = gone ? [pieces.length, '-', gone] : [pieces.length - joining, '+', joining];
  if (text) return sign;
  return by === 'place' ? `${second}|${pieces.length - gone}` : `${first}${sign}${second}=${pieces.length - gone}`;
}

function story({ask, by}: Question) {
  const [first = 0, second = 0] = numbersIn(ask.en);
  const result = /in all|now/.test(ask.en) ? first + second : first - second;
  return by === 'place' ? `${second}|${result}` : result;
}

function shopping({ask, show}: Question) {
  const costs = writtenNumbers(show).map(price => price * numbersIn(ask.en)[0]!);
  const bought = thingsIn(show).find(({name}) => ask.en.includes(name));
  const tags = textsIn(show);
  if (costs.length === 1) return costs[0];
  return bought && costs[tags.findIndex(({x}) => Math.abs(x - bought.x) < 1)];
}

function balance({show, ask, answer}: Question) {
  // Equations with a letter are checked by their formula.
  if (/x.*=/.test(ask.en)) return answer;
  return Math.abs(total(textsIn(show).map(({words, x}) => (Number(words) || 0) * Math.sign(x - 160))));
}

function comparing({ask, options}: Question) {
  const values = options.map(({value}) => value).toSorted((a, b) => compare(evaluate(a), evaluate(b)));
  if (ask.en.includes('order')) return (ask.en.includes('smallest') ? values : values.toReversed()).join('|');
  return values.at(ask.en.includes('smallest') ? 0 : -1);
}
function sizes(question: Question) {
  if (!question.ask.en.includes('sign')) return comparing(question);
  const side = (isLeft: boolean) =>
    textsIn(question.show)
      .filter(({x}) => x < 160 === isLeft)
      .map(({words}) => words)
      .join('/');
  return '<=>'[compare(evaluate(side(true)), evaluate(side(false))) + 1];
}

function rounding({ask, show, by}: Question) {
  const nearest = (number: number) => Math.round(number / 10_000) * 10_000;
  return (by === 'place' ? writtenNumbers(show) : numbersIn(ask.en)).map(nearest).join('|');
}

const PLACES = [
  'ones',
  'tens',
  'hundreds',
  'thousands',
  'ten thousands',
  'hundred thousands',
  'millions',
  'ten millions',
];
function placeValue({ask: {en}, show, text, answer}: Question) {
  const [said = 0] = numbersIn(en);
  const digits = writtenNumbers(show).join('');
  if (en.includes('abacus')) {
    const beadsAt = (x: number) => show.filter(node => node.t === 'el' && Math.abs(node.x - x) < 1).length;
    return textsIn(show)
      .map(({x}) => beadsAt(x))
      .join('');
  }
  if (/cubes|and \d ones? make/.test(en)) {
    // A single cube is drawn in two parts, a rod in three, a square of a hundred in ten.
    const worth: Record<number, number> = {2: 1, 3: 10, 10: 100};
    return total(show.map(node => (node.t === 'g' ? worth[node.kids.length]! : 0)));
  }
  if (en.includes('next')) {
    const [first = 0, second = 0, third = 0] = writtenNumbers(show);
    return third + second - first;
  }
  const built = en.includes('one more') ? said + 1 : said;
  if (/from tens|one more/.test(en)) return `${built - (built % 10)}|${built % 10}`;
  if (en.includes('how many tens')) return Math.floor(said / 10);
  if (en.includes('table')) return [...String(total(writtenNumbers(show)))].join('|');
  if (en.includes('together')) return total(writtenNumbers(show));
  if (en.includes('worth')) return said * 10 ** (digits.length - 1 - digits.indexOf(String(said)));
  return text ? answer : digits.at(-1 - PLACES.findIndex(place => en.includes(`the ${place} place`)));
}

/** The coloured share of the parts that begin between two x; nothing if the parts differ in area. */
function shareOf(nodes: N[], from = 0, to = 320) {
  const parts = nodes.flatMap(node => {
    if (node.t !== 'sh' || node.f === 'none') return [];
    const numbers = node.d.match(/[\d.]+/g)!.map(Number);
    if (numbers[0]! < from || numbers[0]! > to) return [];
    const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = numbers;
    const [x3 = 0, y3 = 0] = numbers.slice(-2);
    const turn = (Math.atan2(y3 - y1, x3 - x1) - Math.atan2(y2 - y1, x2 - x1) + 2 * Math.PI) % (2 * Math.PI);
    return {extent: node.d.includes('H') ? x2 - x1 : turn, isColoured: node.f !== '#ffffff'};
  });
  if (parts.some(({extent}) => Math.abs(extent / parts[0]!.extent - 1) > 0.02)) return undefined;
  return `${parts.filter(({isColoured}) => isColoured).length}/${parts.length}`;
}
function fractions({ask: {en}, show, options, board}: Question) {
  const write = (share?: string) => (/decimal|0\./.test(en) && share ? String(toNumber(evaluate(share))) : share);
  if (board) return board.targets.map(({x, w}) => write(shareOf(show, x + w / 2 - 48, x + w / 2 + 48))).join('|');
  if (!show.length)
    return options
      .filter(option => en.includes(` ${write(shareOf(option.show!))} `))
      .map(({value}) => value)
      .join();
  if (!en.includes('arrow')) return write(shareOf(show));
  const [zero, one] = textsIn(show);
  const arrow = show.at(-1)!;
  return write(`${arrow.t === 'sh' && (10 * (numbersIn(arrow.d)[0]! - zero!.x)) / (one!.x - zero!.x)}/10`);
}

function letters({ask: {en}, show, text, answer}: Question) {
  const [, letter] = /\b([nxy])\b/.exec(en)!;
  if (text) return answer;
  if (en.includes('bag')) {
    const loose = thingsIn(show).length;
    return `${show.filter(({t}) => t === 'g').length - loose}${letter}+${loose}`;
  }
  const [by = 2] = numbersIn(en);
  return en.includes('as many') ? `${by}${letter}` : `${letter}${en.includes('more') ? '+' : '-'}${by}`;
}

test.each([
  [[323], readThePicture],
  [[631, 632, 633], story],
  [[443, 1522], balance],
  [[232, 513, 1213, 1232], sizes],
  [[1413], rounding],
  [[511, 712, 1011, 1411, 1412], placeValue],
  [[1211, 1212, 1231], fractions],
  [[1521], letters],
])('%j: the answer follows from the words and the picture', (codes, solve) => {
  expectSolved(codes, solve);
});

test.each<[string, number[], (question: Question) => boolean, number]>([
  ['the picture prints the answer', [523], ({show, answer}) => writtenNumbers(show).includes(+answer), 0],
  [
    'the pieces lie in order already',
    [513, 1213, 1232],
    ({options, answer}) => options.map(({value}) => value).join('|') === answer,
    0,
  ],
  ['two fractions make 1', [1221], ({answer}) => answer === '1', 0.25],
  [
    'the friends in a story could be counted instead of their things',
    [411, 421, 633, 1521, 1531],
    ({ask}) => /(小兔|狐狸|猫头鹰|青蛙|狮子).*只/.test(ask.zh),
    0,
  ],
  ['1 is said to have a denominator', [1223], ({ask}) => ask.en.startsWith('Keep the denominator'), 0],
  [
    'whole tens need columns or a written division',
    [1021, 1111],
    ({ask, answer}) => /columns|Work out/.test(ask.en) || !/^\d+0$/.test(answer),
    0,
  ],
])('seldom or never: %s', (_name, codes, isDull, share) => {
  const questions = codes.flatMap(questionsOf);
  expect(questions.filter(isDull).length / questions.length).toBeLessThanOrEqual(share);
});

test('the cost is the number bought times the price under that thing', () => {
  const known = questionsOf(1123).filter(question => shopping(question) !== undefined);
  expect(known.length).toBeGreaterThan(10);
  expect(known.map(shopping)).toEqual(known.map(({answer}) => Number(answer)));
});
