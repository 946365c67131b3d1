import {makeQuestion, questionOf} from '../../../content/questions/makeQuestion';
import type {Play, Question} from '../../../content/questions/types';

const seeds = 1000;

/** The questions of one round, skills taking turns; the next round brings others, unless the play names them. */
export function drawQuestions({skills = [], problems, n, hard}: Play): Question[] {
  const first = Math.floor(Math.random() * seeds);
  const questions = problems
    ? problems.slice(0, n).map(questionOf)
    : Array.from({length: n ?? 10}, (_, i) =>
        makeQuestion(skills[i % skills.length]!, first + Math.floor(i / skills.length), hard),
      );
  if (questions.some(({options}) => !options)) throw new Error('Only questions with cards can be played.');
  return questions;
}
