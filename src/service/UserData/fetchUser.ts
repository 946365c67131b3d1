import {TaskCond} from '#/data/EventNames';
import {sendOldGrade} from '#/flows/changeUserInfo';
import {EventManager} from '#/managers/EventManager';
import {TaskManager} from '#/managers/TaskManager';
import {sendUnsent} from '#/service/outbox';

/** In ms. After that, the child may have played on another device of the family. */
const FRESH_FOR = 600_000;
/** By the device's clock. At first the start of the app, which fetches the same. */
let fetchedAt = Date.now();
export const isFetchOld = () => Math.abs(Date.now() - fetchedAt) > FRESH_FOR;

/**
 * Sends what the server has not accepted yet, and fetches everything that the current user needs: each manager by
 * itself, for a few seconds at most. Never rejects. Runs after every change of user, when the network returns, and when
 * the app returns after a while.
 */
export async function fetchUser() {
  fetchedAt = Date.now();
  sendOldGrade();
  sendUnsent();
  await TaskManager.getInstance().sendTask(TaskCond.UserLogin);
  EventManager.getInstance().updateRecentStudyAndReport();
}
