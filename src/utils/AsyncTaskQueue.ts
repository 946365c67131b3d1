import {once} from 'es-toolkit';

type Task = () => Promise<unknown>;

/** Named lists of tasks. The tasks of a list run one after the other. */
export class AsyncTaskQueue {
  static readonly getInstance = once(() => new AsyncTaskQueue());

  /** The first task of a list is the running one. */
  private readonly tasksMap = new Map<string, Task[]>();

  add(task: Task, list = 'default') {
    const tasks = this.tasksMap.get(list) ?? [];
    this.tasksMap.set(list, tasks);
    if (tasks.push(task) === 1) void this.executeNextTask(list);
  }

  /** A failed task stays first in its list and blocks it until the list is cleared. */
  async executeNextTask(list: string) {
    const tasks = this.tasksMap.get(list) ?? [];
    try {
      while (tasks[0]) {
        await tasks[0]();
        tasks.shift();
      }
    } catch (error) {
      // No warning if the task cleared the list before it failed.
      if (tasks.length > 0) console.warn(`The tasks of "${list}" stand still : `, error);
    }
  }

  /** The running task continues, but later tasks do not wait for it. Waiting tasks are dropped. */
  clearAllTasks(list = 'default') {
    this.tasksMap.get(list)?.splice(0);
    this.tasksMap.set(list, []);
  }
}
