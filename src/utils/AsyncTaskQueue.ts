import {once} from 'es-toolkit';

type Task = () => Promise<unknown>;

/** Named lists of tasks; in each, one starts when the one before it has ended. */
export class AsyncTaskQueue {
  static readonly getInstance = once(() => new AsyncTaskQueue());

  /** The first of a list is the one that runs. */
  private readonly tasksMap = new Map<string, Task[]>();

  add(task: Task, list = 'default') {
    const tasks = this.tasksMap.get(list) ?? [];
    this.tasksMap.set(list, tasks);
    if (tasks.push(task) === 1) void this.executeNextTask(list);
  }

  /** A task that fails keeps its place: nothing follows it until the list is cleared. */
  async executeNextTask(list: string) {
    const tasks = this.tasksMap.get(list) ?? [];
    try {
      while (tasks[0]) {
        await tasks[0]();
        tasks.shift();
      }
    } catch (error) {
      // Who has cleared the list before failing has dealt with it.
      if (tasks.length > 0) console.warn(`The tasks of "${list}" stand still : `, error);
    }
  }

  /** What runs goes on, but belongs to no list any more; what waits never runs. */
  clearAllTasks(list = 'default') {
    this.tasksMap.get(list)?.splice(0);
    this.tasksMap.set(list, []);
  }
}
