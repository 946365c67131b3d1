import {countBy, isPlainObject, omit, sampleSize, uniq} from 'es-toolkit';
import {allLessons, TEST_PACK} from '../../content/data/lessons';
import {levels, skills} from '../../content/questions/skills';
import type {Play, TestPlay} from '../../content/questions/types';
import {LEVEL_ID_BASE} from '../../src/common/Constants';
import {unitTestOf} from '../../src/common/rules/home';
import {CocosLoadingStyle} from '../../src/data/DataType';
import {SKIP_TEST_PASSED, SectionId} from '../../src/data/Enumerations/learning';
import {type Context, type Handler, Refusal} from '../Context';
import type {Kid, ProblemAnswer} from '../store';
import {Progress, recordSections} from './courses';
import {fields as packs} from './packs';

// Tests whose questions are chosen for the kid each time. One game plays them all.

const SKILLS = 3;
const QUESTIONS = 10;
/** Number of the last answers that are used to find a kid's weak skills. */
const RECENT = 200;

const session = (config: TestPlay, context: Context) => ({
  resource_info: packs.resourceInfo!({resource_id: TEST_PACK} as never, context),
  config,
});

// ───── Answers ─────

const skillOf = (problemId: number) => skills.get(Math.floor(problemId / 1000));

const isAnswer = (sent: unknown): sent is ProblemAnswer =>
  isPlainObject(sent) && Number.isInteger(sent.problem_id) && Boolean(skillOf(sent.problem_id as number));

/** Problems that were answered wrongly, and not correctly since then. Each has its first wrong answer. */
export function unsolvedProblems({answers = []}: Pick<Kid, 'answers'>) {
  const unsolved = new Map<number, ProblemAnswer>();
  for (const answer of answers) {
    if (answer.is_success) unsolved.delete(answer.problem_id);
    else if (!unsolved.has(answer.problem_id)) unsolved.set(answer.problem_id, answer);
  }
  return [...unsolved.values()];
}

// ───── Recommended practice ─────

const codesOf = (answers: ProblemAnswer[]) => answers.map(({problem_id}) => Math.floor(problem_id / 1000));

/** Skill codes, the last practised first. A new kid's are those that the level begins with. */
function practisedSkills({answers = [], profile}: Kid) {
  if (answers.length) return uniq(codesOf(answers).toReversed());
  const level = levels[(profile?.level ?? 0) - LEVEL_ID_BASE] ?? levels[1]!;
  return level.units[0]!.skills.map(({code}) => code);
}

const recommended: Record<string, (kid: Kid) => Play> = {
  /** What went wrong most often. */
  [CocosLoadingStyle.AIStrengthen](kid) {
    const wrong = (kid.answers ?? []).slice(-RECENT).filter(({is_success}) => !is_success);
    const counts = Object.entries(countBy(codesOf(wrong), code => code));
    const weak = counts.toSorted(([, a], [, b]) => b - a).map(([code]) => Number(code));
    return {skills: (weak.length ? weak : practisedSkills(kid)).slice(0, SKILLS), hard: 0.3};
  },
  /** What was practised longest ago. */
  [CocosLoadingStyle.AIReview]: kid => ({skills: practisedSkills(kid).slice(-SKILLS), hard: 0.5}),
  [CocosLoadingStyle.AIOral](kid) {
    const practised = practisedSkills(kid);
    const sums = practised.filter(code => skills.get(code)?.maker === '=');
    return {skills: (sums.length ? sums : practised).slice(0, SKILLS), hard: 0.5, by: 'keys'};
  },
};

// ───── All problems, for testers ─────

const allCodes = [...skills.keys()];
const half = Math.ceil(allCodes.length / 2);
/** Skill codes by page. A tester's page shows the problems of one skill. */
const pagesOf: Partial<Record<string, number[]>> = {
  mini_course_problems_a: allCodes.slice(0, half),
  mini_course_problems_b: allCodes.slice(half),
};

type SkipSent = {to_course_node_id?: number; is_parent?: boolean | null; client_timestamp?: number | null};
type ModuleSent = {module_name?: string; page_num?: number};
type AnswersSent = {level_id?: number; problems: unknown[]};

export const fields: Record<string, Handler> = {
  /** Returns the test that ends the target unit. If a parent skips it for the kid, only records that. */
  startCourseSkipUnitTest({to_course_node_id = 0, is_parent, client_timestamp}: SkipSent, context) {
    const testId = unitTestOf(new Progress(context).tree, to_course_node_id);
    const test = allLessons.find(({id}) => id === testId);
    if (!test) throw new Refusal(1102);
    if (!is_parent) {
      return {...session({...test.sections[0]!.stages[0]!.play(test), to_course_node_id}, context), is_skip: false};
    }
    const time = client_timestamp ?? Math.floor(context.store.now / 1000);
    const skip = {section_id: SectionId.unitSkipTest, stars: SKIP_TEST_PASSED, to_course_node_id};
    recordSections(context, undefined, [{...skip, client_timestamp: time}]);
    return {is_skip: true};
  },

  /** Without wrong problems the list is empty, and the game says so. */
  wrongProblemsRandom({level_id, batch_size}: {level_id?: number; batch_size?: number}, context) {
    const problems = unsolvedProblems(context.session().kid)
      .filter(answer => answer.level_id === level_id)
      .map(({problem_id}) => problem_id);
    const count = Math.min(Math.max(batch_size ?? 5, 0), problems.length);
    return session({problems: sampleSize(problems, count), level_id}, context);
  },

  recommendProblems({module_name = ''}: ModuleSent, context) {
    const {kid} = context.session();
    if (!Object.hasOwn(recommended, module_name)) throw new Refusal(1102);
    return {...session({...recommended[module_name]!(kid), n: QUESTIONS}, context), module_name};
  },

  allProblems({module_name = '', page_num = 1}: ModuleSent, context) {
    const pages = (Object.hasOwn(pagesOf, module_name) && pagesOf[module_name]) || [];
    const code = pages[page_num - 1];
    if (!code) throw new Refusal(1102);
    const problems = Array.from({length: QUESTIONS}, (_, i) => 1000 * code + i);
    return {...session({problems}, context), module_name, total_page_num: pages.length};
  },

  /**
   * If a phone gets no reply, it sends a game's answers again, maybe after those of another phone. Answers have no
   * timestamp, so they are compared with the last ones to the same problems.
   */
  addProblemDetailLog({level_id = 0, problems}: AnswersSent, context) {
    const {kid} = context.session();
    const {answers = []} = kid;
    const sent = problems.filter(isAnswer).map(({problem_id, text, answer, is_success, duration}) => ({
      problem_id,
      level_id,
      text,
      answer,
      is_success,
      duration,
    }));
    const ids = new Set(sent.map(({problem_id}) => problem_id));
    const known = answers.filter(({problem_id}) => ids.has(problem_id)).map(answer => omit(answer, ['at']));
    const isNew = JSON.stringify(known.slice(-sent.length)) !== JSON.stringify(sent);
    if (isNew) kid.answers = [...answers, ...sent.map(answer => ({...answer, at: context.store.now}))];
    return {saved_count: sent.length};
  },
};
