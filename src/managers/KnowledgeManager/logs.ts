import {isNil, isPlainObject, omitBy, pick} from 'es-toolkit';
import {LIMIT_LOG_MAX_COUNT} from '#/common/Constants';
import {
  STORE_CHAPTER_REVIEWS,
  STORE_PROBLEM_SET_LOGS,
  STORE_PROBLEM_SET_SYNC_TIME,
  STORE_RECENT_PROBLEM_SET_LOGS,
} from '#/common/StorageKeys';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import {EventName} from '#/data/EventNames';
import type {ProblemSetLog, WireProblemSetLog} from '#/data/types/practice';
import {EventManager} from '#/managers/EventManager';
import {StoreManager} from '#/managers/StoreManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {storedRecords} from '#/service/storedRecords';
import {callSafely} from '#/utils/callSafely';
import {Log} from '#/utils/LogUtils';
import type {KnowledgeManager} from './index';
import {batchesOf, type Changes} from './model';
import {storedSections} from './recommend';

// The practice logs of one kid, and their exchange with the server.

/** Milliseconds between two attempts. */
const PAUSE = 10_000;
const RETRIES = 3;

/** The logs of all years are a large item, so new and changed ones are stored separately until there are so many. */
const MAX_RECENT = 100;

const isLog = (log: Partial<ProblemSetLog>): log is ProblemSetLog =>
  Number.isFinite(log.node_id) && Number.isFinite(log.updateTime);
const keyOf = (node: number, time: number) => `${node} ${time}`;

const readLogs = (key: string) => storedRecords<ProblemSetLog>(DataDB.getCurrentUserKey() + key).filter(isLog);

/** If both items have a log, the recent one has its latest state. */
export function storedLogs() {
  const recent = readLogs(STORE_RECENT_PROBLEM_SET_LOGS);
  const newer = new Set(recent.map(log => keyOf(log.node_id, log.updateTime)));
  const archive = readLogs(STORE_PROBLEM_SET_LOGS).filter(log => !newer.has(keyOf(log.node_id, log.updateTime)));
  return {logs: [...archive, ...recent], archived: archive.length};
}
/**
 * If logs were lost, the newest remaining one has an older sync time, from which the server has to send them again.
 * Recent logs without an archive mean that it was lost.
 */
export const storedSyncTime = ({logs, archived}: ReturnType<typeof storedLogs>) =>
  Math.min(
    Number(DataDB.getUserItem(STORE_PROBLEM_SET_SYNC_TIME)) || 0,
    archived && logs.reduce((newest, {syncTime = 0}) => Math.max(newest, syncTime), 0),
  );

/** For all changes of logs in the list, so that `flushDB` stores them. */
export function changeLog(manager: KnowledgeManager, log: ProblemSetLog, change: Partial<ProblemSetLog>) {
  Object.assign(log, change);
  manager.archivedLogs = Math.min(manager.archivedLogs, manager.pSetLogList.lastIndexOf(log));
}

export function flushDB(this: KnowledgeManager) {
  // The current user's stored logs are not loaded yet, and would be overwritten.
  if (this.userKey !== DataDB.getCurrentUserKey()) return;
  const logs = this.pSetLogList;
  const storeRecent = () => DataDB.setUserItemList(STORE_RECENT_PROBLEM_SET_LOGS, logs.slice(this.archivedLogs));
  // Also before the archive is written: a kill after either write loses nothing.
  storeRecent();
  const isDue = this.archivedLogs === 0 || logs.length - this.archivedLogs > MAX_RECENT;
  if (isDue && DataDB.setUserItemList(STORE_PROBLEM_SET_LOGS, logs)) {
    this.archivedLogs = logs.length;
    storeRecent();
  }
  DataDB.setUserItem(STORE_PROBLEM_SET_SYNC_TIME, String(this.lastUpdateTimestamp));
  DataDB.setUserItemObj(STORE_CHAPTER_REVIEWS, Object.fromEntries(this.chapterReviewTimesInfo));
}

// ───── New logs ─────

/** Logs made on this device. */
export function addProblemSetLog(this: KnowledgeManager, logs: ProblemSetLog[]) {
  this.isShouldSync = true;
  this.addProblemSetLogs(logs);
  const [first] = logs;
  if (first?.type === ProblemSetLogType.FINISH && first.learning_type === LearningType.PracticeCategory) {
    const set = this.getProblemSet(first.node_id);
    if (set) this.updateRecommendSection(set.section_id);
  }
  this.flushDB();
  void this.syncRemoteData();
}

/** After a change of user, resets the recommended section once the server's logs are merged. */
function reseedRecommendation(manager: KnowledgeManager) {
  if (!manager.isResetData || !UserExpGroupManager.getInstance().checkIsNewAppStruct()) return;
  const gradeSemId = StoreManager.getInstance().getGradeSemId() ?? '';
  const section = storedSections(gradeSemId)?.[0] ?? manager.originalSectionIds.get(gradeSemId)?.[0];
  if (section === undefined) return;
  manager.updateRecommendSection(section);
  manager.isResetData = false;
}

export function addProblemSetLogs(this: KnowledgeManager, logs: ProblemSetLog[], fromServer = false) {
  this.pSetLogList = [...this.pSetLogList, ...logs];
  for (const batch of fromServer ? batchesOf(logs) : [logs]) {
    const changes = this.updateData(batch);
    for (const name of Object.keys(changes) as (keyof Changes)[]) {
      (this.pending[name] as (number | string)[]).push(...changes[name]);
    }
  }
  if (fromServer) reseedRecommendation(this);
  this.dispatchEvent();
}

