import {omit, randomInt} from 'es-toolkit';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import type {OralProblemSetInfo, OralType, PracticeResult, ProblemSetLog} from '#/data/types/practice';
import {ApolloManager} from '#/managers/ApolloManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {logFailure} from '#/utils/logFailure';
import type {CocosModule} from './index';

// The practice game: the next problem set, and the results of a run.

type Bridge = typeof CocosModule;
type Asked = {node_id: number};
/** What the engine gets to start an exercise. */
export interface Launch {
  learning_type: number;
  level?: object;
  selfInfo?: {starNum?: number};
  userInfo: object;
}
interface OralLaunch extends Launch {
  level: OralProblemSetInfo;
}

const practice = KnowledgeManager.getInstance;

/** A problem set as the game gets it. */
export function exerciseLevel(nodeId: number) {
  const level = practice().getProblemSetDatailByNodeId(nodeId);
  const section = level && practice().getSectionInfo(level.section_id);
  if (!section) return undefined;
  const {label} = level;
  return {
    ...level,
    title: `${section.label}-${label}`,
    ...(section.label && {sectionLabel: section.label}),
    ...(label && {levelLabel: label}),
  };
}

export const enterLog = (node_id: number): ProblemSetLog => ({
  type: ProblemSetLogType.ENTER,
  node_id,
  updateTime: Date.now(),
});

// ───── Before a run: what the kid has reached ─────

export function goCocosExercise(this: Bridge, record: Launch) {
  this.oldProblemSetStar = record.selfInfo?.starNum ?? 0;
  this.newProblemSetStar = 0;
  return this.callCocosZor('goCocosExercise', JSON.stringify(record));
}

function keepOral(bridge: Bridge, set: OralProblemSetInfo) {
  bridge.isFirstTimeFinishOralCal = set.play_count === 0;
  bridge.oldOralCalRightNum = set.max_right;
  bridge.oralLevelB = set.level_b;
  bridge.oralLevelA = set.level_a;
  bridge.oralLevelAPlus = set.level_a_plus;
}
function keepTingsuan(bridge: Bridge, set: OralProblemSetInfo) {
  bridge.isFirstTimeFinishTingsuanCal = set.play_count === 0;
  bridge.oldTingsuanCalRightNum = set.max_right;
  bridge.tingsuanLevelB = set.level_b;
  bridge.tingsuanLevelA = set.level_a;
  bridge.tingsuanLevelAPlus = set.level_a_plus;
}

function goOral(bridge: Bridge, record: OralLaunch) {
  console.log('goCocosOralExercise : ', {...record, userInfo: omit(record.userInfo as {openid?: string}, ['openid'])});
  return bridge.callCocosZor('goCocosExercise', JSON.stringify(record));
}
export function goCocosOralExercise(this: Bridge, record: OralLaunch) {
  keepOral(this, record.level);
  return goOral(this, record);
}
export function goCocosTingsuanExercise(this: Bridge, record: OralLaunch) {
  keepTingsuan(this, record.level);
  return goOral(this, record);
}

// ───── The next exercise ─────

export function getCocosExerciseNext(this: Bridge, {node_id}: Asked, replyId?: number) {
  const next = practice().getNextProblemSet(node_id);
  const next_level = next && exerciseLevel(next.node_id);
  this.callCocosZorCallback(replyId, {...(next_level && {next_level}), recommend_level: []});
}

/** Adds the versions of its content to the set itself. */
export function withContentVersion(set: OralProblemSetInfo) {
  const extra = practice().getProblemSetExtraInfo(set.ps_id);
  if (extra) Object.assign(set, {version_list: extra.version_list, version: extra.version});
  return set;
}
/** Mental sums have a time limit of their own in one experiment. */
export function withTimeLimit(set: OralProblemSetInfo, type: OralType) {
  const isPlanB = type === 'kousuan' && UserExpGroupManager.getInstance().oralCalcTimeLimitInPlanB();
  return {...set, chapter_test_time: (isPlanB && set.chapter_test_time_plan_b) || set.chapter_test_time};
}
function answerNextOral(bridge: Bridge, node_id: number, type: OralType, replyId?: number) {
  const next = practice().getNextOralProblemSet(node_id, type);
  bridge.callCocosZorCallback(replyId, next ? {next_level: withTimeLimit(withContentVersion(next), type)} : {});
}
/** The game calls this before each run, so the set that starts is recorded here. */
export function getCocosOralExerciseNext(this: Bridge, {node_id}: Asked, replyId?: number) {
  const set = practice().getOralProblemSet(Number(node_id));
  if (set) keepOral(this, set);
  answerNextOral(this, node_id, 'kousuan', replyId);
}
export function getCocosTingsuanExerciseNext(this: Bridge, {node_id}: Asked, replyId?: number) {
  const set = practice().getTingsuanProblemSet(Number(node_id));
  if (set) keepTingsuan(this, set);
  answerNextOral(this, node_id, 'tingsuan', replyId);
}

