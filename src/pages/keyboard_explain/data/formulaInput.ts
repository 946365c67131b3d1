import {isWellFormed} from '#/common/rules/formula';

interface InputItem {
  readonly text: string;
  readonly type: 'common' | 'fraction';
}

export interface FormulaInput {
  /** The first item is always empty. */
  readonly inputString: readonly InputItem[];
  /** The cursor is right after this item, or inside it if it is a fraction. */
  readonly cursorIndex: number;
  /** Inside a fraction, one of these two is the index of the character before the cursor; the other one is -1. */
  readonly numeratorIndex: number;
  readonly denominatorIndex: number;
  /** Whether the formula is complete and can be sent. */
  readonly isRightInput: boolean;
}

export const FRACTION_KEY = 'fraction';
const emptyFraction: InputItem = {text: '{{ / }}', type: 'fraction'};
/** Holds the cursor behind a fraction that ends the formula. */
const placeholder: InputItem = {text: ' ', type: 'common'};

const outside = {numeratorIndex: -1, denominatorIndex: -1};
export const emptyInput: FormulaInput = {
  inputString: [{text: '', type: 'common'}],
  cursorIndex: 0,
  ...outside,
  isRightInput: false,
};

/** The characters above and below the line. Each part always begins with a space. */
export function fractionParts(text: string) {
  const [numerator = '', denominator = ''] = text.replaceAll(/\{\{|\}\}/g, '').split('/');
  return {numerator: [...numerator], denominator: [...denominator]};
}

/** The text as it is stored; requests omit the spaces. */
export const formulaText = ({inputString}: Pick<FormulaInput, 'inputString'>) =>
  inputString.map(({text}) => text).join('');

const partners: Record<string, string> = {'}': '{', ')': '(', ']': '['};

/** Whether the brackets balance. A closing bracket after an opening one of another kind is ignored. */
export function checkBracket(text: string) {
  const open: string[] = [];
  for (const character of text) {
    if ('{(['.includes(character)) open.push(character);
    const partner = partners[character];
    if (!partner) continue;
    if (open.length === 0) return false;
    if (open.at(-1) === partner) open.pop();
  }
  return open.length === 0;
}

function checked(input: FormulaInput): FormulaInput {
  const text = formulaText(input);
  return {...input, isRightInput: checkBracket(text) && isWellFormed(text)};
}

// ───── Cursor ─────

/** Moves the cursor to an item from the right: it enters a fraction at the end of its denominator. */
function standAfter(input: FormulaInput, cursorIndex: number): FormulaInput {
  const {type, text} = input.inputString[cursorIndex]!;
  const denominatorIndex = type === 'fraction' ? fractionParts(text).denominator.length - 1 : -1;
  return {...input, cursorIndex, numeratorIndex: -1, denominatorIndex};
}

/** Moves the cursor to an item from the left: it enters a fraction at the start of its numerator. */
function goOnto(input: FormulaInput, cursorIndex: number): FormulaInput {
  const isFraction = input.inputString[cursorIndex]!.type === 'fraction';
  return {...input, cursorIndex, numeratorIndex: isFraction ? 0 : -1, denominatorIndex: -1};
}

export const moveToEnd = (input: FormulaInput) => standAfter(input, input.inputString.length - 1);

/** Puts the cursor right after an item, or after a character in one part of a fraction. */
export const placeCursor = (
  input: FormulaInput,
  place: Pick<FormulaInput, 'cursorIndex'> & Partial<Pick<FormulaInput, 'numeratorIndex' | 'denominatorIndex'>>,
): FormulaInput => ({...input, ...outside, ...place});

export function moveLeft(input: FormulaInput): FormulaInput {
  const {inputString, cursorIndex, numeratorIndex, denominatorIndex} = input;
  const {type, text} = inputString[cursorIndex]!;
  if (type === 'fraction') {
    if (numeratorIndex > 0) return {...input, numeratorIndex: numeratorIndex - 1};
    if (denominatorIndex > 0) return {...input, denominatorIndex: denominatorIndex - 1};
    if (denominatorIndex === 0) {
      return {...input, numeratorIndex: fractionParts(text).numerator.length - 1, denominatorIndex: -1};
    }
  }
  return cursorIndex > 0 ? standAfter(input, cursorIndex - 1) : input;
}

