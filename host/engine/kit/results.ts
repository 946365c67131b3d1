import {starsFor} from '../../../content/questions/stars';
import type {Play} from '../../../content/questions/types';
import type {Result} from './Host';

/** How a question went: right at the first try, and whether there was a second one. */
export type Outcome = {right: boolean; retried: boolean};

/** Points for the last of `row` right answers in a row. */
export const points = (row: number) => (row < 3 ? 10 : 15);

type Game = {level: number; questionCount: number; outcomes: Outcome[]; seconds: number; goal?: Play['goal']};

export function resultOf({level, questionCount, outcomes, seconds, goal}: Game): Result {
  let row = 0;
  let combo = 0;
  let score = 0;
  for (const outcome of outcomes) {
    row = outcome.right ? row + 1 : 0;
    combo = Math.max(combo, row);
    if (outcome.right) score += points(row);
  }
  const right = outcomes.filter(outcome => outcome.right).length;
  const unanswered = questionCount - outcomes.length;
  return {
    id: level,
    star: unanswered ? 0 : starsFor(right, questionCount, goal),
    duration: Math.round(seconds),
    un_answer: unanswered,
    score,
    right,
    wrong: outcomes.length - right,
    combo,
    retry: outcomes.filter(outcome => outcome.retried).length,
    questionCount,
    maxRight: questionCount,
  };
}
