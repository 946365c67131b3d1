import {levels} from '../questions/skills';
import type {Play} from '../questions/types';
import {gradesOf} from './grades';

/** Kindergarten has a test for each class, and a class for each level. The last part of a test's id names the class. */
const KINDERGARTEN = 11;
const QUESTIONS = 12;

/** One question each of skills from the level before to the level after, in the order in which they are taught. */
function evaluationOf(taught: number[]): Play {
  const around = levels.slice(Math.max(taught[0]! - 1, 0), taught.at(-1)! + 2);
  const known = around.flatMap(({units}) => units.flatMap(({skills}) => skills));
  const step = (known.length - 1) / (QUESTIONS - 1);
  return {
    skills: Array.from({length: QUESTIONS}, (_, i) => known[Math.round(i * step)]!.code),
    n: QUESTIONS,
    hard: 0.3,
  };
}

/** By the ids of the grade test: "11_0_2" is the last year before school, "21_0_0" the first one in it. */
export const evaluations: Record<string, Play> = Object.fromEntries(
  gradesOf.zh.flatMap(({id, semesters}) => {
    const taught = semesters.flatMap(semester => semester.levels);
    const classes = id === KINDERGARTEN ? taught.map(level => [level]) : [taught];
    return classes.map((each, i) => [`${id}_0_${i}`, evaluationOf(each)]);
  }),
);
