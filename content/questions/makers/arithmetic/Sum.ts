import type {Random} from '../../Random';
import type {Form, Operator, Pattern, Term} from './pattern';

/**
 * A pattern filled with numbers. All values are integers counted in `1 / one` (hundredths for decimals, the common
 * denominator for fractions), which keeps the arithmetic exact.
 */
export type Sum = Form & {
  kind: 'whole' | 'decimal' | 'fraction';
  one: number;
  values: number[];
  /** The operands as they are written: "12", "3.5", "2/7". */
  written: string[];
  result: number;
  remainder: number;
  /** Index of the operand that is asked for; -1 for the result. */
  blank: number;
};

export const SIGNS: Record<Operator, string> = {'+': '+', '-': '-', '*': '×', '/': '÷'};

/** `units / 10 ** decimals` with exactly that many decimals. */
export function writeDecimal(units: number, decimals: number) {
  const digits = String(units).padStart(decimals + 1, '0');
  return decimals ? `${digits.slice(0, -decimals)}.${digits.slice(-decimals)}` : digits;
}

/** Fractions keep their denominator: children of this age do not reduce yet. */
export function writeValue({kind, one}: Sum, value: number) {
  if (value % one === 0) return String(value / one);
  return kind === 'fraction' ? `${value}/${one}` : writeDecimal(value, 2).replace(/0$/, '');
}

/** The result has a fractional part when the step does not come out even. */
export function calculate(operator: Operator, left: number, right: number, one: number) {
  if (operator === '+') return left + right;
  if (operator === '-') return left - right;
  return operator === '*' ? (left * right) / one : (left * one) / right;
}

const digitSum = (number: number): number => (number ? (number % 10) + digitSum(Math.floor(number / 10)) : 0);
const carriesOver = (one: number, other: number) => digitSum(one) + digitSum(other) !== digitSum(one + other);

/** The first number is whole tens or hundreds. */
export const isRoundFirst = ({operands}: Pick<Form, 'operands'>) => /^[a-z]0+$/.test(operands[0]!.shape);

/** The result, or NaN if a step breaks a rule. */
function solve({term, operands}: Form, values: number[], one: number, pattern: Pattern) {
  let carried = false;
  let remainder = 0;
  // Whole tens as factors have patterns of their own ("a0"), so other shapes leave them out.
  const isDullFactor = (factor: Term, value: number) => {
    if ([0, one, 10 * one, 100 * one].includes(value)) return true;
    return typeof factor === 'number' && value % (10 * one) === 0 && !operands[factor]!.shape.endsWith('0');
  };
  function valueOf(step: Term): number {
    if (typeof step === 'number') return values[step]!;
    const {operator} = step;
    const [left, right] = [valueOf(step.left), valueOf(step.right)];
    if (operator === '*' && (isDullFactor(step.left, left) || isDullFactor(step.right, right))) return NaN;
    if (operator === '/' && isDullFactor(step.right, right)) return NaN;
    if (operator === '/' && pattern.hasRemainder && step === term) remainder = left % right;
    const value = calculate(operator, left - remainder, right, one);
    if (!Number.isInteger(value) || value < 0 || value > pattern.most * one) return NaN;
    if (operator === '/' && (value === 0 || value === one)) return NaN;
    // Whole tens and hundreds are divided in the head, such as 80÷4 or 400÷5, before written division is taught. The
    // results 10 and 100 are left out, because they would be half of all.
    if (operator === '/' && isRoundFirst({operands}) && !/^[2-9]0+$/.test(String(value))) return NaN;
    if (operator === '+') carried ||= carriesOver(left, right);
    if (operator === '-') carried ||= carriesOver(value, right);
    return value;
  }
  const result = valueOf(term);
  const fits =
    result > pattern.above * one &&
    (pattern.results?.includes(result / one) ?? true) &&
    (pattern.carries ?? carried) === carried &&
    // Carrying is taught as going past ten, which 9 + 1 does not.
    !(pattern.carries && result === 10 * one) &&
    pattern.hasRemainder === remainder > 0;
  return {result: fits ? result : NaN, remainder};
}

function kindOf({operands}: Form): Sum['kind'] {
  if (operands.some(({denominator}) => denominator)) return 'fraction';
  return operands.some(({decimals}) => decimals) ? 'decimal' : 'whole';
}

/** If the pattern names its results, a child would soon know them, so mostly an operand is asked for instead. */
function blankOf(random: Random, {operands}: Form, {results}: Pattern) {
  if (results && random.part() < (results.length > 1 ? 0.35 : 0.75)) return random.whole(0, operands.length - 1);
  return operands.findIndex(({shape}) => shape === '?');
}

/** The tightest pattern in use fits about one try in 200; the limit only stops a pattern that nothing fits. */
const TRIES = 10_000;

export function rollSum(random: Random, pattern: Pattern, mayBeZero: boolean): Sum {
  const form = random.pick(pattern.forms);
  const {operands, choices} = form;
  const kind = kindOf(form);
  const denominators = [...new Set(operands.flatMap(({denominator}) => denominator ?? []))];
  const picked = new Map<string, number>();
  const numberOf = (shape: string) => picked.get(shape)!;
  for (let tries = 0; tries < TRIES; tries++) {
    for (const [shape, numbers] of choices) picked.set(shape, random.pick(numbers));
    if (operands.some(({shape, denominator}) => denominator && numberOf(shape) >= numberOf(denominator))) continue;
    const one = denominators.reduce((product, shape) => product * numberOf(shape), kind === 'decimal' ? 100 : 1);
    const values = operands.map(
      ({shape, denominator, decimals}) =>
        (numberOf(shape) * one) / (denominator ? numberOf(denominator) : 10 ** decimals),
    );
    const {result, remainder} = solve(form, values, one, pattern);
    if (Number.isNaN(result) || (result === 0 && !mayBeZero)) continue;
    // Otherwise a third of all sums of two fractions would have the result 1.
    if (kind === 'fraction' && result === one && random.part() < 0.7) continue;
    const written = operands.map(({shape, denominator, decimals}) =>
      denominator ? `${numberOf(shape)}/${numberOf(denominator)}` : writeDecimal(numberOf(shape), decimals),
    );
    return {...form, kind, one, values, written, result, remainder, blank: blankOf(random, form, pattern)};
  }
  throw new Error(`No numbers fit the pattern with the operands ${[...choices.keys()].join(', ')}`);
}
