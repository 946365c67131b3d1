import type {N} from '../art/kit';

export type ByLanguage = {zh: string; en: string};

export type Option = {
  value: string;
  /** Drawn in a box of 100 × 100 units in place of the value's text. */
  show?: N[];
};

/** The same for the same skill and seed, everywhere: on a game's screen, in a report, on a wrong-problem card. */
export type Question = {
  /** Skill code × 1000 + seed. */
  id: number;
  ask: ByLanguage;
  /** The sum in formula notation; "" when the picture alone asks. */
  text: string;
  /** Drawn in a box of 320 × 200 units. */
  show: N[];
  /** How it is answered: by a card, on number keys, by putting things into place. */
  by: 'choice' | 'keys' | 'place';
  answer: string;
  /** In the order shown, for "choice" and "place". */
  options?: Option[];
};

/** What a game package asks its player to do; data only, never code. */
export type Play = {
  kind?: 'quiz' | 'pile';
  /** Skill codes, or fixed problem ids. */
  skills?: number[];
  problems?: number[];
  /** The end: so many questions, seconds, mistakes. */
  n?: number;
  sec?: number;
  lives?: number;
  /** 0 to 1. */
  hard?: number;
  by?: Question['by'];
  /** Spoken in place of shown. */
  say?: boolean;
  /** Right answers for B, A and A+. */
  goal?: [number, number, number];
  /** Pace of a computer player, in answers a minute. */
  rival?: number;
  skin?: string;
  title?: ByLanguage;
};
