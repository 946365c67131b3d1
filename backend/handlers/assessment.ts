import {attempt, isPlainObject, sumBy} from 'es-toolkit';
import {levels, skills} from '../../content/questions/skills';
import type {Context, Handler} from '../Context';

/** Of a test that finds a kid's level. */
const LEARNING_TYPE = 10;
const TESTS = 2;

const played = (context: Context) =>
  (context.session().kid.practice ?? []).filter(({learning_type}) => Number(learning_type) === LEARNING_TYPE);

type SkillResult = {code: number; right: number; count: number};
const isResult = (sent: unknown): sent is SkillResult =>
  isPlainObject(sent) &&
  skills.has(sent.code as number) &&
  Number.isInteger(sent.count) &&
  Number.isInteger(sent.right) &&
  Number(sent.count) > 0;

/** The game's report, which may be sent as text. */
function readResults(sent: unknown) {
  const [, read] = typeof sent === 'string' ? attempt<unknown, Error>(() => JSON.parse(sent)) : [null, sent];
  const {grade_id, skills: results} = isPlainObject(read) ? read : {};
  if (typeof grade_id !== 'string' || !Array.isArray(results)) return undefined;
  return {grade_id, results: results.filter(isResult)};
}

/** All right answers are counted for the easiest questions, so that a slip in one of those does not lower the level. */
function levelFor(results: SkillResult[], {language}: Context) {
  const levelOf = ({code}: SkillResult) => skills.get(code)!.level;
  const fromEasy = results.toSorted((a, b) => levelOf(a) - levelOf(b));
  let known = sumBy(results, ({right}) => right);
  const next = fromEasy.find(({count}) => (known -= count) < 0) ?? fromEasy.at(-1)!;
  const {number, topic} = levels[levelOf(next)]!;
  return {label: `L${number}`, topic: topic[language]};
}

function reportOn(results: SkillResult[], seconds: number, context: Context) {
  return {
    right: sumBy(results, ({right}) => right),
    count: sumBy(results, ({count}) => count),
    duration: seconds,
    level: levelFor(results, context),
    skills: results.map(({code, right, count}) => ({name: skills.get(code)!.name[context.language], right, count})),
  };
}

export const fields: Record<string, Handler> = {
  levelAssessmentRemainTimes: (_, context) => ({count: Math.max(0, TESTS - played(context).length)}),

  /** By the grade that was tested; the last test of a grade counts. Nothing until there is one. */
  levelAssessmentReport(_, context) {
    const reports = played(context).flatMap(({problem_json, game_duration = 0}) => {
      const {grade_id, results = []} = readResults(problem_json) ?? {};
      return grade_id && results.length ? [[grade_id, reportOn(results, game_duration, context)]] : [];
    });
    return {data: reports.length ? Object.fromEntries(reports) : null};
  },
};
