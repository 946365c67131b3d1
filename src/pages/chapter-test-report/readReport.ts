import {clamp, isPlainObject} from 'es-toolkit';
import type {ChapterTestReport} from '#/data/types/reports';

function count(value: unknown) {
  const number = Number(value);
  return Number.isFinite(number) ? Math.max(number, 0) : 0;
}

/** A result from a game, a link or the server; nothing when it is none. */
export function readReport(value: unknown): Omit<ChapterTestReport, 'report_id'> | undefined {
  if (!isPlainObject(value) || !('question_right' in value)) return undefined;
  const {score, stars, question_right, question_wrong, question_skip, combo, comment, duration} = value;
  return {
    score: count(score),
    stars: clamp(count(stars), 0, 3),
    question_right: count(question_right),
    question_wrong: count(question_wrong),
    question_skip: count(question_skip),
    combo: count(combo),
    comment: typeof comment === 'string' ? comment : '',
    duration: count(duration),
  };
}

export type ShownReport = NonNullable<ReturnType<typeof readReport>>;

/** In per cent, with two decimals. */
export const accuracyOf = ({question_right: right, question_wrong, question_skip}: ShownReport) =>
  `${((right * 100) / (right + question_wrong + question_skip)).toFixed(2)}%`;
