import {once} from 'es-toolkit';
import {delay} from 'es-toolkit/promise';
import {STORE_UNSENT_ENCOURAGEMENT} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import {ApolloManager} from '#/managers/ApolloManager';
import {toReply} from '#/managers/ApolloManager/operations/request';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {outbox} from '#/service/outbox';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';

/** How long the start waits for the flag, in ms. It waits for the greeting's list at the same time, and longer. */
const START_TIMEOUT = 2000;

const unsentFlag = outbox<{value: number}>({
  storageKey: STORE_UNSENT_ENCOURAGEMENT,
  join: (_, latest) => latest,
  send: ([flag]) => toReply(ApolloManager.getInstance().setEncouragePopup(flag!.value)),
});

/** The server's flag for the encouragement dialog. */
export class EncourageManager {
  static readonly getInstance = once(() => new EncourageManager());

  /** Key of the user for whom the server's flag is set. */
  private offeredTo?: string;
  /** Keys of the users who saw the dialog in this run. The server's flag stays on until the dialog is closed. */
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
    const isNewerHere = await unsentFlag().beforeFetch();
    const reply = await ApolloManager.getInstance().showEncouragePopup();
    if (reply?.error) Log.w('The flag of the encouragement stays unknown : ', reply.error);
    else if (isSameUser() && !isNewerHere())
      this.offeredTo = reply?.value === 1 ? DataDB.getCurrentUserKey() : undefined;
  }

  clearFlag() {
    void unsentFlag().add({value: 0});
  }
}

const refresh = () => logFailure('Asking for the encouragement', () => EncourageManager.getInstance().fetchFlag());

/** The home's first focus needs the flag. A reply that comes after the timeout counts at a later focus. */
const refreshAtStart = () => Promise.race([refresh(), delay(START_TIMEOUT)]);

const options = {debugName: 'EncourageManager'};
TaskManager.getInstance().registerAsyncTask(TaskCond.PermissionInit, refreshAtStart, options);
TaskManager.getInstance().registerTask(TaskCond.UserLogin, () => void refresh(), options);
