import {FINISH_STAGE_KEY} from '#/common/StorageKeys';
import {GameActionLogType} from '#/data/DataType';
import {closingSections, ResourceId} from '#/data/Enumerations';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {finishSection367Thunk} from '#/managers/DailiesManager';
import {GameManager} from '#/managers/GameManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PackageManager} from '#/managers/PackageManager';
import {StoreManager} from '#/managers/StoreManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {Log} from '#/utils/LogUtils';
import type {CocosModule} from './index';

type Bridge = typeof CocosModule;

// ───── Challenges ─────

/** Called at the end of each run. The previous run's result becomes the one to compare with. */
export function initChallengeRet(this: Bridge, {score}: {score: number}) {
  const {challengeId} = this;
  this.challengeScore = score;
  this.oldChallengeResult =
    this.newChallengeResult ?? this.oldChallengeResult ?? ChallengeManager.getInstance().getChallengeResult();
  this.newChallengeResult = undefined;
  if (!challengeId) return;
  const isSameUser = DataDB.userStamp();
  const ask = async () => {
    const result = await ChallengeManager.getInstance().addScore(challengeId, score);
    // Without a network the result comes late. By then, another run, game or user may have started.
    if (this.challengeId !== challengeId || !isSameUser()) return;
    if (this.challengeResultPromise === asked) this.newChallengeResult = result;
    else this.oldChallengeResult = result;
  };
  const asked = ask();
  this.challengeResultPromise = asked;
}

/** Answers only if both results are known. */
export async function getChallengeRet(this: Bridge, _params: unknown, replyId?: number) {
  const asked = this.challengeResultPromise;
  if (!this.newChallengeResult) await asked;
  if (this.challengeResultPromise !== asked) return;
  const {oldChallengeResult: before, newChallengeResult: now} = this;
  if (!before || !now) return;
  this.callCocosZorCallback(replyId, {
    oldRank: before.user_rank.rank,
    currentRank: now.user_rank.rank,
    userCount: now.user_count,
    bestScore: before.user_rank.score,
    preScore: now.user_rank.head_score,
    nextScore: now.user_rank.back_score,
    nickname: now.user_rank.nickname,
    headimgurl: now.user_rank.headimgurl,
  });
}

// ───── Stages ─────

interface Stage {
  module_name?: string;
  game_stage: unknown;
  difficulty: unknown;
  grades: unknown;
  game_duration: unknown;
  stars: unknown;
}

export function finishStage(this: Bridge, stage: Stage) {
  const {module_name, game_stage, difficulty, grades, game_duration, stars} = stage;
  this.gameLevel = game_stage;
  this.gameScore = grades;
  ActionLogManager.getInstance().addGameActionLog({
    module_name,
    action_type: GameActionLogType.FinishStage,
    game_schema: GameManager.getInstance().getGameSchema(),
    game_module: PackageManager.getInstance().getGameKey(),
    game_stage,
    difficulty,
    grades,
    game_duration,
    stars,
    client_timestamp: EnvManager.getInstance().getAppTime(),
  });
}

// ───── Analytics ─────

type Fields = Record<string, unknown>;

function gameContext() {
  const chapter = Number.parseInt(GameManager.getInstance().getInitParams()?.chapter ?? '', 10) || 0;
  const packages = PackageManager.getInstance();
  return {
    game_schema: GameManager.getInstance().getGameSchema(),
    game_module: packages.getGameKey(),
    game_sub_module: packages.checkInGame() ? chapter : undefined,
  };
}

export function clickEvent({eventName, eventDetail, ...extras}: {eventName: string; eventDetail?: unknown} & Fields) {
  AnalyticsModule.clickEvent({eventName, eventDetail, extraDetail: {...extras, ...gameContext()}});
}

export function trackViewScreen({title, screen_name, ps_id}: {title: string; screen_name: string; ps_id?: unknown}) {
  AnalyticsModule.trackViewScreen(title, screen_name, {...gameContext(), ps_id});
}

/** Uploads the answered problems, for the book of wrong ones and for recommendations. Not awaited. */
function sendProblems(eventName: string, detail: unknown) {
  try {
    const problems = JSON.parse(String(detail));
    const isRecommended = PackageManager.getInstance().getResourceId() === ResourceId.aiRecommend;
    const levelId = StoreManager.getInstance().getCurrentLevelId() ?? 0;
    if (isRecommended && eventName === 'finish_level') {
      ActionLogManager.getInstance().addRecommended(problems);
    }
    ActionLogManager.getInstance().addProblems(problems, levelId);
  } catch (error) {
    Log.i('CocosModule trackEvent error : ', error);
  }
}

function countStage() {
  const count = (Number(DataDB.getUserItem(FINISH_STAGE_KEY)) || 0) + 1;
  if (count === 5) AnalyticsModule.logEventToAppsFlyer('exper_level_2');
  DataDB.setUserItem(FINISH_STAGE_KEY, String(count));
}

/** Stores the course of the entered lesson as the recent one of the current level. */
function rememberCourse({lesson_id, chapter_id}: Fields) {
  const {miniCourseTree: tree} = StoreManager.getInstance().getMiniCourseData() ?? {};
  const level = tree?.levels[StoreManager.getInstance().getCurrentLevelId() ?? 0];
  const lessonId = Number(lesson_id ?? chapter_id);
  const course = level?.children
    .flatMap(category => tree?.category[category.node_id]?.children ?? [])
    .map(({node_id}) => tree?.courses[node_id])
    .find(each => each?.children.some(lesson => lesson.lesson_id === lessonId));
  if (course) MiniCourseManager.getInstance().setRecentCourseId(course.course_id);
}

/** Handles an analytics event of a game. Some events also update the app's own data. */
export function trackEvent(this: Bridge, event: {eventName: string; eventData?: Fields | null}) {
  const {eventName} = event;
  const eventData = event.eventData ?? {};
  if (eventName === 'finish_level' || eventName === 'quit_level') sendProblems(eventName, eventData.detail);
  if (eventName === 'finish_stage') countStage();
  GameManager.getInstance().recordUserGameStageCount(eventName, eventData);

  if (eventName === '$WebClick') {
    this.clickEvent({eventName: String(eventData.$element_name), eventDetail: eventData.$element_content});
  } else if (eventName === '$AppViewScreen') {
    const title = String(eventData.$title);
    this.trackViewScreen({title, screen_name: title});
  } else {
    if (eventName === 'enter_level') rememberCourse(eventData);
    AnalyticsModule.track(eventName, eventData);
    if (eventName === 'finish_section' && closingSections.includes(eventData.section_id)) {
      const {section_id: sectionId, lesson_id} = eventData;
      void store.dispatch(finishSection367Thunk({sectionId, lesson_id}));
    }
  }
}
