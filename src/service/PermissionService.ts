import NetInfo from '@react-native-community/netinfo';
import {once} from 'es-toolkit';
import {askPhone} from '../../common/askPhone';
import {STORE_FIRST_OPEN_APP_TIMESTAMP} from '#/common/StorageKeys';
import {HandlerPriority, TaskCond} from '#/data/EventNames';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {UserData} from '#/service/UserData';
import {changeFirstOpenApp} from '#/state/actions/UserActions';
import {resendUserInfo} from '#/utils/changeUserInfo';
import {Log} from '#/utils/LogUtils';

/** Sees to it that the app has a session when it has started: that of the last user, else that of a new guest. */
export class PermissionService {
  static readonly getInstance = once(() => new PermissionService());

  private registration?: Promise<void>;

  async init() {
    await UserData.initIdentify();
    const isFirstOpen = !DataDB.getItem(STORE_FIRST_OPEN_APP_TIMESTAMP);
    if (isFirstOpen) DataDB.setItem(STORE_FIRST_OPEN_APP_TIMESTAMP, Date.now());
    StoreManager.getInstance().dispatch(changeFirstOpenApp(isFirstOpen));
  }

  /** Without a connection the start goes on: the first home screen with one registers the guest. */
  async loginGuest() {
    const store = StoreManager.getInstance();
    // An account without a token: its record is damaged, or the app was killed in the middle of the login.
    if (!store.getUserToken()) await UserData.logout();
    if (store.getUserToken()) return;
    const network = await askPhone(() => NetInfo.fetch());
    if (network?.isConnected !== false) await this.registerAsGuest();
  }

  /** Before a login: a new account is made of the guest, who has to be known to the server for that. Never fails. */
  async ensureGuest() {
    if (StoreManager.getInstance().getUserToken()) void resendUserInfo();
    else await this.registerAsGuest();
  }

  async registerAsGuest() {
    try {
      await this.registerOnce();
    } catch (error) {
      Log.w('There is no guest yet : ', error);
    }
  }

  /** One registration at a time: whoever asks meanwhile waits for the same one. Fails without an answer. */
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
    // A parent may have signed in meanwhile.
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
