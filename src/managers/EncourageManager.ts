import {once} from 'es-toolkit';
import {delay} from 'es-toolkit/promise';
import {TaskCond} from '#/data/EventNames';
import {ApolloManager} from '#/managers/ApolloManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {onUserEnter} from '#/service/userChange';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';

/** How long the start waits for the flag, in ms. It waits for the greeting's list at the same time, and longer. */
const START_TIMEOUT = 2000;

/** The server's flag for the encouragement dialog. */
export class EncourageManager {
  static readonly getInstance = once(() => new EncourageManager());

  /** Key of the user for whom the server's flag is set. */
  private offeredTo?: string;
  /** Keys of the users who saw the dialog in this run, because the server's flag stays on when the report fails. */
  private readonly shownTo = new Set<string>();

  isDue() {
    const user = DataDB.getCurrentUserKey();
    return this.offeredTo === user && !this.shownTo.has(user);
  }

  noteShown() {
    this.shownTo.add(DataDB.getCurrentUserKey());
  }

  async fetchFlag() {
    if (!StoreManager.getInstance().getUserToken()) return;
    const isSameUser = DataDB.userStamp();
    const reply = await ApolloManager.getInstance().showEncouragePopup();
    if (reply?.error) Log.w('The flag of the encouragement stays unknown : ', reply.error);
    else if (isSameUser()) this.offeredTo = reply?.value === 1 ? DataDB.getCurrentUserKey() : undefined;
  }

  async clearFlag() {
    const reply = await ApolloManager.getInstance().setEncouragePopup(0);
    if (reply?.error || !reply?.status) Log.w('The server may offer the encouragement again : ', reply?.error);
  }
}

const refresh = () => logFailure('Asking for the encouragement', () => EncourageManager.getInstance().fetchFlag());

/** The home's first focus needs the flag. A reply that comes after the timeout counts at a later focus. */
const refreshAtStart = () => Promise.race([refresh(), delay(START_TIMEOUT)]);

const options = {debugName: 'EncourageManager'};
TaskManager.getInstance().registerAsyncTask(TaskCond.PermissionInit, refreshAtStart, options);
// For a guest who had no token at the start.
TaskManager.getInstance().registerTask(TaskCond.UserLogin, () => void refresh(), options);
// Deferred, since the client gets the new user's token only after this step.
onUserEnter(() => void Promise.resolve().then(refresh));
