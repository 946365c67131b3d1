import type {ByLanguage, Question} from '../../../content/questions/types';

export type Sound = 'click' | 'right_01' | 'right_02' | 'wrong_01' | 'wrong_02' | 'star' | 'win' | 'lose' | 'add_coins';

/** One for each question: the first try counts, later ones are practice. */
export type Answer = {
  question: Question;
  given: string;
  right: boolean;
  retried: boolean;
  seconds: number;
  /** Only in tests: skipped, or not reached in time. */
  skipped?: boolean;
};

export type Result = {
  id: number;
  /** 0 to 3; 0 also for a game that was left early. */
  star: number;
  /** Played time in whole seconds, pauses left out. */
  duration: number;
  un_answer: number;
  score: number;
  right: number;
  wrong: number;
  /** Longest row of right answers. */
  combo: number;
  /** Questions tried a second time. */
  retry: number;
  questionCount: number;
  /** Highest possible number of right answers. */
  maxRight: number;
  /** Only for a duel that was played to its end; the winner has 1. */
  rank?: 1 | 2;
};

/** The player's place in a tournament after a run. */
export type Standing = {
  /** The previous rank, if there was one. */
  before?: number;
  rank: number;
  /** How many take part. */
  count: number;
  /** Points to the next place. */
  missing: number;
};

export type Prospect = {
  /** In place of the stars. */
  standing?: Promise<Standing>;
  /** Headline of the result, in place of the usual one for these stars. */
  verdict?: ByLanguage;
  /** Coins that the app has paid, if the game pays any. */
  coins?: Promise<number>;
  hasNext: boolean;
  /** Opens the app's report on the result. */
  report?(): void;
  /** Coins for the first share of the day; 0 if it pays none. */
  shareCoins?: Promise<number>;
  /** Address of a picture of the page that follows the game; undefined if none follows. */
  surprise?: Promise<string | undefined>;
  /** The game is offered once only. */
  isOnce?: boolean;
};

/** How the player leaves a game. */
export type Way = 'back' | 'next' | 'again';

/** What a game needs from the app or page that it runs in. */
export type Host = {
  language: 'zh' | 'en';
  /** The level played; its result carries it as `id`. */
  level: number;
  /** Points are counted and shown above the game. */
  forPoints?: boolean;
  /** Colour of the sky. */
  background?: string;
  /** Key of the game whose scenery is used. */
  skin?: string;
  /** Offered on the result card. A returned promise resolves when the picture has been shared. */
  share?(): void | Promise<unknown>;
  invite?(): void;
  /** "Again" also leaves the game, because the host chooses the next questions. */
  leavesForAgain?: boolean;
  sound(name: Sound): void;
  /**
   * Reads sums out; without it they are shown. `say` resolves after the last word, but never if it was stopped or
   * another sum was said.
   */
  voice?: {say(sum: string): Promise<void>; stop(): void};
  /** Explains how such a question is solved, over the game. Resolves when the player closes the explanation. */
  explain?(question: Question): Promise<unknown>;
  /** Called once per game: before the result is shown, or when the player leaves early. "Again" starts a new game. */
  finished(result: Result, answers: Answer[]): Prospect;
  /** The game is paused from here on, and stays visible until `end()`. */
  leave(to: Way): void;
};
