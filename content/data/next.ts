import type {ByLanguage, Play} from '../questions/types';
import type {GreetingPlan} from './greetings';
import {LATER_GREETING} from './offers/greetings';

/** What differs between the contents that ship with the app and those that the server offers later. */
export type Edition = {
  /** Colours behind the games of lessons and of practice sets. */
  lessonGround: string;
  practiceGround: string;
  /** Number of trial lessons in the first level with numbers up to ten. */
  trials: number;
  /** Changed questions of a lesson's stages, by lesson. */
  plays: Record<number, Play>;
  /** Returns the changed pictures of the course tree, made from all its pictures. */
  pictures: (all: Record<string, Uint8Array>) => Record<string, Uint8Array>;
  /** The skill that has one set of problems more than usual for its place. */
  longerPractice?: number;
  /** Added below the tips of each game. */
  gameTips: ByLanguage[];
  /** Colour of today on the calendar of check-ins. */
  calendarAccent: string;
  /** By id, in addition to the usual ones. */
  greetings?: Record<number, GreetingPlan>;
};

export const base: Edition = {
  lessonGround: '#8fd0ff',
  practiceGround: '#a8c8ff',
  trials: 3,
  plays: {},
  pictures: () => ({}),
  gameTips: [],
  calendarAccent: '#ffd325',
};

/** One small change of each kind of file, so that every way of updating can be tried. */
export const next: Edition = {
  lessonGround: '#ffd9a8',
  practiceGround: '#a5e6c4',
  trials: base.trials + 1,
  plays: {10021: {n: 5}},
  pictures: all => ({'s_count.png': all['s_nth.png']!}),
  longerPractice: 211,
  calendarAccent: '#8ceabf',
  gameTips: [{zh: '和家人一起玩一玩', en: 'Play it with your family'}],
  greetings: {[LATER_GREETING]: {model: 'red', actions: ['jump', 'dance', 'wave']}},
};
