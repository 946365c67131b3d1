// Cards and pieces, and the wrong answers on them.
import {C} from '../../../art/kit';
import {star} from '../../../art/parts';
import {isSameAnswer} from '../../answers';
import type {Random} from '../../Random';
import type {Thing} from '../../things';
import type {Option} from '../../types';
import {range, some} from './lists';
import {onCard} from './pictures';

/** One option for each different value. */
export const tiles = (values: (string | number)[]) =>
  [...new Set(values)].map((value): Option => ({value: String(value)}));
/** A card or piece that shows one thing and bears its name. */
export const optionOf = ({one, draw}: Thing): Option => ({value: one.en, label: one, show: onCard(draw)});
/** A piece with which the child marks a place. */
export const marker: Option = {value: 'A', label: {zh: '星星', en: 'star'}, show: [star(50, 53, 40, C.amber)]};

export type Bounds = {least?: number; most?: number};

/** Three numbers in a row. As far as the bounds allow, `number` is equally often the first, second and third. */
export const runAround = (random: Random, number: number, {least = 1, most = Infinity}: Bounds = {}) =>
  range(3, random.whole(Math.max(least, number - 2), Math.min(number, most - 2)));
/** The two wrong numbers of such a run. */
export const nearMisses = (random: Random, number: number, most: number) =>
  runAround(random, number, {most}).filter(other => other !== number);

/** Two likely mistakes first, then neighbours `step` apart; only whole numbers above 0. */
export const wrongNumbers = (random: Random, answer: number, mistakes: number[], step = 1) =>
  [...some(random, mistakes, 2), ...[...random.shuffled([-2, -1, 1, 2]), 3].map(steps => answer + steps * step)].filter(
    value => Number.isInteger(value) && value > 0,
  );

/** The answer and the first mistakes that differ from it and from each other, in any order. */
export function mistakeCards(random: Random, answer: string, mistakes: string[], count = 4) {
  const values = [answer];
  for (const mistake of mistakes) {
    if (values.length < count && !values.some(value => isSameAnswer(value, mistake))) values.push(mistake);
  }
  return {answer, options: tiles(random.shuffled(values))};
}
