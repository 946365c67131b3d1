// Parser for the curriculum's patterns, such as "aa+b,aa-b;c;<=99": alternatives, then conditions after ";".
// A run of letters is a random number of as many digits, "?" the blank, "{a/b}" a fraction below 1.
import {range} from '../shared/lists';

export type Operator = '+' | '-' | '*' | '/';
/** A number in the tree is the index of an operand. */
export type Term = number | {operator: Operator; left: Term; right: Term};

type Operand = {
  /** As in the pattern: "1a", "a.a", "?"; the numerator of a fraction. Equal shapes take the same number. */
  shape: string;
  denominator?: string;
  decimals: number;
};

/** One alternative. */
export type Form = {
  term: Term;
  operands: Operand[];
  operators: Operator[];
  /** The formula in reading order: indexes of operands, operators and brackets. */
  tokens: (number | string)[];
  /** Every number that a shape can be, without its decimal point. */
  choices: Map<string, number[]>;
};

export type Pattern = {
  forms: Form[];
  /** Upper bound of the result, and of each step on the way to it. */
  most: number;
  above: number;
  results?: number[];
  /** Whether a sum must carry or borrow, or must not; either if absent. */
  carries?: boolean;
  hasRemainder: boolean;
};

function spellings(shape: string): string[] {
  const [letters] = /[a-z]+/.exec(shape) ?? [];
  if (!letters) return [shape];
  const least = 10 ** (letters.length - 1);
  return range(9 * least, least).flatMap(number => spellings(shape.replace(letters, String(number))));
}

function choicesOf(shape: string, most: number) {
  if (shape === '?') return Number.isFinite(most) ? range(most, 1) : range(98, 2);
  return spellings(shape)
    .filter(written => !/\.\d*0$/.test(written))
    .map(written => Number(written.replace('.', '')));
}

const isOperator = (token: unknown): token is Operator =>
  token === '+' || token === '-' || token === '*' || token === '/';

function readTerm(tokens: Form['tokens'], source: string): Term {
  const rest = [...tokens];
  const unreadable = () => new Error(`Unreadable pattern: ${source}`);
  const chain = (operators: string, next: () => Term) => () => {
    let left = next();
    for (let operator = rest[0]; isOperator(operator) && operators.includes(operator); operator = rest[0]) {
      rest.shift();
      left = {operator, left, right: next()};
    }
    return left;
  };
  const sum: () => Term = chain('+-', chain('*/', single));
  function single() {
    const token = rest.shift();
    if (typeof token === 'number') return token;
    if (token !== '(' && token !== '[') throw unreadable();
    const inner = sum();
    if (rest.shift() !== (token === '(' ? ')' : ']')) throw unreadable();
    return inner;
  }
  const term = sum();
  if (rest.length) throw unreadable();
  return term;
}

function readForm(source: string, most: number): Form {
  const operands: Operand[] = [];
  const tokens = [...source.matchAll(/\{(\w+)\/(\w+)\}|([\w.]+|\?)|./g)].map(([token, top, denominator, number]) => {
    const shape = top ?? number;
    if (!shape) return token;
    return operands.push({shape, denominator, decimals: shape.split('.')[1]?.length ?? 0}) - 1;
  });
  const shapes = operands.flatMap(({shape, denominator}) => (denominator ? [shape, denominator] : [shape]));
  return {
    term: readTerm(tokens, source),
    operands,
    operators: tokens.filter(isOperator),
    tokens,
    choices: new Map(shapes.map(shape => [shape, choicesOf(shape, most)])),
  };
}

function parse(source: string): Pattern {
  const [alternatives = '', ...conditions] = source.split(';');
  const rules: Omit<Pattern, 'forms'> = {most: Infinity, above: -1, hasRemainder: false};
  for (const condition of conditions) {
    if (/^<=\d+$/.test(condition)) rules.most = Number(condition.slice(2));
    else if (/^>\d+$/.test(condition)) rules.above = Number(condition.slice(1));
    else if (/^=\d+(\|\d+)*$/.test(condition)) rules.results = condition.slice(1).split('|').map(Number);
    else if (condition === 'c' || condition === 'n') rules.carries = condition === 'c';
    else if (condition === 'r') rules.hasRemainder = true;
    else throw new Error(`Unknown condition "${condition}" in the pattern ${source}`);
  }
  return {...rules, forms: alternatives.split(',').map(form => readForm(form, rules.most))};
}

const cache = new Map<string, Pattern>();
export function readPattern(source: string) {
  const pattern = cache.get(source) ?? parse(source);
  cache.set(source, pattern);
  return pattern;
}
