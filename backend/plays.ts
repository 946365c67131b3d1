// Plays as a phone does, through the same handlers, so that the results are real data.
import {range} from 'es-toolkit';
import {oralLevels} from '../content/data/oralSets';
import {makeQuestion} from '../content/questions/makeQuestion';
import {levels, skills} from '../content/questions/skills';
import {rightFor} from '../content/questions/stars';
import type {Question} from '../content/questions/types';
import {LEVEL_ID_BASE} from '../src/common/Constants';
import {LearningType, LearningTypeToRewardType, ProblemSetLogType, RewardActionType} from '../src/data/DataType';
import type {OralType, PracticeChapterNode, PracticeSetNode, WireProblemSetLog} from '../src/data/types/practice';
import {Context} from './Context';
import {fields, paths} from './handlers';
import {MAX_STARS, practiceTree, resultsOf, semestersOf} from './practice';
import type {Session, Store} from './store';

/** Calls a handler, as a request with the context's token does. */
export const call = (context: Context, name: string, sent: object) =>
  (fields[name] ?? paths[name])!(sent as never, context);

/** The context of another device of this kid. */
export function deviceOf(store: Store, session: Session) {
  const {language = 'zh', timeZone} = store.lastAsker ?? {};
  const context = new Context(store, undefined, '', language, undefined, timeZone);
  context.session = () => session;
  return context;
}

/** Moves the server's clock for the call, because handlers date their entries by it. */
export function playAt({store}: Context, time: number, play: () => void) {
  const {world} = store;
  const {clock_ms} = world;
  world.clock_ms += time - store.now;
  play();
  world.clock_ms = clock_ms;
}

// ───── Problems ─────

const SECONDS = 6;

/** A likely mistake. Empty if the only piece can be placed in one way. */
function wrongAnswer({answer, options, board}: Question) {
  if (!board) return options.find(({value}) => value !== answer)?.value ?? '';
  const parts = answer.split('|');
  const moved = board.supply === 'sum' ? parts.map(part => Number(part) + 1) : parts.toReversed();
  return moved.join('|') === answer ? '' : moved.join('|');
}

/** Answers all questions, the last `right` ones correctly. Returns the figures for a practice log. */
function answerAll(context: Context, level_id: number, questions: Question[], right: number) {
  const wrong = questions.length - right;
  const problems = questions.map((question, i) => ({
    problem_id: question.id,
    text: question.text,
    answer: i < wrong ? wrongAnswer(question) : question.answer,
    is_success: i >= wrong,
    duration: SECONDS,
  }));
  call(context, 'addProblemDetailLog', {level_id, problems});
  return problems.map(({problem_id, is_success, duration}) => ({
    id: problem_id,
    right: is_success,
    seconds: duration,
  }));
}

const SEEDS = 1000;
/** Wrong answers to so many problems of a level, each time other ones. */
export function failProblems(context: Context, level_id: number, count: number) {
  const level = levels[level_id - LEVEL_ID_BASE] ?? levels[1]!;
  const codes = level.units.flatMap(unit => unit.skills.map(({code}) => code));
  const {answers = []} = context.session().kid;
  const questions = Array.from({length: count}, (_, i) => {
    const place = answers.length + i;
    return makeQuestion(codes[place % codes.length]!, place % SEEDS);
  });
  answerAll(context, level_id, questions, 0);
}

// ───── Practice ─────

type Played = {node_id: number; ps_id: number; codes: number[]; count: number; right: number; type: LearningType};

function playOut(
  context: Context,
  {node_id, ps_id, codes, count, right, type}: Played,
  more: Partial<WireProblemSetLog>,
) {
  const {now} = context.store;
  const questions = Array.from({length: count}, (_, i) =>
    makeQuestion(codes[i % codes.length]!, (count * node_id + i) % SEEDS),
  );
  const problem_json = answerAll(context, LEVEL_ID_BASE + skills.get(codes[0]!)!.level, questions, right);
  const game_duration = count * SECONDS;
  const enter = {node_id, type: ProblemSetLogType.ENTER, client_timestamp: now - 1000 * game_duration};
  const finish: WireProblemSetLog = {
    node_id,
    ps_id,
    type: ProblemSetLogType.FINISH,
    learning_type: type,
    module_name: LearningType[type],
    right,
    problem_count: count,
    game_duration,
    problem_json,
    client_timestamp: now,
    ...more,
  };
  call(context, 'send_problem_set_log', {ps_logs: [enter, finish], last_sync_time: 0});
  const log = {module_name: LearningTypeToRewardType[type], action_type: RewardActionType.Achievement};
  const reached = range(1, 1 + (more.stars ?? 0)).map(grades => ({node_id, grades}));
  const rewards = type === LearningType.ChapterTestNew ? [{node_id}] : reached;
  const logs = rewards.map(reward_item => ({...log, reward_item, client_timestamp: now}));
  call(context, 'sync_user_action_log', {logs});
}

export function playSet(context: Context, {node_id, ps_id, video_id}: PracticeSetNode, stars: number) {
  // The video's id is the code of the skill.
  const codes = [Number(video_id)];
  const [type, count] = [LearningType.PracticeCategory, 8];
  playOut(context, {node_id, ps_id, codes, count, right: rightFor(stars, count), type}, {stars});
}

/** `place`: which one of the level's sets of mental or listening sums. */
export function playOralSet(context: Context, type: OralType, level_id: number, place: number) {
  const {level_a, node_id, play: sums} = oralLevels(type)[level_id - LEVEL_ID_BASE]!.sets[place]!;
  const level = practiceTree(context)[type]?.children.find(other => other.level_id === level_id);
  const {ps_id} = level!.children!.find(set => set.node_id === node_id)!;
  const learning = type === 'kousuan' ? LearningType.OralCalculation : LearningType.Tingsuan;
  const count = level_a + 1 + (place % 3);
  const result = {node_id, ps_id, codes: sums.skills!, count, right: level_a, type: learning};
  playOut(context, result, {play_count: 1});
}

export function playChapterTest(context: Context, {test, children}: PracticeChapterNode, stars: number) {
  if (!test) return;
  const {node_id, ps_id} = test;
  const codes = children.map(section => Number(section.children[0]!.video_id));
  const count = 10;
  const right = rightFor(stars, count);
  const score = 10 * right;
  playOut(
    context,
    {node_id, ps_id, codes, count, right, type: LearningType.ChapterTestNew},
    {stars, score, play_count: 1},
  );
  const answers = {question_right: right, question_wrong: count - right, question_skip: 0};
  const report = {node_id, ps_id, score, stars, combo: right, duration: count * SECONDS, comment: ''};
  call(context, 'setChapterTestStudyReport', {...report, ...answers});
}

/** The next sets of the kid's semester that have stars to win. */
export function playNextSets(context: Context, count: number, stars: number) {
  const {kid} = context.session();
  const {child_grade, semester_id = 0} = kid.profile ?? {};
  const semesters = semestersOf(practiceTree(context));
  const semester = semesters.find(({key}) => key === `${child_grade}_${semester_id}`) ?? semesters[0]!;
  const sets = semester.chapters
    .flatMap(({children}) => children)
    .flatMap(section => resultsOf(kid, section).sets)
    .filter(set => set.stars < MAX_STARS);
  for (const set of sets.slice(0, count)) playSet(context, set, stars);
}
