import {TaskCond} from '#/data/EventNames';
import {logFailure} from '#/utils/logFailure';
import {TaskManager} from '.';

const tasks = TaskManager.getInstance();

/** A guest who registers during the start gets its data at the end of the start, like every other user. */
let isStarting = false;
tasks.registerTask(TaskCond.AppLaunch, () => void (isStarting = true));
tasks.registerTask(TaskCond.WillShowNavigation, () => void (isStarting = false));

/**
 * For what the server keeps for a user. Fetches it when the app starts, for each new user, and when the network or the
 * app returns. Nothing waits for it.
 */
export function registerFetch(debugName: string, fetch: () => unknown, priority?: number) {
  const run = () => void (isStarting || logFailure(`Fetching for ${debugName}`, fetch));
  tasks.registerTask([TaskCond.ShowNavigation, TaskCond.UserLogin], run, {debugName, priority});
}
