import {range} from 'es-toolkit';
import {Random} from '../../../../content/questions/Random';
import {canExplain, explainFormula, isWellFormed, type Piece} from '.';

const SEEDS = Number(process.env.SEEDS ?? 20);

const textOf = (line: Piece[]) => line.map(({text}) => text).join('');
const linesOf = (formula: string) => explainFormula(formula)!.steps.map(({line}) => textOf(line));
const resultOf = (formula: string) => textOf(explainFormula(formula)!.result);

test.each([
  ['72÷[(9-6)×3]', ['72÷[3×3]', '72÷9', '8']],
  ['20-2×3+1', ['20-6+1', '14+1', '15']],
  ['0.1+0.2', ['0.3']],
  ['1÷3', ['{{1/3}}']],
  ['10÷4×2', ['{{10/4}}×2', '{{5/2}}×2', '{{10/2}}', '5']],
  ['0.1÷3×3', ['{{1/30}}×3', '{{3/30}}', '{{1/10}}', '0.1']],
  ['2{{1/2}}+{{ 1/ 3}}', ['{{5/2}}+{{1/3}}', '{{15/6}}+{{2/6}}', '{{17/6}}', '2{{5/6}}']],
  ['{{1/2}}÷{{3/4}}', ['{{1/2}}×{{4/3}}', '{{4/6}}', '{{2/3}}']],
  ['0.5+{{1/3}}', ['{{1/2}}+{{1/3}}', '{{3/6}}+{{2/6}}', '{{5/6}}']],
  ['{{1+2/4}}×4', ['[(1+2)÷4]×4', '[3÷4]×4', '{{3/4}}×4', '{{12/4}}', '3']],
  ['4×(3-5)', ['4×(-2)', '-8']],
  ['13+29=()', ['42=()']],
  ['26-()=17', ['()=26-17', '()=9']],
  ['20=()×3+5', ['20-5=()×3', '15=()×3', '15÷3=()', '5=()']],
  ['12÷[2+()]=3', ['2+()=12÷3', '2+()=4', '()=4-2', '()=2']],
  ['3+5=2×4', ['8=2×4', '8=8']],
])('%s is solved one operation at a time', (formula, lines) => expect(linesOf(formula)).toEqual(lines));

test.each([
  ['72÷[(9-6)×3]', '72÷[(9-6)×3]=8'],
  ['26-()=17', '26-9=17'],
  ['3+()=1', '3+(-2)=1'],
  ['{{()/4}}={{1/2}}', '{{2/4}}={{1/2}}'],
  ['3+5=2×4', '3+5=2×4'],
])('%s ends with %s', (formula, result) => expect(resultOf(formula)).toBe(result));

test.each([
  ['60-[2+3×(7-5)]×4', ['brackets', 'timesFirstInBrackets', 'brackets', 'timesFirst', 'subtract']],
  ['24÷4×2-3+1', ['timesFirst', 'timesFirst', 'leftToRight', 'add']],
  ['1{{1/2}}÷{{3/4}}+{{1/3}}', ['improper', 'flip', 'timesFirst', 'simplify', 'sameParts', 'add', 'mixed']],
  ['20-()÷3=14', ['findTaken', 'subtract', 'undoDivide', 'multiply']],
  ['2+()=30÷5', ['divide', 'undoAdd', 'subtract']],
])('the steps of %s follow the rules %j', (formula, rules) =>
  expect(explainFormula(formula)!.steps.map(({rule}) => rule)).toEqual(rules),
);

test('meaningless formulas are malformed; formulas without a unique answer are well-formed, but not explained', () => {
  const malformed = ['', '3+', '×3', '3+×4', '(3+4', '(3+4]', '3)', '[]', '1=1=1', '{{/2}}+1', '{{1/}}', '1.2.3', '.5'];
  const unknown = ['2(3+4)', '1.5{{1/2}}', '{{1/2}}3', '{{1/2/3}}', '3+a', '<b>1+1</b>', '{1+1}', '()3'];
  expect([...malformed, ...unknown].filter(isWellFormed)).toEqual([]);
  const unsolved = ['3+()', '()+()=3', '1÷(2-2)', '{{1/0}}', '3+5=9', '0×()=0', '0÷()=5', '8', `1${'+1'.repeat(5000)}`];
  expect(unsolved.filter(text => !isWellFormed(text) || canExplain(text))).toEqual([]);
});

