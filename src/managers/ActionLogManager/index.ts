import {once} from 'es-toolkit';
import {
  STORE_CHALLENGE_SCORES,
  STORE_COURSE_ACTION_LOGS,
  STORE_COURSE_USER_DATA,
  STORE_GAME_ACTION_LOGS,
  STORE_LEARNING_JOURNEY_ACTION_LOGS,
  STORE_PROBLEM_LOGS,
} from '#/common/StorageKeys';
import {EventName, ExtraEvent, TaskCond} from '#/data/EventNames';
import type {ChallengeResult} from '#/data/types/challenges';
import type {GameActionLog, RewardRequest} from '#/data/types/game';
import {ApolloManager} from '#/managers/ApolloManager';
import {toReply} from '#/managers/ApolloManager/operations/request';
import {EventManager} from '#/managers/EventManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {outbox, sendUnsent} from '#/service/outbox';

function takeCoins(coins: number) {
  if (coins) EventManager.getInstance().sendEvent(ExtraEvent.balanceArrived, coins);
}

const games = outbox<GameActionLog>({
  storageKey: STORE_GAME_ACTION_LOGS,
  keepsRefused: true,
  send: logs => FunService.getInstance().syncGameActionLogs(logs),
  onAccepted: () => EventManager.getInstance().sendEvent(EventName.updateRecentStudyData),
});
const courses = outbox<object, {coins: number; course_logs: object}>({
  storageKey: STORE_COURSE_ACTION_LOGS,
  keepsRefused: true,
  send: logs => FunService.getInstance().syncCourseData(logs),
  onAccepted({coins, course_logs}) {
    takeCoins(coins);
    DataDB.setUserItemObj(STORE_COURSE_USER_DATA, course_logs);
  },
});
const journey = outbox<RewardRequest, {coin: number}>({
  storageKey: STORE_LEARNING_JOURNEY_ACTION_LOGS,
  keepsRefused: true,
  send: logs => FunService.getInstance().syncLearningJourney(logs),
  onAccepted({coin}) {
    takeCoins(coin);
    if (coin) EventManager.getInstance().sendEvent(ExtraEvent.rewardsPaid);
  },
});

const scores = outbox<{challengeId: number; score: number}, ChallengeResult>({
  storageKey: STORE_CHALLENGE_SCORES,
  most: 1,
  send: ([run]) => FunService.getInstance().addRankLog(run!.challengeId, run!.score),
});
const problems = outbox<{problems: unknown[]; levelId: number}>({
  storageKey: STORE_PROBLEM_LOGS,
  most: 1,
  send: ([run]) => toReply(ApolloManager.getInstance().addProblemLog(run!.problems, run!.levelId)),
});

/** Sends what games have reported. */
export class ActionLogManager {
  static readonly getInstance = once(() => new ActionLogManager());

  init = sendUnsent;

  /**
   * Sends the pending rewards of lessons, videos and sign-ins. Resolves to true when the server has answered for all.
   */
  async sendRewards() {
    await Promise.all([courses().sync(), journey().sync()]);
    return !this.hasUnsentRewards();
  }
  hasUnsentRewards = () => courses().isWaiting || journey().isWaiting;

  /** Resolves with the kid's rank; undefined without an answer. */
  addScore = (challengeId: number, score: number) => scores().add({challengeId, score});
  addProblems = (answered: unknown[], levelId: number) => void problems().add({problems: answered, levelId});

  addGameActionLog = (log: GameActionLog) => void games().add(log);
  syncGameActionLogs = () => void games().sync();
  reloadGameActionLogs = () => games().reload();
  saveGameActionLogs = () => games().save();

  addCourseActionLog = (log: object) => void courses().add(log);
  syncCourseActionLogs = () => void courses().sync();
  reloadCourseActionLogs = () => courses().reload();
  saveCourseActionLogs = () => courses().save();

  addLearningJourneyActionLog = (log: RewardRequest) => void journey().add(log);
  syncLearningJourneyActionLogs = () => void journey().sync();
  reloadLearningJourneyActionLogs = () => journey().reload();
  saveLearningJourneyActionLogs = () => journey().save();
}

TaskManager.getInstance().registerAsyncTask(TaskCond.PermissionInit, () => ActionLogManager.getInstance().init(), {
  debugName: 'ActionLogManager',
});
