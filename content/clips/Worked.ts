import type {N} from '../art/kit';
import type {ByLanguage} from '../questions/types';

/** One question of a clip, and how it is worked out. */
export type Worked = {
  ask: ByLanguage;
  /** The formula, with "()" for the blank. Without one, the answer gets a field of its own, if there is an answer. */
  text?: string;
  answer?: string;
  /** What is shown while `at` runs from 0 to 1, in a box of 320 × 200 units. */
  show(at: number): N[];
};
