// Lists of numbers, and drawing from lists by chance.
import type {Random} from '../../Random';

export const range = (count: number, from = 0) => Array.from({length: count}, (_, i) => from + i);
export const repeat = <T>(count: number, item: T) => range(count).map(() => item);
export const total = (numbers: number[]) => numbers.reduce((sum, number) => sum + number, 0);

export const coinToss = (random: Random) => random.part() < 0.5;
/** `count` different items, in any order. */
export const some = <T>(random: Random, list: readonly T[], count: number) => random.shuffled(list).slice(0, count);
/** Different whole numbers; both ends can come. */
export const distinct = (random: Random, count: number, from: number, to: number) =>
  some(random, range(to - from + 1, from), count);
export const pickTwo = <T>(random: Random, list: readonly T[]): [T, T] => {
  const first = random.pick(list);
  return [first, random.pick(list.filter(item => item !== first))];
};
