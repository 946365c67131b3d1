import type {Figure} from './numbers';

export type Operator = '+' | '-' | '×' | '÷';
export interface Operation {
  kind: 'operation';
  operator: Operator;
  left: Term;
  right: Term;
  /** Written as a fraction whose parts are not both whole numbers, so the fraction line is a division. */
  isLine?: boolean;
}
export interface Group {
  kind: 'group';
  open: '(' | '[';
  inner: Term;
}
export interface Blank {
  kind: 'blank';
}
export type Term = Figure | Operation | Group | Blank;

export const closing = {'(': ')', '[': ']'} as const;

const TOKEN = /\{\{[^{}]*\}\}|\d+(?:\.\d+)?|./gsu;
const isWhole = (text = '') => /^\d+$/.test(text);

function readNumber(text: string): Figure {
  const [whole = '', decimals = ''] = text.split('.');
  const d = BigInt(`1${'0'.repeat(decimals.length)}`);
  return {kind: 'number', n: BigInt(whole + decimals), d, form: 'plain', text};
}

function readFraction(token: string): Figure | Operation | undefined {
  const parts = token.slice(2, -2).split('/');
  const [top = '', bottom = ''] = parts;
  if (parts.length !== 2) return undefined;
  if (isWhole(top) && isWhole(bottom) && BigInt(bottom) > 0n) {
    return {kind: 'number', n: BigInt(top), d: BigInt(bottom), form: 'fraction', text: token};
  }
  const [left, right] = [readSide(top), readSide(bottom)];
  return left && right && {kind: 'operation', operator: '÷', left, right, isLine: true};
}

/** Undefined unless the whole text is one term. */
function readSide(text: string): Term | undefined {
  const tokens = text.match(TOKEN) ?? [];
  let at = 0;
  const take = <Sign extends string>(...signs: Sign[]) => {
    const sign = signs.find(wanted => wanted === tokens[at]);
    if (sign) at++;
    return sign;
  };

  function chain(operators: Operator[], operand: () => Term | undefined) {
    let left = operand();
    for (let operator = take(...operators); left && operator; operator = take(...operators)) {
      const right = operand();
      left = right && {kind: 'operation', operator, left, right};
    }
    return left;
  }
  const sum = (): Term | undefined => chain(['+', '-'], product);
  const product = () => chain(['×', '÷'], value);

  function value(): Term | undefined {
    const open = take('(', '[');
    if (!open) return amount(tokens[at++] ?? '');
    if (open === '(' && take(')')) return {kind: 'blank'};
    const inner = sum();
    if (!inner || !take(closing[open])) return undefined;
    return inner.kind === 'operation' && !inner.isLine ? {kind: 'group', open, inner} : inner;
  }
  function amount(token: string) {
    if (token.startsWith('{{')) return readFraction(token);
    if (!/^\d/.test(token)) return undefined;
    const number = readNumber(token);
    if (!tokens[at]?.startsWith('{{')) return number;
    // A whole number directly before a fraction is a mixed number.
    const part = readFraction(tokens[at++]!);
    if (!isWhole(token) || part?.kind !== 'number') return undefined;
    return {...part, n: number.n * part.d + part.n, form: 'mixed' as const, text: token + part.text};
  }

  const side = sum();
  return at === tokens.length ? side : undefined;
}

/** The sides of a formula: two with "=", else one. Spaces don't count. */
export function parse(text: string): Term[] | undefined {
  const sides = text.replace(/\s/g, '').split('=').map(readSide);
  return sides.length <= 2 && sides.every(side => side !== undefined) ? sides : undefined;
}