// ───── Exchange ─────

const sharedFields = [
  'node_id',
  'ps_id',
  'score',
  'type',
  'stars',
  'game_duration',
  'fast',
  'right',
  'problem_count',
  'learning_type',
  'level_b_count',
  'play_count',
  'problem_json',
] as const;

/** The server reads the fields in this order. */
const toWire = (log: ProblemSetLog): WireProblemSetLog => ({
  node_id: log.node_id,
  ps_id: log.ps_id,
  score: log.score,
  type: log.type,
  stars: log.stars,
  game_duration: log.game_duration,
  fast: log.fast,
  right: log.right,
  module_name: log.moduleName,
  client_timestamp: log.updateTime,
  problem_count: log.problem_count,
  learning_type: log.learning_type,
  level_b_count: log.level_b_count,
  play_count: log.play_count,
  problem_json: log.problem_json,
});

const fromWire = (sent: WireProblemSetLog, syncTime: number): ProblemSetLog => ({
  // The server sends null for what a log does not have.
  ...(omitBy(pick(sent, sharedFields), isNil) as Pick<ProblemSetLog, 'node_id' | 'type'>),
  ...(sent.module_name && {moduleName: sent.module_name}),
  updateTime: sent.client_timestamp,
  syncTime,
});

const isWireLog = (log: unknown): log is WireProblemSetLog =>
  isPlainObject(log) && Number.isFinite(log.node_id) && Number.isFinite(log.client_timestamp);

/** Allows one exchange per pause. An earlier one is postponed until the pause ends. */
function mayExchange(manager: KnowledgeManager) {
  if (!manager.isShouldSync || manager.isSyncing) return false;
  const passed = Date.now() - manager.localUpdateTimestamp;
  // Below 0 when the device's clock was set back.
  if (passed < 0 || passed > PAUSE) return true;
  manager.exchangeIn(PAUSE - passed + 1, () => void manager.syncRemoteData());
  return false;
}

/**
 * Sends unsent logs, and merges those that other devices have sent. `isForce`: sync even during the pause or without
 * new logs.
 */
export async function syncRemoteData(this: KnowledgeManager, {isForce = false}: {isForce?: boolean} = {}) {
  if (!isForce && !mayExchange(this)) return;
  const isSameList = this.listStamp();
  // This attempt takes the place of a planned one.
  this.cancelExchange();
  this.isSyncing = true;
  this.isShouldSync = false;
  const sent = this.pSetLogList.filter(({syncTime}) => syncTime === undefined).slice(0, LIMIT_LOG_MAX_COUNT);
  const reply = await FunService.getInstance().sendProblemSetLog(sent.map(toWire), this.lastUpdateTimestamp);
  // By now the logs belong to another user, or have to be sent again.
  if (!isSameList()) return;

  const {data} = reply;
  if (data) {
    this.syncLogsTimes = 0;
    // A listener that throws must not block all later exchanges.
    callSafely(() => {
      this.saveRemoteLogs(data.current_sync_time, data.ps_logs);
      for (const log of sent) changeLog(this, log, {syncTime: this.lastUpdateTimestamp});
      if (sent.length === LIMIT_LOG_MAX_COUNT) this.isShouldSync = true;
      if (sent.length > 0) this.flushDB();
      const events = EventManager.getInstance();
      events.sendEvent(EventName.updateLearningReport);
      events.updateRecentStudyAndReport();
    });
  } else {
    Log.i('KnowledgeManager : syncRemoteData data -> ', reply);
    this.isShouldSync = true;
  }
  this.isSyncing = false;
  this.localUpdateTimestamp = Date.now();
  if (!this.isShouldSync || this.syncLogsTimes >= RETRIES) return;
  this.exchangeIn(PAUSE, () => {
    this.syncLogsTimes++;
    void this.syncRemoteData();
  });
}

export function saveRemoteLogs(this: KnowledgeManager, syncTime: number, serverLogs?: WireProblemSetLog[] | null) {
  if (Number.isFinite(syncTime)) this.lastUpdateTimestamp = syncTime;
  if (Array.isArray(serverLogs)) {
    const held = new Map(this.pSetLogList.map(log => [keyOf(log.node_id, log.updateTime), log]));
    const news = serverLogs.filter(isWireLog).filter(({node_id, client_timestamp}) => {
      const known = held.get(keyOf(node_id, client_timestamp));
      // The server has it, so it need not be sent.
      if (known && known.syncTime === undefined) changeLog(this, known, {syncTime: this.lastUpdateTimestamp});
      return !known;
    });
    this.addProblemSetLogs(
      news.map(log => fromWire(log, this.lastUpdateTimestamp)),
      true,
    );
  }
  this.flushDB();
}

/** Marks all logs as unsent, because the server may not have them under the new account. */
export function resetlastUpdateTimestamp(this: KnowledgeManager) {
  this.lastUpdateTimestamp = 0;
  for (const log of this.pSetLogList) delete log.syncTime;
  this.archivedLogs = 0;
  this.isShouldSync = true;
  this.isSyncing = false;
  this.renewList();
  this.flushDB();
}
