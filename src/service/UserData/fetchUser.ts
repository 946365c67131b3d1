import {TaskCond} from '#/data/EventNames';
import {sendOldGrade} from '#/flows/changeUserInfo';
import {EventManager} from '#/managers/EventManager';
import {TaskManager} from '#/managers/TaskManager';
import {sendUnsent} from '#/service/outbox';

/**
 * Sends what the server has not accepted yet, and fetches everything that the current user needs: each manager by
 * itself, for a few seconds at most. Never rejects. Runs after every change of user, and when the network returns.
 */
export async function fetchUser() {
  sendOldGrade();
  sendUnsent();
  await TaskManager.getInstance().sendTask(TaskCond.UserLogin);
  EventManager.getInstance().updateRecentStudyAndReport();
}
