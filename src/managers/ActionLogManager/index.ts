import {once} from 'es-toolkit';
import {
  STORE_COURSE_ACTION_LOGS,
  STORE_COURSE_USER_DATA,
  STORE_GAME_ACTION_LOGS,
  STORE_LEARNING_JOURNEY_ACTION_LOGS,
} from '#/common/StorageKeys';
import {EventName, ExtraEvent, TaskCond} from '#/data/EventNames';
import type {GameActionLog, RewardRequest} from '#/data/types/game';
import {EventManager} from '#/managers/EventManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {onUserEnter} from '#/service/userChange';
import {type LogKind, LogQueue} from './LogQueue';

function takeCoins(coins: number) {
  if (coins) EventManager.getInstance().sendEvent(ExtraEvent.balanceArrived, coins);
}

const games: LogKind<GameActionLog, unknown> = {
  storageKey: STORE_GAME_ACTION_LOGS,
  send: logs => FunService.getInstance().syncGameActionLogs(logs),
  onAccepted: () => EventManager.getInstance().sendEvent(EventName.updateRecentStudyData),
};
const courses: LogKind<object, {coins: number; course_logs: object}> = {
  storageKey: STORE_COURSE_ACTION_LOGS,
  send: logs => FunService.getInstance().syncCourseData(logs),
  onAccepted({coins, course_logs}) {
    takeCoins(coins);
    DataDB.setUserItemObj(STORE_COURSE_USER_DATA, course_logs);
  },
};
const journey: LogKind<RewardRequest, {coin: number}> = {
  storageKey: STORE_LEARNING_JOURNEY_ACTION_LOGS,
  send: logs => FunService.getInstance().syncLearningJourney(logs),
  onAccepted({coin}) {
    takeCoins(coin);
    if (coin) EventManager.getInstance().sendEvent(ExtraEvent.rewardsPaid);
  },
};

const queuesOf = (userKey: string) => ({
  games: new LogQueue(games, userKey),
  courses: new LogQueue(courses, userKey),
  journey: new LogQueue(journey, userKey),
});

/** Sends what games have reported. A log outlives a crash, a restart and a network outage until the server has it. */
export class ActionLogManager {
  static readonly getInstance = once(() => new ActionLogManager());

  /** By user key, because a request can end after its user has logged out, or even logged in again. */
  private readonly queues = new Map<string, ReturnType<typeof queuesOf>>();

  private get own() {
    const key = DataDB.getCurrentUserKey();
    const queues = this.queues.get(key) ?? queuesOf(key);
    this.queues.set(key, queues);
    return queues;
  }

  init() {
    this.syncGameActionLogs();
    this.syncCourseActionLogs();
    this.syncLearningJourneyActionLogs();
  }
  /** Deferred, because the new user's token is set after the user key. */
  onUserEnter() {
    for (const queue of Object.values(this.own)) queue.syncLater();
  }

  /**
   * Sends the pending rewards of lessons, videos and sign-ins. Resolves to true when the server has answered for all.
   */
  async sendRewards() {
    await Promise.all([this.own.courses.sync(), this.own.journey.sync()]);
    return !this.hasUnsentRewards();
  }
  hasUnsentRewards = () => this.own.courses.isWaiting || this.own.journey.isWaiting;

  addGameActionLog = (log: GameActionLog) => this.own.games.add(log);
  syncGameActionLogs = () => void this.own.games.sync();
  reloadGameActionLogs = () => this.own.games.reload();
  saveGameActionLogs = () => this.own.games.save();

  addCourseActionLog = (log: object) => this.own.courses.add(log);
  syncCourseActionLogs = () => void this.own.courses.sync();
  reloadCourseActionLogs = () => this.own.courses.reload();
  saveCourseActionLogs = () => this.own.courses.save();

  addLearningJourneyActionLog = (log: RewardRequest) => this.own.journey.add(log);
  syncLearningJourneyActionLogs = () => void this.own.journey.sync();
  reloadLearningJourneyActionLogs = () => this.own.journey.reload();
  saveLearningJourneyActionLogs = () => this.own.journey.save();
}

onUserEnter(() => ActionLogManager.getInstance().onUserEnter());
TaskManager.getInstance().registerAsyncTask(TaskCond.PermissionInit, () => ActionLogManager.getInstance().init(), {
  debugName: 'ActionLogManager',
});
