import type {ByLanguage, GameSettings, Play} from '../../questions/types';

export type Texts = Record<'title' | 'ability' | 'time' | 'rule' | 'theory', ByLanguage> & {
  subtitle?: ByLanguage;
  knowledge: ByLanguage[];
  /** Six at most. */
  tips: ByLanguage[];
};

export type Mode = {
  title: ByLanguage;
  /** Number of levels (in an endless game: of points) that opens the next mode. */
  opensNext?: number;
  /** Against the computer. */
  isDuel?: boolean;
  isLocked?: boolean;
  play: Play;
};

export type Game = {
  popup: number;
  /** Never part of another game's key: the app finds a game by a part of its id. */
  key: string;
  schema: string;
  /** "endless" counts the best score, "progress" per cent. */
  type: 'levels' | 'endless' | 'progress';
  section: ByLanguage;
  isHot?: boolean;
  /** Its levels show no stars. */
  isStarless?: boolean;
  isLandscape?: boolean;
  /** File name of a preview that ships with the app. */
  film?: string;
  texts: Texts;
  /** From easy to hard, with ordinary modes before duels. */
  modes: Mode[];
};

export const text = (zh: string, en: string): ByLanguage => ({zh, en});
export const minutes = (count: number) => text(`${count}分钟`, `${count} minutes`);

/** The settings in a game's package. */
export const settingsOf = ({texts, type, isStarless, modes}: Game): GameSettings => ({
  title: texts.title,
  type,
  isStarless,
  chapters: Object.fromEntries(modes.map(({title, play}, i) => [i + 1, {...play, title}])),
});
