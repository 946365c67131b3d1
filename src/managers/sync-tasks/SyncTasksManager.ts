import {once, partition} from 'es-toolkit';
import {TaskCond} from '#/data/EventNames';
import type {ServerTaskList} from '#/data/types/web';
import {ApolloManager} from '#/managers/ApolloManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {UserData} from '#/service/UserData';
import {verify} from '#/utils/Encrypt';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Log} from '#/utils/LogUtils';
import {RunServerTasks} from './RunServerTasks';

type Task = ServerTaskList['tasks'][number];

const INTERVAL = 10_000;

const operationOf = (name: string) => ({
  moduleName: 'manager',
  functionName: `ParentTerminalManager.default.getInstance().${name}`,
});
/** All operations that the server can request. */
export const ServerTaskFunctionMap = new Map([
  ['syncUserData', operationOf('asyncUserData')],
  ['syncTimeLimitData', operationOf('asyncTimeLimitData')],
]);

/** The server signs the ids for this installation and this user. */
const signedText = (tasks: readonly Task[]) =>
  [
    UserData.getIdentify(),
    tasks.map(({task_id}) => task_id).join('_'),
    StoreManager.getInstance().getUserToken() ?? '',
  ].join('&');

type Result = {id: number; isDone: boolean};
async function run({task_id, function_name, args}: Task): Promise<Result[]> {
  const operation = ServerTaskFunctionMap.get(function_name);
  if (!operation) return [];
  const module = RunServerTasks.getInstance().proxy(operation.moduleName);
  const result = await module[operation.functionName]!(...(args ?? []));
  return [{id: task_id, isDone: Boolean(result)}];
}

/**
 * Runs the tasks in parallel. Returns the results in the order of completion. After a failure the others finish first,
 * then the first error is thrown.
 */
async function runTogether(tasks: readonly Task[]) {
  const results: Result[] = [];
  const ends = await Promise.allSettled(tasks.map(async task => results.push(...(await run(task)))));
  const failure = ends.find(end => end.status === 'rejected');
  if (failure) throw failure.reason;
  return results;
}

/** Runs the tasks one after the other. A failure does not stop the rest; the first error is thrown at the end. */
async function runInTurn(tasks: readonly Task[]) {
  const results: Result[] = [];
  const failures: unknown[] = [];
  for (const task of tasks) {
    try {
      results.push(...(await run(task)));
    } catch (error) {
      failures.push(error);
    }
  }
  if (failures.length > 0) throw failures[0];
  return results;
}

/** Looks every few seconds whether a parent has changed something on another device. */
export class SyncTasksManager {
  static readonly getInstance = once(() => new SyncTasksManager());

  timerId: ReturnType<typeof setInterval> | 0 = 0;
  /** No task may run twice at once. */
  private isBusy = false;

  startTimer() {
    if (this.timerId) clearInterval(this.timerId);
    this.timerId = setInterval(() => void this.poll(), INTERVAL);
  }

  /** Without a network each poll fails, so a failure is only logged. */
  private async poll() {
    // After a sign-out the new guest is unknown to the server until the guide is finished.
    if (!ApolloManager.getInstance().currentToken()) return;
    try {
      await this.syncTasks();
    } catch (error) {
      Log.i('The tasks of the server have to wait : ', error);
    }
  }

  async syncTasks() {
    if (this.isBusy) return;
    this.isBusy = true;
    try {
      const isSameUser = DataDB.userStamp();
      const since = LocalStorageHelper.syncTaskTimestamp || undefined;
      const list = await ApolloManager.getInstance().syncTasks(since);
      if (!list?.tasks?.length || !isSameUser()) return;
      if (!(await verify(signedText(list.tasks), list.sign))) return;
      const results = await (list.is_sequential ? runInTurn : runTogether)(list.tasks);
      const [done, undone] = partition(results, ({isDone}) => isDone).map(part => part.map(({id}) => id));
      // A task may have signed the user out.
      if (isSameUser()) await this.setTaskSynced(done, undone);
    } finally {
      this.isBusy = false;
    }
  }

  async setTaskSynced(function_ids: number[] = [], failed_function_ids: number[] = []) {
    const isSameUser = DataDB.userStamp();
    const reply = await ApolloManager.getInstance().setTaskSynced(function_ids, failed_function_ids);
    if (reply?.sync_timestamp && isSameUser()) LocalStorageHelper.syncTaskTimestamp = reply.sync_timestamp;
  }
}

TaskManager.getInstance().registerAsyncTask(TaskCond.HomePageEnter, () => SyncTasksManager.getInstance().startTimer(), {
  debugName: 'sync tasks from server',
});
