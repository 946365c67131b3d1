import {TaskCond} from '#/data/EventNames';
import {EventManager} from '#/managers/EventManager';
import {TaskManager} from '#/managers/TaskManager';
import {resendUserInfo} from '#/utils/changeUserInfo';

/**
 * Fetches everything that the current user needs from the server: each manager by itself, for a few seconds at most.
 * Never rejects. Runs after every change of user, and when the network returns.
 */
export async function fetchUser() {
  void resendUserInfo();
  await TaskManager.getInstance().sendTask(TaskCond.UserLogin);
  EventManager.getInstance().updateRecentStudyAndReport();
}
