import {once} from 'es-toolkit';
import {TaskCond, TaskPriority, TaskType} from '#/data/EventNames';
import {Log} from '#/utils/LogUtils';
import {repeatInForeground} from '#/utils/foreground';

/** Its result is ignored, but a promise is awaited. */
type Handler = () => unknown;

interface Options {
  /** Milliseconds; 0 or less for none. */
  timeout?: number;
  /** The highest runs first. */
  priority?: number;
  /** For the log: mostly the owner's name. */
  debugName?: string;
}

interface Entry {
  type: TaskType;
  func: Handler;
  taskId: number;
  timeout: number;
  debugName: string;
}

/**
 * By priority. Sets, because handlers may be added and removed while a phase is sent: new ones are called, and none is
 * skipped.
 */
type Levels = Map<number, Set<Entry>>;

const DEFAULT_TIMEOUT = 5000;
const HALF_DAY = 12 * 60 * 60 * 1000;

const describe = (cond: string, {debugName, taskId, func}: Entry) => [
  cond,
  debugName,
  taskId,
  func.name || 'anonymous',
];

function removeHandler(func: Handler, levels: Levels | undefined) {
  for (const entries of levels?.values() ?? []) {
    for (const entry of entries) if (entry.func === func) entries.delete(entry);
  }
}

function checkHandler(func: Handler) {
  if (typeof func !== 'function') throw new Error('unregisterAllTask : task type error');
}

const logFailure = (error: unknown, cond: string, entry: Entry) =>
  Log.e('TaskManager runFunc Error : ', error, ...describe(cond, entry));

/** Returns the handler's promise, if any, even if that rejects. */
function runNormal(cond: string, entry: Entry) {
  try {
    return entry.func();
  } catch (error) {
    return logFailure(error, cond, entry);
  }
}

async function runAsync(cond: string, entry: Entry) {
  try {
    await entry.func();
  } catch (error) {
    logFailure(error, cond, entry);
  }
}

/** Resolves when the handler is done, or at its timeout. The handler then continues on its own. */
async function runInTime(cond: string, entry: Entry, entries: Set<Entry>) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<void>(resolve => {
    const onTimeout = () => {
      if (!entries.has(entry)) return Log.i('TaskManager _sendTask Callback Removed : ', cond);
      if (entry.timeout <= 0) return Log.d('TaskManager _sendTask Promise TimeOut Warn : ', ...describe(cond, entry));
      Log.e('TaskManager _sendTask Promise TimeOut Error : ', ...describe(cond, entry));
      return resolve();
    };
    timer = setTimeout(onTimeout, entry.timeout > 0 ? entry.timeout : DEFAULT_TIMEOUT);
  });
  await Promise.race([timeout, runAsync(cond, entry)]);
  clearTimeout(timer);
}

/** Runs the handlers that managers and screens register for the phases of a start and other conditions of the app. */
export class TaskManager {
  static readonly getInstance = once(() => new TaskManager());

  private readonly taskDB = new Map<string, Levels>();
  private taskId = 0;

  constructor() {
    repeatInForeground(HALF_DAY, () => void this.sendTask(TaskCond.H12DailyTask));
  }

  /** For handlers that the phase waits for, up to their timeout. */
  registerAsyncTask(cond: string | readonly string[], handler: Handler, options?: Options) {
    this.registerTasks(cond, TaskType.Async, handler, options);
  }

  /** For synchronous handlers. If one returns a promise, it is awaited without a timeout. */
  registerTask(cond: string | readonly string[], handler: Handler, options?: Options) {
    this.registerTasks(cond, TaskType.Normal, handler, options);
  }

  private registerTasks(cond: string | readonly string[], type: TaskType, handler: Handler, options: Options = {}) {
    if (typeof cond !== 'string' && !Array.isArray(cond)) throw new Error('_registerTask taskCond type error');
    for (const each of [cond].flat()) this.registerOne(each, type, handler, options);
  }

  private registerOne(cond: string, type: TaskType, func: Handler, options: Options) {
    const {timeout = DEFAULT_TIMEOUT, priority = TaskPriority.Normal, debugName = 'default'} = options;
    const taskId = ++this.taskId;
    console.debug('TaskManager _registerOneTask ', cond, type, options);

    const levels: Levels = this.taskDB.get(cond) ?? new Map();
    this.taskDB.set(cond, levels);
    if (!func) throw new Error('registerOneTask error : callback');
    const isKnown = [...levels.values()].some(entries => [...entries].some(entry => entry.func === func));
    if (isKnown) throw new Error('registerOneTask error : repeat');

    const entries = levels.get(priority) ?? new Set();
    levels.set(priority, entries.add({type, func, taskId, timeout, debugName}));
  }

  unregisterTask(cond: string, handler: Handler) {
    checkHandler(handler);
    removeHandler(handler, this.taskDB.get(cond));
  }

  unregisterAllTask(handler: Handler) {
    checkHandler(handler);
    for (const levels of this.taskDB.values()) removeHandler(handler, levels);
  }

  clearAllTask() {
    this.taskDB.clear();
  }

  /**
   * Runs the handlers by priority, those of one priority in parallel. Resolves when all are done, and never rejects
   * because of one.
   */
  async sendTask(cond: string) {
    Log.i('TaskManager sendTask taskCond : ', cond);
    if (typeof cond !== 'string') throw new Error('sendAsynTask : task type error');
    const levels: Levels = this.taskDB.get(cond) ?? new Map();

    // One list for all priorities: after a failure the lower ones are started, but no longer waited for.
    const waits: unknown[] = [];
    for (const [, entries] of [...levels].sort(([a], [b]) => b - a)) {
      for (const entry of entries) {
        waits.push(entry.type === TaskType.Normal ? runNormal(cond, entry) : runInTime(cond, entry, entries));
      }
      try {
        await Promise.all(waits);
      } catch (error) {
        Log.e('TaskManager _sendTask Promise Error : ', error);
      }
    }
  }
}
