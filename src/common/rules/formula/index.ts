import {explain, type Explanation} from './explain';
import {parse} from './parse';

export type {Explanation, Rule, Step} from './explain';
export type {Piece} from './print';

/** Longer formulas are not explained: their steps would fill many pages. */
const MAX_LENGTH = 120;

/** Whether the text is a valid formula in the keyboard's notation. */
export const isWellFormed = (text: string) => parse(text) !== undefined;

/**
 * The steps to the formula's value, or to the number in its blank. Undefined for a false equation, a division by zero,
 * a single number, several blanks, and a blank without "=".
 */
export function explainFormula(text: string): Explanation | undefined {
  const formula = text.length <= MAX_LENGTH ? parse(text) : undefined;
  const blanks = text.replace(/\s/g, '').split('()').length - 1;
  if (!formula || blanks > formula.length - 1) return undefined;
  return explain(formula, text.includes('.'));
}

/** Whether the solution can be shown step by step. */
export const canExplain = (text: string) => explainFormula(text) !== undefined;
