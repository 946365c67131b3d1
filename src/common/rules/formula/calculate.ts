import {type Figure, fraction, gcd, isFiniteDecimal, isSimplest, mixed, plain, simplify} from './numbers';
import type {ReadyOperation} from './order';
import type {Operation, Operator, Term} from './parse';

export type NumberRule = 'toDecimal' | 'toFraction' | 'improper' | 'mixed' | 'sameParts' | 'flip' | 'simplify';
/** Without a rule, `to` is the operation's result. */
interface Calculated {
  rule?: NumberRule;
  to: Term;
}

const operation = (operator: Operator, left: Term, right: Term): Operation => ({
  kind: 'operation',
  operator,
  left,
  right,
});
const asDecimal = ({n, d}: Figure) => plain(n, d);
const isDecimal = ({form, d}: Figure) => form === 'plain' && d > 1n;
const inParts = ({n, d}: Figure, parts: bigint) => fraction((n * parts) / d, parts);

function upsideDown({n, d}: Figure) {
  const [top, bottom] = n < 0n ? [-d, -n] : [d, n];
  return bottom === 1n ? plain(top) : fraction(top, bottom);
}

function divide(a: Figure, b: Figure, wantsDecimals: boolean) {
  const quotient = {n: a.n * b.d, d: a.d * b.n};
  if (quotient.n % quotient.d === 0n || (wantsDecimals && isFiniteDecimal(quotient))) {
    return plain(quotient.n, quotient.d);
  }
  const sign = quotient.d < 0n ? -1n : 1n;
  const result = fraction(quotient.n * sign, quotient.d * sign);
  return isDecimal(a) || isDecimal(b) ? simplify(result) : result;
}

/** Calculates one operation, or converts its numbers first if necessary. Undefined for a division by zero. */
export function calculate(
  {operator, left: a, right: b}: ReadyOperation,
  wantsDecimals: boolean,
): Calculated | undefined {
  if (operator === '÷' && b.n === 0n) return undefined;
  const first = (rule: NumberRule, change: (figure: Figure) => Figure) => ({
    rule,
    to: operation(operator, change(a), change(b)),
  });
  const isPlain = a.form === 'plain' && b.form === 'plain';
  if (!isPlain) {
    if (wantsDecimals && isFiniteDecimal(a) && isFiniteDecimal(b)) return first('toDecimal', asDecimal);
    if (a.form === 'mixed' || b.form === 'mixed') {
      return first('improper', figure => (figure.form === 'mixed' ? fraction(figure.n, figure.d) : figure));
    }
    if (isDecimal(a) || isDecimal(b)) {
      return first('toFraction', figure => (isDecimal(figure) ? simplify(fraction(figure.n, figure.d)) : figure));
    }
  }
  const result = isPlain ? plain : fraction;
  if (operator === '×') return {to: result(a.n * b.n, a.d * b.d)};
  if (operator === '÷') {
    if (isPlain) return {to: divide(a, b, wantsDecimals)};
    return {rule: 'flip', to: operation('×', a, upsideDown(b))};
  }
  const parts = (a.d * b.d) / gcd(a.d, b.d);
  if (!isPlain && a.d !== b.d) return first('sameParts', figure => inParts(figure, parts));
  const [x, y] = [(a.n * parts) / a.d, (b.n * parts) / b.d];
  return {to: result(operator === '+' ? x + y : x - y, parts)};
}

/**
 * Converts a result to its final form: a decimal if the formula has decimals, else a simplified or mixed fraction.
 * Undefined if it already has that form.
 */
export function finish(figure: Figure, wantsDecimals: boolean): {rule: NumberRule; to: Figure} | undefined {
  const {n, d, form, text} = figure;
  if (form === 'plain') return undefined;
  if (wantsDecimals && isFiniteDecimal(figure)) return {rule: 'toDecimal', to: asDecimal(figure)};
  if (!isSimplest(figure)) return {rule: 'simplify', to: simplify(figure)};
  return n > d && text !== mixed(n, d).text ? {rule: 'mixed', to: mixed(n, d)} : undefined;
}
