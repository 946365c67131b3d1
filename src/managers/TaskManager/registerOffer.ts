import {TaskCond} from '#/data/EventNames';
import {onUserLeave} from '#/service/userChange';
import {Log} from '#/utils/LogUtils';
import {TaskManager} from '.';

/**
 * For what the server offers and the child can close. Requests it at the start, every 12 hours and for each new user.
 * When the network or the app returns, it does so only if the last request has failed, so that nothing reopens.
 * `request` resolves to true if the server has answered.
 */
export function registerOffer(debugName: string, request: () => Promise<boolean>) {
  let last = Promise.resolve(false);

  function load() {
    last = request().catch((error: unknown) => {
      Log.w(`The offers of ${debugName} stay as they are : `, error);
      return false;
    });
  }
  async function loadMissing() {
    const latest = last;
    if (!(await latest) && latest === last) load();
  }

  // Also called when a guest registers, or when a user logs in again.
  onUserLeave(() => void (last = Promise.resolve(false)));
  const tasks = TaskManager.getInstance();
  tasks.registerTask([TaskCond.PermissionInit, TaskCond.UserLogin], () => void loadMissing(), {debugName});
  tasks.registerTask(TaskCond.H12DailyTask, load, {debugName});
}
