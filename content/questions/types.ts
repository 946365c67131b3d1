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
  /** At a "pile" two players take one, two or three things in turn, and whoever takes the last one wins. */
  kind?: 'quiz' | 'pile';
  /** Skill codes, or fixed problem ids. */
  skills?: number[];
  problems?: number[];
  /** The end: so many questions, seconds. */
  n?: number;
  sec?: number;
  /** 0 to 1. */
  hard?: number;
  by?: Question['by'];
  /** Right answers for B, A and A+. */
  goal?: [number, number, number];
  title?: ByLanguage;
  /** Of a game with levels: so many, 12 unless told. They get harder by themselves. */
  levels?: number;
  /** Of "pile": so many heaps lie side by side, 1 unless told. */
  heaps?: 1 | 2;
};

/** "game.json", the settings in a package of the game engine. */
export type GameSettings = {
  /** Colour of the sky. */
  background?: string;
  /** What a game of the catalogue plays, by chapter. Lessons and practice sets bring theirs along. */
  chapters?: Record<string, Play>;
};
