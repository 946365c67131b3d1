import {clamp, isPlainObject} from 'es-toolkit';
import type {ChapterTestInfo} from '#/data/types/practice';
import type {ChapterTestReport} from '#/data/types/reports';

/** The results stored on the phone have no streak and no time. */
export type ShownReport = Omit<ChapterTestReport, 'report_id' | 'combo' | 'duration'> &
  Partial<Pick<ChapterTestReport, 'combo' | 'duration'>>;

function count(value: unknown) {
  const number = Number(value);
  return Number.isFinite(number) ? Math.max(number, 0) : 0;
}

/** Reads a result from a game, a link or the server. Returns undefined if it is malformed. */
export function readReport(value: unknown): ShownReport | undefined {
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

/**
 * Returns the newest report, or the phone's own best result if it is better than all reports: then the game has ended
 * without a report, or the report has not reached the server.
 */
export function latestReport(reports: readonly unknown[], test?: ChapterTestInfo): ShownReport | undefined {
  const known = reports.flatMap(report => readReport(report) ?? []);
  const {score, starNum = 0, right = 0, play_count = 0} = test ?? {};
  // The newest comes first.
  if (score === undefined || known.some(report => report.score >= score)) return known[0];
  return {
    score,
    stars: starNum,
    question_right: right,
    question_wrong: Math.max(play_count - right, 0),
    question_skip: 0,
    comment: '',
  };
}

/** In per cent, with two decimals. */
export const accuracyOf = ({question_right: right, question_wrong, question_skip}: ShownReport) =>
  `${((right * 100) / (right + question_wrong + question_skip)).toFixed(2)}%`;
