import type {ByLanguage, Play} from '../../../content/questions/types';
import type {ProblemSetEntry} from '../../../src/data/DataType';
import type {PracticeResult} from '../../../src/data/types/practice';
import type {Answer, Result} from '../kit/Host';

/** One thing to practise, with everything asked of the app that has to be asked before it is played. */
export type Exercise = {
  /** Names it in all that the app is told. */
  about: {learning_type: number; node_id: number; ps_id?: number};
  play: Play;
  /** Most right answers so far. */
  best?: number;
  /** It has been played to its end. */
  finished?(): void;
  /** What its result tells beside the figures that every result has. */
  describe?(result: Result, answers: Answer[]): Partial<PracticeResult>;
  verdict?(result: Result): ByLanguage | undefined;
  /** The picture that a result can be shared with. */
  poster?: ProblemSetEntry;
  /** Opens what the app tells of the result. */
  report?(result: Result, answers: Answer[]): void;
  /** Repeats it. What is played once only has none. */
  again?(result: Result): Promise<Exercise>;
  next?(): Promise<Exercise>;
};

/** The app names sets in its own language. */
export const inBoth = (label = ''): ByLanguage | undefined => (label ? {zh: label, en: label} : undefined);

const inTenths = (seconds: number) => Math.round(seconds * 10) / 10;

/** The answers as reports on the server read them. */
export const problemsOf = (answers: Answer[]) =>
  answers.map(({question: {id}, right, seconds}) => ({id, right, seconds: inTenths(seconds)}));

/** For a poster: seconds for a question, and the sums that were right. */
export const averageTime = (answers: Answer[]) =>
  inTenths(answers.reduce((sum, {seconds}) => sum + seconds, 0) / Math.max(answers.length, 1));
export const rightFormulas = (answers: Answer[]) =>
  answers
    .filter(({right, question}) => right && question.text.includes('()'))
    .map(({question: {text, answer}}) => text.replace('()', answer).replace(/\{\{(.+?)\}\}/g, '$1'));