export function moveRight(input: FormulaInput): FormulaInput {
  const {inputString, cursorIndex, numeratorIndex, denominatorIndex} = input;
  const {type, text} = inputString[cursorIndex]!;
  const isLast = cursorIndex === inputString.length - 1;
  if (type === 'fraction') {
    const {numerator, denominator} = fractionParts(text);
    if (numeratorIndex >= 0) {
      if (numeratorIndex < numerator.length - 1) return {...input, numeratorIndex: numeratorIndex + 1};
      return {...input, numeratorIndex: -1, denominatorIndex: 0};
    }
    if (denominatorIndex < denominator.length - 1) return {...input, denominatorIndex: denominatorIndex + 1};
    if (isLast) return goOnto({...input, inputString: [...inputString, placeholder]}, cursorIndex + 1);
  }
  return isLast ? input : goOnto(input, cursorIndex + 1);
}

// ───── Edits ─────

function replaceItems({inputString}: FormulaInput, start: number, count: number, ...added: InputItem[]) {
  return [...inputString.slice(0, start), ...added, ...inputString.slice(start + count)];
}

/** Puts `added` in place of `removed` characters before the cursor, in the part of the fraction that holds it. */
function editPart(input: FormulaInput, removed: number, ...added: string[]): FormulaInput {
  const {inputString, cursorIndex, numeratorIndex, denominatorIndex} = input;
  const {numerator, denominator} = fractionParts(inputString[cursorIndex]!.text);
  const isAbove = numeratorIndex >= 0;
  const [part, index] = isAbove ? [numerator, numeratorIndex] : [denominator, denominatorIndex];
  part.splice(index + 1 - removed, removed, ...added);
  const text = `{{${numerator.join('')}/${denominator.join('')}}}`;
  return checked({
    ...input,
    inputString: replaceItems(input, cursorIndex, 1, {text, type: 'fraction'}),
    [isAbove ? 'numeratorIndex' : 'denominatorIndex']: index - removed + added.length,
  });
}

/** Types a key's text at the cursor. There is no fraction inside a fraction. */
export function insertText(input: FormulaInput, text: string): FormulaInput {
  const {inputString, cursorIndex} = input;
  const isFraction = text === FRACTION_KEY;
  if (inputString[cursorIndex]!.type === 'fraction') return isFraction ? input : editPart(input, 0, text);
  const item: InputItem = isFraction ? emptyFraction : {text, type: 'common'};
  return checked(goOnto({...input, inputString: replaceItems(input, cursorIndex + 1, 0, item)}, cursorIndex + 1));
}

/** Removes the item at the cursor; if that is a placeholder, also the item before it. */
function deleteItem(input: FormulaInput): FormulaInput {
  const {inputString, cursorIndex} = input;
  let first = cursorIndex;
  while (inputString[first]!.text === placeholder.text) first--;
  // A placeholder can remain after its fraction was deleted, even at the start.
  first = Math.max(first, 1);
  const left = replaceItems(input, first, cursorIndex + 1 - first);
  return checked(standAfter({...input, inputString: left}, first - 1));
}

/** Removes the item or character before the cursor. At the start of a fraction's part it only moves the cursor. */
export function deleteBefore(input: FormulaInput): FormulaInput {
  const {inputString, cursorIndex, numeratorIndex, denominatorIndex} = input;
  if (inputString[cursorIndex]!.type === 'common') return cursorIndex > 0 ? deleteItem(input) : input;
  if (inputString[cursorIndex]!.text === emptyFraction.text) return deleteItem(input);
  return Math.max(numeratorIndex, denominatorIndex) > 0 ? editPart(input, 1) : moveLeft(input);
}
