import type {ByLanguage, Question} from '../../../content/questions/types';

export type Sound = 'click' | 'right_01' | 'right_02' | 'wrong_01' | 'wrong_02' | 'star' | 'win' | 'lose' | 'add_coins';

/** One for each question: the first try counts, later ones are practice. */
export type Answer = {
  question: Question;
  given: string;
  right: boolean;
  retried: boolean;
  seconds: number;
  /** In a test, left out or not reached in time. */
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
  /** As many as could have been right. */
  maxRight: number;
  /** In a duel that was played to its end: the winner is first. */
  rank?: 1 | 2;
};

/** Of the player in a tournament, after a run. */
export type Standing = {
  /** Missing when there was none. */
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
  /** Over the result, in place of a word for the stars. */
  verdict?: ByLanguage;
  /** What the game has paid, if it is one that pays. */
  coins?: Promise<number>;
  hasNext: boolean;
  /** Opens what the app can tell of the result. */
  report?(): void;
  /** What the first share of the day pays; 0 when nothing does. */
  shareCoins?: Promise<number>;
  /** Address of a picture that stands for what comes after the game; undefined when nothing does. */
  surprise?: Promise<string | undefined>;
  /** The game is offered once only. */
  isOnce?: boolean;
};

/** Out of a game. */
export type Way = 'back' | 'next' | 'again';

/** All that a game needs of what stands around it. */
export type Host = {
  language: 'zh' | 'en';
  /** The level played; its result carries it as `id`. */
  level: number;
  /** It is played for points: they stand above the game. */
  forPoints?: boolean;
  /** Colour of the sky. */
  background?: string;
  /** Key of the game whose ground and things it has. */
  skin?: string;
  /** Offered on the result card. Whoever waits for it knows that the picture has been shared. */
  share?(): void | Promise<unknown>;
  invite?(): void;
  /** Others choose what to ask next: the player leaves the game with "again", too. */
  leavesForAgain?: boolean;
  sound(name: Sound): void;
  /**
   * Reads sums out; without it they are shown. `say` is done when the last word has been heard, or never, if another one
   * was said or it was stopped.
   */
  voice?: {say(sum: string): Promise<void>; stop(): void};
  /** Shows how such a question is solved, over the game, until the player has seen enough. */
  explain?(question: Question): Promise<unknown>;
  /** Comes once a game, before the result is shown, or when the player leaves early; "again" plays a further game. */
  finished(result: Result, answers: Answer[]): Prospect;
  /** The game stands still from here on, and its picture stays until `end()`. */
  leave(to: Way): void;
};
