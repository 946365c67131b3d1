import {once} from 'es-toolkit';
import {isOffline, readNetwork} from '../../common/network';
import {STORE_FIRST_OPEN_APP_TIMESTAMP} from '#/common/StorageKeys';
import {HandlerPriority, TaskCond} from '#/data/EventNames';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {sendUnsent} from '#/service/outbox';
import {UserData} from '#/service/UserData';
import {changeFirstOpenApp} from '#/state/actions/UserActions';
import {Log} from '#/utils/LogUtils';

/** Provides a session when the app starts: the last user's, or else a new guest's. */
export class PermissionService {
  static readonly getInstance = once(() => new PermissionService());

  private registration?: Promise<void>;

  async init() {
    await UserData.initIdentify();
    const isFirstOpen = !DataDB.getItem(STORE_FIRST_OPEN_APP_TIMESTAMP);
    if (isFirstOpen) DataDB.setItem(STORE_FIRST_OPEN_APP_TIMESTAMP, Date.now());
    StoreManager.getInstance().dispatch(changeFirstOpenApp(isFirstOpen));
  }

  /** Without a connection the start goes on, and the guest is registered as soon as the home screen has one. */
  async loginGuest() {
    const store = StoreManager.getInstance();
    // An account without a token: its record is damaged, or the app was killed in the middle of the login.
    if (!store.getUserToken()) await UserData.logout();
    if (store.getUserToken()) return;
    if (!isOffline(await readNetwork())) await this.registerAsGuest();
  }

  /** Called before a login, because the server creates a new account from a guest that it knows. Never rejects. */
  async ensureGuest() {
    if (StoreManager.getInstance().getUserToken()) sendUnsent();
    else await this.registerAsGuest();
  }

  /** Signs out as `UserData.logout`, and registers the device's guest if the server does not know it yet. */
  async enterGuest() {
    const isSignedOut = await UserData.logout();
    if (!StoreManager.getInstance().getUserToken()) void this.registerAsGuest();
    return isSignedOut;
  }

  async registerAsGuest() {
    try {
      await this.registerOnce();
    } catch (error) {
      Log.w('There is no guest yet : ', error);
    }
  }

  /** Runs one registration at a time; further callers wait for the same one. Rejects without a reply. */
  registerOnce() {
    this.registration ??= this.register();
    return this.registration;
  }

  private async register() {
    const {data} = await FunService.getInstance()
      .registerGuest()
      .finally(() => {
        this.registration = undefined;
      });
    // A parent may have signed in since.
    if (data && !StoreManager.getInstance().getUserToken()) await UserData.loginGuest(data);
  }
}

const register = (cond: TaskCond, priority: number, handler: () => Promise<void>) =>
  TaskManager.getInstance().registerAsyncTask(cond, handler, {priority, timeout: -1, debugName: 'PermissionService'});
register(TaskCond.AppLoading, HandlerPriority.AppLoading.PermissionService, async () => {
  await PermissionService.getInstance().init();
  await TaskManager.getInstance().sendTask(TaskCond.PermissionInitOver);
});
register(TaskCond.PermissionInit, HandlerPriority.PermissionInit.PermissionService, () =>
  PermissionService.getInstance().loginGuest(),
);
