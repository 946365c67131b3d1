import {isPlainObject} from 'es-toolkit';
import {STORE_KNOWLEDGE, STORE_OLD_KNOWLEDGE_STATE} from '#/common/StorageKeys';
import {ProblemSetLogType} from '#/data/DataType';
import type {ProblemSetLog} from '#/data/types/practice';
import {DataDB} from '#/service/DataDB';
import {canParseToJSON} from '#/utils/Utils';
import type {KnowledgeManager} from './index';

interface OldResult {
  node_id: number;
  ps_id: number;
  starNum: number;
  updateTime: number;
  answeredNum: number;
}

const clear = (key: string) => DataDB.setItem(key, '');

/** Returns the stored state and clears it. An unreadable text is kept. */
function takeOldState() {
  const state = DataDB.getItem(STORE_OLD_KNOWLEDGE_STATE);
  if (state && canParseToJSON(state)) {
    clear(STORE_OLD_KNOWLEDGE_STATE);
    clear(STORE_KNOWLEDGE);
    return state;
  }
  const older = DataDB.getItem(STORE_KNOWLEDGE);
  if (!older || !canParseToJSON(older)) return undefined;
  clear(STORE_KNOWLEDGE);
  return older;
}

const entriesOf = (node: unknown): unknown[] => (isPlainObject(node) && Array.isArray(node.data) ? node.data : []);
const isResult = (entry: unknown): entry is OldResult =>
  isPlainObject(entry) && Number.isFinite(entry.node_id) && Number.isFinite(entry.updateTime);

const toLog = ({node_id, ps_id, starNum, updateTime, answeredNum}: OldResult): ProblemSetLog => ({
  node_id,
  ps_id,
  stars: starNum,
  updateTime,
  type: ProblemSetLogType.FINISH,
  fast: 0,
  problem_count: answeredNum,
});

/** Former versions stored the best stars of each problem set. Converts them to logs, once. */
export function syncOldData(this: KnowledgeManager) {
  const state = takeOldState();
  const grades = state ? entriesOf(JSON.parse(state)) : [];
  const logs = grades.flatMap(entriesOf).flatMap(entriesOf).flatMap(entriesOf).filter(isResult).map(toLog);
  this.addProblemSetLogs(logs);
  if (logs.length > 0) this.flushDB();
}
