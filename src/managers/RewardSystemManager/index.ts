import {once} from 'es-toolkit';
import {parse} from 'graphql';
import blob from 'react-native-blob-util';
import {LOCAL_CONFIG_ASSETS_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {findRule, FIRST_COINS, ownEntry} from '#/common/rules/rewards';
import {STORE_ACTION_HISTORY, STORE_REWARD_CONFIG, STORE_TOTAL_COINS} from '#/common/StorageKeys';
import {GameType, RewardActionType, ScoreType} from '#/data/DataType';
import {HandlerPriority, TaskCond} from '#/data/EventNames';
import type {CoinActionLog, RewardConfig, RewardEntry} from '#/data/types/game';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {ApolloManager} from '#/managers/ApolloManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {registerFetch} from '#/managers/TaskManager/registerFetch';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {outbox} from '#/service/outbox';
import {storedRecord} from '#/service/storedRecords';
import {onUserLeave} from '#/service/userChange';
import {changeCurCoins} from '#/state/actions/UserActions';
import {runningGame} from '#/state/runningGame';
import {getAssetsPath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';

const NOT_LOADED = -1;
const userCash = {query: parse('query userCash {userCash {coin}}'), field: 'userCash'};

const unsentCoins = outbox<CoinActionLog, {coins: number}>({
  storageKey: STORE_ACTION_HISTORY,
  keepsRefused: true,
  send: logs => FunService.getInstance().syncUserActionLog(logs),
  onAccepted: ({coins}) => RewardSystemManager.getInstance().takeServerCoins(coins),
});

/** Manages the kid's coins: credits them at once and reports them to the server, whose balance is final. */
export class RewardSystemManager {
  static readonly getInstance = once(() => new RewardSystemManager());

  private _curCoins = NOT_LOADED;
  /** Counts the changes of the balance, so that a reply requested before the latest one is dropped. */
  private changes = 0;
  /** The balance is being fetched, and will include all that is paid until then. */
  private isFetching = false;
  private _rewardConfig?: RewardConfig;
  /** The server's rules have been loaded in this run. */
  private _syncedRewardConfig = false;

  // ───── Reward rules ─────

  /** Loads the stored rules, else the shipped ones. Without either, nothing is paid until the server has answered. */
  async init() {
    if (this._rewardConfig) return;
    try {
      const stored = storedRecord<RewardConfig>(STORE_REWARD_CONFIG);
      if (stored.config) {
        this._rewardConfig = {config: stored.config};
        return;
      }
      const file = getAssetsPath(`${LOCAL_CONFIG_ASSETS_PATH}reward_config_${GLOBAL.shortLang}.json`);
      const shipped: string = await blob.fs.readFile(file, 'utf8');
      // The server's rules may have arrived first.
      if (!this._rewardConfig) this.keepConfig(JSON.parse(shipped));
    } catch (error) {
      Log.e('There are no rewards yet : ', error);
    }
  }
  private keepConfig(config: RewardConfig) {
    this._rewardConfig = config;
    DataDB.setItem(STORE_REWARD_CONFIG, JSON.stringify(config));
  }

  syncRewardConfig() {
    void this.fetchConfig();
  }
  private async fetchConfig() {
    const {data} = await FunService.getInstance().getRewardConfig();
    if (!data) return;
    this._syncedRewardConfig = true;
    this.keepConfig(data);
  }

  /** `key`: of the activity. A game without its own rules gets those of its kind; undefined if there are none. */
  async getRewardObj(key: string): Promise<RewardEntry | undefined> {
    await this.init();
    if (!this._syncedRewardConfig) this.syncRewardConfig();
    const config = this._rewardConfig;
    const chapter = runningGame.initParams?.chapter;
    return config && (ownEntry(config, key, chapter) ?? config.config[this.defaultKey()]);
  }
  private defaultKey() {
    if (runningGame.type === GameType.ENDLESS) return 'game_endless_default';
    return runningGame.scoreType === ScoreType.DISPLAY ? 'game_star_default' : 'game_nostar_default';
  }

  /** 0 until the rules are loaded. */
  getLevelReward(key: string, grades: number) {
    const entry = this._rewardConfig?.config[key];
    return findRule(entry, {action_type: RewardActionType.Achievement, grades})?.coins ?? 0;
  }

  // ───── Coins ─────

  /** For use during render, when the store must not be written to, as `readCoins` does. */
  peekCoins() {
    if (this._curCoins !== NOT_LOADED) return this._curCoins;
    const stored = DataDB.getUserItem(STORE_TOTAL_COINS);
    return stored && Number.isFinite(Number(stored)) ? Number(stored) : FIRST_COINS;
  }
  /** Synchronous, so that concurrent credits cannot overwrite each other. */
  readCoins() {
    this._curCoins = this.peekCoins();
    StoreManager.getInstance().dispatch(changeCurCoins(this._curCoins));
    return this._curCoins;
  }
  async getCurCoins() {
    return this.readCoins();
  }

  updateLocalCurCoins(balance: number) {
    if (!Number.isFinite(balance)) {
      Log.e('These are no coins : ', balance);
      return;
    }
    // A caller may subtract a price that the server has already subtracted.
    const coins = Math.max(0, balance);
    if (coins !== StoreManager.getInstance().getCurCoins()) StoreManager.getInstance().dispatch(changeCurCoins(coins));
    if (coins !== this._curCoins) this.changes++;
    this._curCoins = coins;
    DataDB.setUserItem(STORE_TOTAL_COINS, String(coins));
    AnalyticsModule.set_super_properties({total_coins: coins});
  }

  /**
   * Call it with the balance of each reply. If the phone has another one, asks for it again, because replies can overtake
   * each other, and this one may lack a later reward or purchase.
   */
  takeServerCoins(balance: number) {
    if (this.isFetching || this.hasUnsentRewards() || balance === this.readCoins()) return;
    void this.syncRemoteCurCoins(balance);
  }
  hasUnsentRewards() {
    return unsentCoins().isWaiting || ActionLogManager.getInstance().hasUnsentRewards();
  }

  /**
   * Adds at once what the server has paid, or charged if below 0. Then fetches the balance, because the local one may
   * already include it.
   */
  showPaidCoins(coins: number) {
    this.updateLocalCurCoins(this.readCoins() + coins);
    void this.syncRemoteCurCoins();
  }

  /** Resolves to true when the server has answered for all rewards. */
  async sendRewards() {
    await Promise.all([unsentCoins().sync(), ActionLogManager.getInstance().sendRewards()]);
    return !this.hasUnsentRewards();
  }

  /** Sends the pending rewards first, which the balance would lack. `known` counts if the server doesn't answer. */
  async syncRemoteCurCoins(known?: number) {
    this.isFetching = true;
    try {
      await this.fetchCoins(known);
    } finally {
      this.isFetching = false;
    }
  }
  private async fetchCoins(known?: number): Promise<void> {
    const isSameUser = DataDB.userStamp();
    if (!(await this.sendRewards()) || !isSameUser()) return;
    const {changes} = this;
    const cash = await ApolloManager.getInstance().commonQuery<{coin: number | null}>(userCash);
    const coins = cash?.coin ?? known;
    if (coins === undefined || !isSameUser()) return;
    if (changes !== this.changes) return await this.fetchCoins();
    this.updateLocalCurCoins(coins);
  }

  /** Clears the cache; the next read loads the current user's balance. */
  resetSetting() {
    this._curCoins = NOT_LOADED;
    this.isFetching = false;
  }

  // ───── Logs ─────

  /**
   * Resolves once the local balance is updated; uploads in the background. With no new logs, sends the pending ones and
   * fetches the balance. `stamp`: give the logs the current time.
   */
  async syncUserActionLog(logs: CoinActionLog[], addCoins: number, stamp = true) {
    const client_timestamp = EnvManager.getInstance().getAppTime();
    this.updateLocalCurCoins(this.readCoins() + addCoins);
    const stamped = stamp ? logs.map(log => ({...log, client_timestamp})) : logs;
    if (stamped.length > 0) void unsentCoins().add(...stamped);
    else void this.syncRemoteCurCoins();
  }
}

onUserLeave(() => RewardSystemManager.getInstance().resetSetting());
const debugName = 'RewardSystemManager';
TaskManager.getInstance().registerAsyncTask(
  TaskCond.PermissionInit,
  () => void RewardSystemManager.getInstance().init(),
  {priority: HandlerPriority.PermissionInit.RewardSystemManager, timeout: -1, debugName},
);
TaskManager.getInstance().registerTask(TaskCond.UserLogin, () => RewardSystemManager.getInstance().syncRewardConfig(), {
  debugName,
});
registerFetch(debugName, () => RewardSystemManager.getInstance().syncUserActionLog([], 0));
