import type {Random} from '../Random';
import type {Question} from '../types';

export type Draft = Omit<Question, 'id' | 'text'> & {
  /** The formula, if there is one. */
  text?: string;
  /** Grows with the numbers asked for; easy questions come first. */
  size: number;
};

/** Makes one question of a skill: of what the curriculum says after the maker's name, for children of this level. */
export type Maker = (random: Random, argument: string, level: number) => Draft;
