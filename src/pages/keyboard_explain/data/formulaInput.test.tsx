import React from 'react';
import {range} from 'es-toolkit';
import {render, screen} from '@testing-library/react';
import {Random} from '../../../../content/questions/Random';
import {FormulaRow} from '../views/FormulaRow';
import {
  checkBracket,
  deleteBefore,
  emptyInput,
  formulaText,
  fractionParts,
  insertText,
  moveLeft,
  moveRight,
  moveToEnd,
  placeCursor,
  type FormulaInput,
} from './formulaInput';

const SEEDS = Number(process.env.SEEDS ?? 20);

const commands: Record<string, (input: FormulaInput) => FormulaInput> = {
  '<': moveLeft,
  '>': moveRight,
  x: deleteBefore,
  F: input => insertText(input, 'fraction'),
};
const press = (input: FormulaInput, key: string) => (commands[key] ?? (typed => insertText(typed, key)))(input);
const type = (keys: string) => [...keys].reduce(press, emptyInput);

/** The formula's text with the cursor in it. */
function shown({inputString, cursorIndex, numeratorIndex, denominatorIndex}: FormulaInput) {
  const withCursor = (part: string[], index: number) =>
    part.map((character, place) => (place === index ? `${character}|` : character)).join('');
  return inputString
    .map(({text, type: kind}, place) => {
      if (place !== cursorIndex) return text;
      if (kind === 'common') return `${text}|`;
      const {numerator, denominator} = fractionParts(text);
      return `{{${withCursor(numerator, numeratorIndex)}/${withCursor(denominator, denominatorIndex)}}}`;
    })
    .join('');
}

test.each([
  ['1+2', '1+2|'],
  ['1+2<<x', '|+2'],
  ['x<>', '|'],
  ['3F', '3{{ |/ }}'],
  ['3F1', '3{{ 1|/ }}'],
  ['3F1xx', '3|'],
  // No fraction inside a fraction.
  ['F1F', '{{ 1|/ }}'],
  ['F1>2', '{{ 1/ 2|}}'],
  ['F1>2>+3', '{{ 1/ 2}} +3|'],
  // From the right a fraction is entered at the end of its denominator, from the left at the start of its numerator.
  ['F1>45>+<<', '{{ 1/ 45|}} +'],
  ['F1>2>+<<<<<<', '|{{ 1/ 2}} +'],
  ['F1>2>+<<<<<<>', '{{ |1/ 2}} +'],
  ['F1>2<<', '{{ 1|/ 2}}'],
  // At the start of a part the cursor only moves.
  ['F1>2<x', '{{ 1|/ 2}}'],
  ['7F1<x', '7|{{ 1/ }}'],
  ['7F1>2>x', '7|'],
  // Placeholders that remain after their fraction was deleted.
  ['F>><x', '| '],
  ['F>><x>x', '|'],
  ['7F>><x>x', '|'],
])('after the keys %s the field shows %s', (keys, field) => expect(shown(type(keys))).toBe(field));

test.each([
  ['72÷[(9-6)×3]', true],
  ['{{ 1/ 2}}', true],
  ['(1]', false],
  ['(1])', true],
  [')(', false],
])('the brackets of %s balance: %s', (text, isBalanced) => expect(checkBracket(text)).toBe(isBalanced));

test('only a complete formula can be sent', () => {
  expect(['7+3', 'F1>2', '(7+3', '7)+('].map(keys => type(keys).isRightInput)).toEqual([true, true, false, false]);
});

const nothing = () => {};
const row = (input: FormulaInput) => (
  <FormulaRow input={input} clickCommonText={nothing} clickNumerator={nothing} clickDenominator={nothing} />
);

/** The cursor positions that a held key passes. */
function hold(key: '<' | '>', start: FormulaInput) {
  const places = [shown(start)];
  for (let input = press(start, key); shown(input) !== places.at(-1); input = press(input, key)) {
    places.push(shown(input));
  }
  return places;
}

/** Taps on a random character. */
function tap(input: FormulaInput, random: Random) {
  const cursorIndex = random.pick(range(input.inputString.length));
  const {text, type: kind} = input.inputString[cursorIndex]!;
  if (kind === 'common') return placeCursor(input, {cursorIndex});
  const {numerator, denominator} = fractionParts(text);
  return random.part() < 0.5
    ? placeCursor(input, {cursorIndex, numeratorIndex: random.pick(range(numerator.length))})
    : placeCursor(input, {cursorIndex, denominatorIndex: random.pick(range(denominator.length))});
}

const emptyFraction = /\{\{ (\|\/ |\/ \|)\}\}/;
const startOfPart = /(\{\{|\/) \|/;

const isMove = (key: string) => '<>'.includes(key);
/** Moving right can add a placeholder after the last fraction. */
const unmoved = (input: FormulaInput) => formulaText(input).trimEnd();

/** The expected text of the field after an edit, worked out from its current text. */
function edited(input: FormulaInput, key: string) {
  const text = shown(input);
  if (key === 'F') return /\{\{[^}]*\|/.test(text) ? text : text.replace('|', '{{ |/ }}');
  if (key !== 'x') return text.replace('|', `${key}|`);
  if (text.startsWith('|')) return text;
  if (emptyFraction.test(text)) return text.replace(emptyFraction, '|').replace('}}|', '|}}');
  if (startOfPart.test(text)) return shown(moveLeft(input));
  return text.replace(/(\{\{[^}]*\}\}|[^ ]|^) *\|/, '|').replace('}}|', '|}}');
}

test('with keys, held keys and taps in any order, each edit applies at the cursor, and there is only one', () => {
  const {rerender} = render(row(emptyInput));
  for (const seed of range(SEEDS)) {
    const random = new Random(seed);
    let input = emptyInput;
    const act = () => {
      const happens = random.part();
      if (happens < 0.1) input = tap(input, random);
      else if (happens < 0.15) input = moveToEnd(input);
      else if (happens < 0.16) input = emptyInput;
      const key = random.pick([...'170.+×=()[]FFFF<<<<>>>>>>xxxxx']);
      for (let times = random.pick([1, 1, 1, 1, 5]); times > 0; times--) {
        const next = press(input, key);
        const [is, hasToBe] = isMove(key) ? [unmoved(next), unmoved(input)] : [shown(next), edited(input, key)];
        expect([seed, is, shown(next).split('|').length]).toEqual([seed, hasToBe, 2]);
        input = next;
      }
    };
    for (let part = 0; part < 4; part++) {
      range(10).forEach(act);
      rerender(row(input));
      expect([seed, shown(input), screen.getAllByTestId('cursor').length]).toEqual([seed, shown(input), 1]);
    }

    // A held key passes the same places both ways, and a held delete key empties the field.
    let end = press(moveToEnd(input), '>');
    const back = hold('<', end);
    const first = back.reduce<FormulaInput>(moveLeft, end);
    expect([back.at(-1), hold('>', first)]).toEqual([`|${formulaText(end)}`, back.toReversed()]);
    while (end.inputString.length > 1) end = deleteBefore(end);
    expect(end).toEqual(emptyInput);
  }
});
