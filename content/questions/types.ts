import type {N} from '../art/kit';

export type ByLanguage = {zh: string; en: string};

/** A rectangle in the units of the picture that it lies in. */
export type Box = {x: number; y: number; w: number; h: number};

/** A card to choose, or a piece to move. */
export type Option = {
  /** The same in both languages. Shown as an answer is written, unless there is a `label` or a picture. */
  value: string;
  /** Words in place of the value; with a picture, its name for a screen reader. */
  label?: ByLanguage;
  /** Drawn in a box of 100 × 100 units in place of the text. */
  show?: N[];
};

/** A place in the picture that takes pieces. The engine draws its dashed rim, and the pieces in it. */
export type Target = Box & {
  /** How many pieces fit; 1 if absent. */
  holds?: number;
  /** For a screen reader. */
  label?: ByLanguage;
};

/** Where the pieces of a "place" question go. */
export type Board = {
  targets: Target[];
  /**
   * "once": each option is one piece. "many": an option can be taken again and again. "sum": the same, its value is
   * what it is worth, only the total in a target counts, and the child says when it is done.
   */
  supply: 'once' | 'many' | 'sum';
};

/** The same for the same skill and seed, everywhere: on a game's screen, in a report, on a wrong-problem card. */
export type Question = {
  /** Skill code × 1000 + seed. */
  id: number;
  /** Number of the form among those of its skill; absent if the maker does not choose it with `makers/shared/forms`. */
  form?: number;
  ask: ByLanguage;
  /** The formula, such as "72÷[(9-6)×3]=()" or "{{1/4}}+()=1"; "()" is the blank. "" when there is none. */
  text: string;
  /** Drawn in a box of 320 × 200 units, after `inLanguage`. */
  show: N[];
  /** How it is answered: by a card, on number keys, by putting things into place. */
  by: 'choice' | 'keys' | 'place';
  /**
   * The right option's value. Numbers are written "12", "3.5", "3/4", and with a remainder "7r2".
   * For "place", what `readBoard` gives for the solved board.
   */
  answer: string;
  /** In the order shown. Questions for keys have them too, since a game may ask for cards. */
  options: Option[];
  /** The keypad's extra key. It follows from what is asked and so does not give the answer away. */
  keys?: 'decimal' | 'fraction' | 'remainder';
  /** Shown after the typed number: "cm", "°". */
  unit?: ByLanguage;
  /** For "place" only. */
  board?: Board;
};

/** What a game package asks its player to do; data only, never code. */
export type Play = {
  /** At a "pile" two players take one, two or three things in turn, and the player who takes the last one wins. */
  kind?: 'quiz' | 'pile';
  /** Skill codes, or fixed problem ids. */
  skills?: number[];
  problems?: number[];
  /** By grade id, in place of `skills`. */
  skillsOfGrade?: Record<number, number[]>;
  /**
   * The game ends after `n` questions, `sec` seconds or `lives` mistakes. With both `n` and `sec` it is a test: a
   * question can be skipped, and none is explained.
   */
  n?: number;
  sec?: number;
  lives?: number;
  /** 0 to 1. */
  hard?: number;
  by?: Question['by'];
  /** The formula is read out and not shown. */
  say?: boolean;
  /** Right answers for one, two and three stars; for sums, these are B, A and A+. */
  goal?: [number, number, number];
  title?: ByLanguage;
  /** Number of levels in a game that has levels, 12 by default. They get harder by themselves. */
  levels?: number;
  /** Number of heaps side by side in a "pile" game, 1 by default. */
  heaps?: 1 | 2;
  /**
   * Makes the game a duel: the computer answers a question in about `rival` seconds, and the first player with `n`
   * right answers wins. At a "pile", `rival` is the level on which the computer plays.
   */
  rival?: number;
};

/** What the server asks in one of its tests. */
export type TestPlay = Play & {
  /** Kind of a recommended practice. */
  module_name?: string;
  /** The unit that a passed test leads to. */
  to_course_node_id?: number;
  /** The level whose wrong problems are asked. */
  level_id?: number;
};

/** A lesson of a further course: what its stages ask, by their ids. */
export type CoursePlays = {title: ByLanguage; levels: Record<string, Play>};

/**
 * The test at the end of a further course. It names the course and the record, because the game gets neither the
 * lesson's game key nor the course's node.
 */
export type ExamPlay = Play & {
  /** The server's id of the course. */
  course_id: number;
  /** The entry of private data that keeps the result. */
  record: {gameKey: string; name: string};
};

/** The sets of a chapter, in the order in which its reviews repeat them. */
export type ReviewSets = {sets: {node_id: number; ps_id: number}[]};

export type TestLook = {title: ByLanguage; background: string};

/** "game.json", the settings in a package of the game engine. */
export type GameSettings = {
  /** Of a game of the catalogue; its chapters have titles of their own. */
  title?: ByLanguage;
  /** Colour of the sky. */
  background?: string;
  /** How a game of the catalogue counts: by levels, by its best score, or in per cent. */
  type?: 'levels' | 'endless' | 'progress';
  /** Its list of levels shows no stars. */
  isStarless?: boolean;
  /** By kind of test. */
  tests?: Record<string, TestLook>;
  /** The tests that find out a child's level, by the grade that it is compared with. */
  evaluations?: Record<string, Play>;
  /** What a game of the catalogue plays, by chapter. Lessons and practice sets bring theirs along. */
  chapters?: Record<string, Play>;
};
