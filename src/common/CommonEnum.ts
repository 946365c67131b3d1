import type {ValueOf} from './ValueOf';

/** Kinds of answers to a question; the parent gate's `AnswerType` is another one. */
export const AnswerType = {
  questionType: 'QUESTION_TYPE',
  noAnswer: 'noAnswer',
  deleteLib: 'DELETE_LIB',
  checkSlow: 'checkSlow',
  checkWrong: 'CHECK_WRONG',
  explainType: 'EXPLAIN_TYPE',
} as const;
export type AnswerType = ValueOf<typeof AnswerType>;
