import {isNumeric} from '../../../content/questions/answers';
import {makeQuestion, questionOf} from '../../../content/questions/makeQuestion';
import type {Play, Question} from '../../../content/questions/types';

const seeds = 1000;
/** So many questions of a skill are at hand in one round; then they come again. */
const supply = 100;

const canBeTyped = ({answer, keys, board}: Question) => !board && (keys ? isNumeric(answer) : /^\d+$/.test(answer));

/** How a question is answered. What the game wants rules over the question's own way where both are possible. */
export function wayOf(question: Question, wanted = question.by): Question['by'] {
  const isPossible = wanted === 'keys' ? canBeTyped(question) : wanted === 'place' || !question.board;
  return isPossible ? wanted : question.by;
}

/** Questions that were made for the wanted way come before those that can only be bent to it. */
function suits(question: Question, wanted: Play['by']) {
  return wanted === 'place' ? question.by === 'place' : !wanted || wayOf(question, wanted) === wanted;
}

/** The questions of one round, skills taking turns; the next round brings others, unless the play names them. */
export function drawQuestions({skills = [], problems, n, sec, hard, by}: Play): Question[] {
  if (problems) return problems.slice(0, n).map(questionOf);
  // Nobody answers more than one a second.
  const count = n ?? sec ?? 10;
  const first = Math.floor(Math.random() * seeds);
  const supplies = skills.map(skill => {
    const drawn = Array.from({length: supply}, (_, i) => makeQuestion(skill, first + i, hard));
    const suiting = drawn.filter(question => suits(question, by));
    return suiting.length ? suiting : drawn;
  });
  return Array.from({length: count}, (_, i) => {
    const questionsOfSkill = supplies[i % supplies.length]!;
    return questionsOfSkill[Math.floor(i / supplies.length) % questionsOfSkill.length]!;
  });
}
