import {AnswerType} from '#/data/Enumerations';

export const YEAR_PATTERN = 'YYYY';
const ADULT_AGE = 18;
const IMPOSSIBLE_AGE = 120;

/** The check of the age gates: a four-digit year in which an adult can have been born, by the device's clock. */
export function judgeBirthYear(input: string, thisYear = new Date().getFullYear()): AnswerType {
  if (input.length < YEAR_PATTERN.length) return AnswerType.continue;
  const age = thisYear - Number(input);
  const isAdult = input.length === YEAR_PATTERN.length && age >= ADULT_AGE && age < IMPOSSIBLE_AGE;
  return isAdult ? AnswerType.right : AnswerType.wrong;
}