// An independent calculation: it splits the text at the operation that is calculated last.
type Ratio = [bigint, bigint];
function valueOf(text: string): Ratio {
  let [last, rank, depth] = [-1, 2, 0];
  [...text].forEach((sign, at) => {
    if ('([{'.includes(sign)) depth++;
    if (')]}'.includes(sign)) depth--;
    const level = '+-'.includes(sign) ? 0 : '×÷'.includes(sign) ? 1 : 2;
    if (depth === 0 && at > 0 && level < 2 && level <= rank) [last, rank] = [at, level];
  });
  if (last > 0) {
    const [[a, b], [c, d]] = [valueOf(text.slice(0, last)), valueOf(text.slice(last + 1))];
    const sign = text[last];
    if (sign === '×') return [a * c, b * d];
    if (sign === '+') return [a * d + c * b, b * d];
    if (sign === '-') return [a * d - c * b, b * d];
    if (c === 0n) throw new RangeError('division by zero');
    return [a * d, b * c];
  }
  if (text.startsWith('-')) return valueOf(`0${text}`);
  if (/^[([]/.test(text)) return valueOf(text.slice(1, -1));
  const [, whole = '', top, bottom] = /^(\d*)\{\{(.*)\/(.*)\}\}$/.exec(text) ?? [];
  if (top && bottom) return valueOf(`${whole || 0}+(${top})÷(${bottom})`);
  const [digits = '', decimals = ''] = text.split('.');
  return [BigInt(digits + decimals), BigInt(`1${'0'.repeat(decimals.length)}`)];
}
const areEqual = ([a, b]: Ratio, [c, d]: Ratio) => a * d === c * b;
/** For equations, whether both sides are equal once `answer` is in the blank. */
const isTrue = (line: string, answer: string) => {
  const [left = '', right = ''] = line.replace('()', `(${answer})`).split('=');
  return areEqual(valueOf(left), valueOf(right));
};

function draw(random: Random, depth: number): string {
  if (depth === 0 || random.part() < 0.2) {
    const fraction = () => `{{${random.whole(0, 12)}/${random.whole(1, 12)}}}`;
    const kinds = [() => '', () => '', () => `.${random.whole(0, 99)}`, fraction];
    const number = `${random.whole(0, 30)}${random.pick(kinds)()}`;
    return random.part() < 0.1 ? fraction() : number;
  }
  const inner = `${draw(random, depth - 1)}${random.pick(['+', '-', '×', '÷'])}${draw(random, depth - 1)}`;
  return random.pick([inner, inner, `(${inner})`, `[${inner}]`]);
}
const isDividingByZero = (text: string) => {
  try {
    valueOf(text);
    return false;
  } catch {
    return true;
  }
};
const isCalculation = (text: string) => text.length <= 120 && !/^[\d.]*(\{\{.*?\}\})?$/.test(text);

/** Hides one number of a solved formula. The explanation must find it, or another one that fits, from the result. */
function wrongLinesOfEquation(formula: string, random: Random) {
  const result = linesOf(formula).at(-1)!.replace(/^-.*/, '(0$&)');
  const numbers = [...formula.matchAll(/(?<![\d.{/])\d+(\.\d+)?(?![\d.{}/])/g)];
  if (numbers.length === 0) return [];
  const {0: number, index} = random.pick(numbers);
  const equation = `${formula.slice(0, index)}()${formula.slice(index + number.length)}=${result}`;
  const explanation = explainFormula(equation);
  if (explanation) {
    const found = textOf(explanation.result.filter(({isNew}) => isNew));
    return [equation, ...linesOf(equation)].filter(line => !isTrue(line, found));
  }
  const fitsEveryNumber = isTrue(equation, number) && isTrue(equation, `${number}+1`);
  return fitsEveryNumber || !isCalculation(equation) ? [] : [equation];
}

test('each step of a random formula keeps its value, also with a blank to fill', () => {
  const wrong = range(SEEDS * 20).flatMap(seed => {
    const random = new Random(seed);
    const formula = draw(random, 3);
    if (!canExplain(formula)) return isCalculation(formula) && !isDividingByZero(formula) ? [formula] : [];
    const value = valueOf(formula);
    const lines = linesOf(formula).filter(line => !areEqual(valueOf(line), value));
    return [...lines, ...wrongLinesOfEquation(formula, random)];
  });
  expect(wrong).toEqual([]);
});
