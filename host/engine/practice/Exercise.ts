import type {ByLanguage, Play} from '../../../content/questions/types';
import type {ProblemSetEntry} from '../../../src/data/DataType';
import type {PracticeResult} from '../../../src/data/types/practice';
import type {Answer, Result} from '../kit/Host';

/** One exercise. What the app has to be asked before it is played has been asked. */
export type Exercise = {
  /** Identifies the exercise in all messages to the app. */
  about: {learning_type: number; node_id: number; ps_id?: number};
  play: Play;
  /** Most right answers so far. */
  best?: number;
  /** It has been played to its end. */
  finished?(): void;
  /** Adds to the figures that every result has. */
  describe?(result: Result, answers: Answer[]): Partial<PracticeResult>;
  verdict?(result: Result): ByLanguage | undefined;
  /** The poster on which a result can be shared. */
  poster?: ProblemSetEntry;
  /** Opens the app's report on the result. */
  report?(result: Result, answers: Answer[]): void;
  /** Repeats the exercise. Missing if it can be played only once. */
  again?(result: Result): Promise<Exercise>;
  next?(): Promise<Exercise>;
};

/** The app sends names of sets in its own language only. */
export const inBoth = (label = ''): ByLanguage | undefined => (label ? {zh: label, en: label} : undefined);

const inTenths = (seconds: number) => Math.round(seconds * 10) / 10;

/** The answers as reports on the server read them. */
export const problemsOf = (answers: Answer[]) =>
  answers.map(({question: {id}, right, seconds}) => ({id, right, seconds: inTenths(seconds)}));

/** For posters: seconds per question, and the sums that were solved. */
export const averageTime = (answers: Answer[]) =>
  inTenths(answers.reduce((sum, {seconds}) => sum + seconds, 0) / Math.max(answers.length, 1));
export const rightFormulas = (answers: Answer[]) =>
  answers
    .filter(({right, question}) => right && question.text.includes('()'))
    .map(({question: {text, answer}}) => text.replace('()', answer).replace(/\{\{(.+?)\}\}/g, '$1'));
