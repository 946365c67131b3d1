import {AppState} from 'react-native';
import {once} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import {signal} from '#/common/observable';
import {TaskCond} from '#/data/EventNames';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {onUserLeave} from '#/service/userChange';
import {logFailure} from '#/utils/logFailure';

const isRegistered = () => StoreManager.getInstance().getIsRegisteredUser();

/** Whether the parents have bound the account to the service account in WeChat, and the code with which they do it. */
export class BindOfficialAccountManager {
  static readonly getInstance = once(() => new BindOfficialAccountManager());

  isBind?: boolean;
  bindCode?: string;
  private readonly codeArrival = signal();
  readonly watchBindCode = this.codeArrival.subscribe;

  constructor() {
    onUserLeave(() => {
      this.isBind = undefined;
      this.bindCode = undefined;
    });
  }

  init() {
    this.checkBindInfo();
    AppState.addEventListener('change', state => void this.handleAppStateChange(state));
  }

  checkBindInfo() {
    this.checkBindStatus();
    this.checkBindCode();
  }

  checkBindStatus() {
    if (!isRegistered()) return;
    const isSameUser = DataDB.userStamp();
    void logFailure('The bind status', async () => {
      const {data} = await FunService.getInstance().getTxAttentionBindStatus();
      if (isSameUser()) this.isBind = data ?? undefined;
    });
  }

  checkBindCode() {
    if (!isRegistered()) return;
    const isSameUser = DataDB.userStamp();
    void logFailure('The bind code', async () => {
      const {data} = await FunService.getInstance().getTxAttentionBindCode();
      if (!data || !isSameUser()) return;
      // A code of digits only can arrive as a number, which the clipboard refuses.
      this.bindCode = String(data);
      this.codeArrival.send();
    });
  }

  /** Returns the known status at once. If it is unknown, returns false and requests it. */
  getBindStatus() {
    if (this.isBind === undefined) this.checkBindStatus();
    return this.isBind ?? false;
  }

  getBindCode() {
    if (this.bindCode === undefined) this.checkBindCode();
    return this.bindCode ?? '';
  }

  /** Rechecks the status when the app returns to the foreground, because the parents bind the account in WeChat. */
  async handleAppStateChange(state: string) {
    if (state !== 'active' || !isRegistered() || !this.getBindCode() || this.getBindStatus()) return;
    this.checkBindStatus();
    await RewardSystemManager.getInstance().syncUserActionLog([], 0);
  }
}
export default BindOfficialAccountManager;

const debugName = 'BindOfficialAccountManager';
TaskManager.getInstance().registerAsyncTask(
  TaskCond.PermissionInit,
  () => {
    if (GLOBAL.shortLang === 'zh') BindOfficialAccountManager.getInstance().init();
  },
  {debugName},
);
TaskManager.getInstance().registerTask(
  TaskCond.UserLogin,
  () => BindOfficialAccountManager.getInstance().checkBindInfo(),
  {debugName},
);
