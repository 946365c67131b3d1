import {once} from 'es-toolkit';
import {
  STORE_COURSE_ACTION_LOGS,
  STORE_COURSE_USER_DATA,
  STORE_GAME_ACTION_LOGS,
  STORE_LEARNING_JOURNEY_ACTION_LOGS,
  STORE_PROBLEM_LOGS,
  STORE_RECOMMENDED_LOGS,
  STORE_TEST_REPORTS,
} from '#/common/StorageKeys';
import {chapterTestReportEvent, EventName, ExtraEvent, TaskCond} from '#/data/EventNames';
import type {GameActionLog, RewardRequest} from '#/data/types/game';
import type {TestResult} from '#/data/types/reports';
import {ApolloManager} from '#/managers/ApolloManager';
import {toReply} from '#/managers/ApolloManager/operations/request';
import {EventManager} from '#/managers/EventManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {outbox, sendUnsent} from '#/service/outbox';
import {getTodayDateStringPad} from '#/utils/Utils';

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

const problems = outbox<{problems: unknown[]; levelId: number}>({
  storageKey: STORE_PROBLEM_LOGS,
  batchSize: 1,
  send: ([run]) => toReply(ApolloManager.getInstance().addProblemLog(run!.problems, run!.levelId)),
});
/** The server marks the recommended practice of the day on which the request arrives, so earlier days are not sent. */
const recommended = outbox<{problems: unknown[]; day: string}>({
  storageKey: STORE_RECOMMENDED_LOGS,
  batchSize: 1,
  send: async ([run]) =>
    run!.day === getTodayDateStringPad()
      ? toReply(ApolloManager.getInstance().addRecommendSyncLog(run!.problems))
      : {data: true},
});
const tests = outbox<TestResult>({
  storageKey: STORE_TEST_REPORTS,
  batchSize: 1,
  send: ([result]) => toReply(ApolloManager.getInstance().setChapterTestStudyReport(result!)),
  onAccepted: (_, [result]) => EventManager.getInstance().sendEvent(chapterTestReportEvent(result!.ps_id)),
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

  addProblems = (answered: unknown[], levelId: number) => void problems().add({problems: answered, levelId});
  addRecommended = (answered: unknown[]) => void recommended().add({problems: answered, day: getTodayDateStringPad()});
  addTestResult = (result: TestResult) => void tests().add(result);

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
