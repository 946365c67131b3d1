import type {Random} from '../Random';
import type {Question} from '../types';

export type Draft = Omit<Question, 'id' | 'text'> & {
  /** The formula, if there is one. */
  text?: string;
  /** Grows with the numbers asked for; easy questions come first. */
  size: number;
};

/** Makes one question of a skill. `argument` is what follows the maker's name in the curriculum. */
export type Maker = (random: Random, argument: string, level: number) => Draft;