export function playCocosOralExerciseNext(this: Bridge, _asked: Asked, replyId?: number) {
  this.callCocosZorCallback(replyId, {canNext: true});
}
export const playCocosTingsuanExerciseNext = playCocosOralExerciseNext;

export function checkCocosExerciseNext(this: Bridge, {node_id}: Asked, replyId?: number) {
  const next = practice().getNextProblemSet(node_id);
  if (next) {
    this.oldProblemSetStar = next.starNum;
    this.newProblemSetStar = 0;
    practice().addProblemSetLog([enterLog(next.node_id)]);
  }
  this.callCocosZorCallback(replyId, {canNext: true});
}

// ───── Results ─────

/** Shown on the poster of a good run. */
function overRateOf(rank: string | undefined, before: string) {
  if (rank === 'A') return `${85 + randomInt(10)}%`;
  if (rank === 'A+') return `${95 + randomInt(5)}%`;
  return before;
}

function askForSectionReport(node_id: number) {
  const set = practice().getProblemSet(node_id);
  if (!set || practice().getNextProblemSet(node_id) || !practice().getProblemSetDatailByNodeId(node_id)) return;
  const version = String(practice().getKnowledgeVersion());
  void logFailure('The report of a section', () =>
    ApolloManager.getInstance().getStageStudyReport(set.section_id, version),
  );
}

/** Stores the results that coins and posters need, by kind of exercise. */
const keepResult: Partial<Record<number, (bridge: Bridge, result: PracticeResult) => void>> = {
  [LearningType.PracticeCategory](bridge, {node_id, stars = 0}) {
    // After a worse repetition, the next run must not pay for stars that the kid already has.
    bridge.oldProblemSetStar = Math.max(bridge.oldProblemSetStar, bridge.newProblemSetStar);
    bridge.newProblemSetStar = stars;
    askForSectionReport(node_id);
  },
  [LearningType.OralCalculation](bridge, result) {
    bridge.oralResult = result;
    bridge.newOralCalRightNum = result.right ?? 0;
    bridge.oralResultOverRate = overRateOf(result.level_rank, bridge.oralResultOverRate);
  },
  [LearningType.Tingsuan](bridge, result) {
    bridge.tingsuanResult = result;
    bridge.newTingsuanCalRightNum = result.right ?? 0;
    bridge.tingsuanResultOverRate = overRateOf(result.level_rank, bridge.tingsuanResultOverRate);
  },
  [LearningType.ChapterTestNew](bridge, {node_id}) {
    bridge.isChapterTestRepeated = Boolean(practice().getChapterTestInfo(node_id)?.finish_chapter_test);
  },
  [LearningType.ChapterReview](bridge, {node_id, continuous_right = 0, times = 0}) {
    bridge.chapterReviewContinuousRight = continuous_right;
    bridge.chapterReviewTimes = times;
    practice().updateChapterReviewTimesInfo(String(node_id));
  },
};

const nameOf = (type?: number) => (type === undefined ? undefined : LearningType[type as LearningType]);

function logsOf(result: PracticeResult): ProblemSetLog[] {
  const {learning_type, userData, is_win} = result;
  const end = {type: ProblemSetLogType.FINISH, updateTime: Date.now()};
  if (learning_type === LearningType.ChapterReview) {
    return (userData ?? []).map(({node_id, ps_id, stars, learning_type: type}) => ({
      node_id,
      ps_id,
      stars,
      problem_count: 2,
      right: 2,
      moduleName: nameOf(type),
      ...end,
    }));
  }
  const log = {...omit(result, ['detail']), moduleName: nameOf(learning_type), ...end};
  return [learning_type === LearningType.ChapterTest ? {...log, stars: is_win ? 3 : 0} : log];
}

export function setCocosExerciseRet(this: Bridge, result: PracticeResult) {
  keepResult[result.learning_type ?? 0]?.(this, result);
  practice().addProblemSetLog(logsOf(result));
}

type Quit = {learning_type?: number; detail?: unknown[]; [field: string]: unknown};

export function setCocosExercisQuit(this: Bridge, {detail, ...quit}: Quit) {
  const isPractice = quit.learning_type === LearningType.PracticeCategory;
  AnalyticsModule.quit_problem_set({
    ...quit,
    module_name: nameOf(quit.learning_type),
    ...(detail && {detail: JSON.stringify(detail)}),
    ...(detail && isPractice && {problem_count: detail.length}),
  });
}

/** Answers with problem sets and the versions of their content. Unknown ones are left out. */
export function getConfigByNodeId(this: Bridge, {nodeIdList}: {nodeIdList?: number[]}, replyId?: number) {
  const sets = (nodeIdList ?? []).flatMap(nodeId => practice().getProblemSet(nodeId) ?? []);
  const configs = sets.map(set => ({...set, ...practice().getProblemSetExtraInfo(set.ps_id), label: set.label}));
  this.callCocosZorCallback(replyId, {configs});
}
