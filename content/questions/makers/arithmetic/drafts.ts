// The parts of a draft that depend on how it is answered.
import {isSameAnswer} from '../../answers';
import {readBoard} from '../../board';
import type {Random} from '../../Random';
import type {Board, Option, Target} from '../../types';
import {numberCards} from '../cards';

/** The answer and the first mistakes that differ from it and from each other, in any order. */
export function mistakeCards(random: Random, answer: string, mistakes: string[], count = 4) {
  const values = [answer];
  for (const mistake of mistakes) {
    if (values.length < count && !values.some(value => isSameAnswer(value, mistake))) values.push(mistake);
  }
  return {answer, options: random.shuffled(values).map((value): Option => ({value}))};
}

/** Likely mistakes first, then neighbours `step` apart; none that is not a whole number above 0. */
export const wrongNumbers = (random: Random, answer: number, mistakes: number[], step = 1) =>
  [
    ...random.shuffled(mistakes).slice(0, 2),
    ...[...random.shuffled([-2, -1, 1, 2]), 3].map(steps => answer + steps * step),
  ].filter(value => Number.isInteger(value) && value > 0);

/** A whole number on keys. */
export const typed = (random: Random, answer: number, mistakes: number[] = [], step = 1) => ({
  by: 'keys' as const,
  ...mistakeCards(random, String(answer), wrongNumbers(random, answer, mistakes, step).map(String)),
});

/** A small number on three cards. */
export const chosen = (random: Random, answer: number) => ({
  by: 'choice' as const,
  answer: String(answer),
  options: numberCards(random, answer),
});

/** `solution` has the value for each target: its piece, its total with "sum", or "" where it stays empty. */
export const placed = (
  supply: Board['supply'],
  options: Option[],
  targets: Target[],
  solution: (string | number)[],
) => ({
  text: '',
  by: 'place' as const,
  options,
  board: {supply, targets},
  answer: readBoard(
    supply,
    solution.map(value => [String(value)]),
  ),
});

export const tiles = (values: (string | number)[]) =>
  [...new Set(values)].map((value): Option => ({value: String(value)}));

export const range = (count: number, from = 0) => Array.from({length: count}, (_, i) => from + i);
export const repeat = <T>(count: number, item: T) => range(count).map(() => item);
export const total = (numbers: number[]) => numbers.reduce((sum, number) => sum + number, 0);
/** Different whole numbers; both ends can come. */
export const distinct = (random: Random, count: number, from: number, to: number) =>
  random.shuffled(range(to - from + 1, from)).slice(0, count);
export const pickTwo = <T>(random: Random, list: readonly T[]): [T, T] => {
  const first = random.pick(list);
  return [first, random.pick(list.filter(item => item !== first))];
};
export const counted = (count: number, one: string, many = `${one}s`) => `${count} ${count === 1 ? one : many}`;
export const nthBox = (index: number) => ({zh: `第${index + 1}个框`, en: `Box ${index + 1}`});
