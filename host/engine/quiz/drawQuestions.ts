import {isNumeric} from '../../../content/questions/answers';
import {formOf, makeQuestion, questionOf} from '../../../content/questions/makeQuestion';
import type {Play, Question} from '../../../content/questions/types';

const seeds = 1000;
/** Most questions of a skill that are made for one round; after that they repeat. */
const supply = 100;

const canBeTyped = ({answer, keys, board}: Question) => !board && (keys ? isNumeric(answer) : /^\d+$/.test(answer));

/**
 * How a question is answered. The way that the game wants takes precedence over the question's own, if it is possible.
 */
export function wayOf(question: Question, wanted = question.by): Question['by'] {
  const isPossible = wanted === 'keys' ? canBeTyped(question) : wanted === 'place' || !question.board;
  return isPossible ? wanted : question.by;
}

/** Whether the question fits the wanted way. For placing, it has to be made for it. */
function suits(question: Question, wanted: Play['by']) {
  return wanted === 'place' ? question.by === 'place' : !wanted || wayOf(question, wanted) === wanted;
}

/**
 * Makes questions until `count` of them differ. The same sum with another picture counts as a repeat, and repeats come
 * last. With `isVaried`, a question in the same form as the one before is put off too.
 */
function drawOfSkill(
  skill: number,
  first: number,
  count: number,
  {hard, by}: Play,
  // Moving pieces takes longest, and bores a child if every question asks for the same.
  isVaried = by === 'place',
): Question[] {
  // Index 0 holds new sums, index 1 new sums that were put off for their form, 2 and 3 the first repeats, and so on.
  const inTurn: Question[][] = [];
  const times = new Map<string | number, number>();
  for (let i = 0; i < supply && (inTurn[0]?.length ?? 0) < count; i++) {
    const question = makeQuestion(skill, first + i, hard);
    if (!suits(question, by)) continue;
    const sum = question.text || question.ask.zh + question.answer;
    const before = times.get(sum) ?? 0;
    times.set(sum, before + 1);
    const last = inTurn[0]?.at(-1);
    const isAlike = isVaried && last !== undefined && formOf(last) === formOf(question);
    (inTurn[2 * before + Number(isAlike)] ??= []).push(question);
  }
  return by && !inTurn.length ? drawOfSkill(skill, first, count, {hard}, isVaried) : inTurn.flat();
}

/** Questions of an endless game: from small numbers to large ones, and none twice while there are others. */
const RISING = {count: 60, hardest: 40};
function drawRising({skills = [], by}: Play, first: number): Question[] {
  const drawn = new Set<number>();
  return Array.from({length: RISING.count}, (_, i) => {
    const skill = skills[i % skills.length]!;
    const hard = Math.min(i / RISING.hardest, 1);
    let question: Question | undefined;
    for (let seed = first + i; seed < first + i + supply; seed++) {
      const next = makeQuestion(skill, seed, hard);
      if (!suits(next, by)) continue;
      question = next;
      if (!drawn.has(next.id)) break;
    }
    question ??= makeQuestion(skill, first + i, hard);
    drawn.add(question.id);
    return question;
  });
}

/** The questions of one round, skills taking turns; the next round brings others, unless the play names them. */
export function drawQuestions(play: Play): Question[] {
  const {skills = [], problems, n, sec, hard, by, lives, rival} = play;
  if (problems) return problems.slice(0, n).map(questionOf);
  const first = Math.floor(Math.random() * seeds);
  if (lives) return drawRising(play, first);
  // Enough for one answer per second. A duel has more questions, because some answers are wrong.
  const count = (n ?? sec ?? 10) * (rival ? 3 : 1);
  const supplies = skills.map(skill => drawOfSkill(skill, first, Math.ceil(count / skills.length), {hard, by}));
  return Array.from({length: count}, (_, i) => {
    const questionsOfSkill = supplies[i % supplies.length]!;
    return questionsOfSkill[Math.floor(i / supplies.length) % questionsOfSkill.length]!;
  });
}
