import {makeQuestion, questionOf} from '../../../content/questions/makeQuestion';
import type {Play, Question} from '../../../content/questions/types';

const seeds = 1000;
/** So many questions of a skill are at hand in one round; then they come again. */
const supply = 40;

/** Whether it is answered on number keys. `wanted` rules over the question's own way where both are possible. */
export const isKeyed = ({answer, by, options}: Question, wanted = by) =>
  /^\d+$/.test(answer) && (wanted === 'keys' || !options);

/** The questions of one round, skills taking turns; the next round brings others, unless the play names them. */
export function drawQuestions({skills = [], problems, n, sec, hard, by}: Play): Question[] {
  const first = Math.floor(Math.random() * seeds);
  const ofSkill = (skill: number) => {
    const drawn = Array.from({length: supply}, (_, i) => makeQuestion(skill, first + i, hard));
    const fitting = by === 'keys' ? drawn.filter(question => isKeyed(question, by)) : drawn;
    return fitting.length ? fitting : drawn;
  };
  const supplies = skills.map(ofSkill);
  // Nobody answers more than one a second.
  const questions = problems
    ? problems.slice(0, n).map(questionOf)
    : Array.from({length: n ?? sec ?? 10}, (_, i) => {
        const questionsOfSkill = supplies[i % supplies.length]!;
        return questionsOfSkill[Math.floor(i / supplies.length) % questionsOfSkill.length]!;
      });
  if (questions.some(question => !question.options && !isKeyed(question, by)))
    throw new Error('Only questions with cards or whole numbers can be played.');
  return questions;
}
