import {once} from 'es-toolkit';
import {parse} from 'graphql';
import blob from 'react-native-blob-util';
import {LIMIT_LOG_MAX_COUNT, LOCAL_CONFIG_ASSETS_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {findRule, FIRST_COINS, ownEntry} from '#/common/rules/rewards';
import {STORE_ACTION_HISTORY, STORE_REWARD_CONFIG, STORE_TOTAL_COINS} from '#/common/StorageKeys';
import {GameType, RewardActionType, ScoreType} from '#/data/DataType';
import {HandlerPriority, TaskCond} from '#/data/EventNames';
import type {CoinActionLog, RewardConfig, RewardEntry} from '#/data/types/game';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {ApolloManager} from '#/managers/ApolloManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {GameManager} from '#/managers/GameManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {storedRecord, storedRecords} from '#/service/storedRecords';
import {onUserLeave} from '#/service/userChange';
import {changeCurCoins} from '#/state/actions/UserActions';
import {getAssetsPath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';

const NOT_LOADED = -1;
const userCash = {query: parse('query userCash {userCash {coin}}'), field: 'userCash'};

/** Owns the kid's coins: credits them at once, and tells the server, whose balance counts in the end. */
export class RewardSystemManager {
  static readonly getInstance = once(() => new RewardSystemManager());

  private _curCoins = NOT_LOADED;
  /** Grows with each new balance: an answer that left before it is outdated. */
  private changes = 0;
  private _rewardConfig?: RewardConfig;
  /** The server's copy has been taken in this run. */
  private _syncedRewardConfig = false;
  /** Uploads in progress, by user key. */
  private readonly uploads = new Map<string, Promise<void>>();
  /** The server has refused the current user's oldest logs. */
  private isRefused = false;

  // ───── What activities pay ─────

  /** From the last run, or as shipped. Without either nothing pays until the server has answered. */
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
      // The server's copy can have come meanwhile.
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

  /** `key`: the activity's. Games without rules of their own get those of their kind; nothing when there are none. */
  async getRewardObj(key: string): Promise<RewardEntry | undefined> {
    await this.init();
    if (!this._syncedRewardConfig) this.syncRewardConfig();
    const config = this._rewardConfig;
    const chapter = GameManager.getInstance().getInitParams()?.chapter;
    return config && (ownEntry(config, key, chapter) ?? config.config[this.defaultKey()]);
  }
  private defaultKey() {
    const game = GameManager.getInstance();
    if (game.getGameType() === GameType.ENDLESS) return 'game_endless_default';
    return game.getScoreType() === ScoreType.DISPLAY ? 'game_star_default' : 'game_nostar_default';
  }

  /** 0 until the rules are loaded. */
  getLevelReward(key: string, grades: number) {
    const entry = this._rewardConfig?.config[key];
    return findRule(entry, {action_type: RewardActionType.Achievement, grades})?.coins ?? 0;
  }

  // ───── Coins ─────

  /** For a render, which must not write to the store as `readCoins` does. */
  peekCoins() {
    if (this._curCoins !== NOT_LOADED) return this._curCoins;
    const stored = DataDB.getUserItem(STORE_TOTAL_COINS);
    return stored && Number.isFinite(Number(stored)) ? Number(stored) : FIRST_COINS;
  }
  /** Without a wait, for whoever adds to them: two credits never overwrite each other. */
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
    // The price of an outfit can be taken off a balance from which the server has taken it already.
    const coins = Math.max(0, balance);
    if (coins !== StoreManager.getInstance().getCurCoins()) StoreManager.getInstance().dispatch(changeCurCoins(coins));
    if (coins !== this._curCoins) this.changes++;
    this._curCoins = coins;
    DataDB.setUserItem(STORE_TOTAL_COINS, String(coins));
    AnalyticsModule.set_super_properties({total_coins: coins});
  }

  /** Takes the balance of a reply, unless it lacks rewards that still wait to be sent. */
  takeServerCoins(balance: number) {
    if (!this.hasUnsentRewards()) this.updateLocalCurCoins(balance);
  }
  hasUnsentRewards() {
    const isWaiting = this.queue().length > 0 && !this.isRefused;
    return isWaiting || ActionLogManager.getInstance().hasUnsentRewards();
  }

  /**
   * Shows at once what the server has paid, or charged when it is below 0. A balance that came before the server's answer
   * can include that already.
   */
  showPaidCoins(coins: number) {
    this.updateLocalCurCoins(this.readCoins() + coins);
    void this.syncRemoteCurCoins();
  }

  async syncRemoteCurCoins(): Promise<void> {
    const isSameUser = DataDB.userStamp();
    await Promise.all([this.queue().length > 0 && this.upload(), ActionLogManager.getInstance().sendRewards()]);
    if (!isSameUser() || this.hasUnsentRewards()) return;
    const {changes} = this;
    const cash = await ApolloManager.getInstance().commonQuery<{coin: number | null}>(userCash);
    if (typeof cash?.coin !== 'number' || !isSameUser()) return;
    if (changes !== this.changes) return await this.syncRemoteCurCoins();
    this.updateLocalCurCoins(cash.coin);
  }

  /** The next read takes the balance of whoever is in then. */
  resetSetting() {
    this._curCoins = NOT_LOADED;
    this.isRefused = false;
  }

  // ───── Logs ─────

  /**
   * Done when the coins are there; the server is told meanwhile. Without a log it only tells what is left. `stamp`:
   * the logs are of this moment.
   */
  async syncUserActionLog(logs: CoinActionLog[], addCoins: number, stamp = true) {
    const client_timestamp = EnvManager.getInstance().getAppTime();
    this.updateLocalCurCoins(this.readCoins() + addCoins);
    const stamped = stamp ? logs.map(log => ({...log, client_timestamp})) : logs;
    this.keepQueue([...this.queue(), ...stamped]);
    void this.upload();
  }
  private queue() {
    return storedRecords<CoinActionLog>(DataDB.getCurrentUserKey() + STORE_ACTION_HISTORY);
  }
  private keepQueue(logs: CoinActionLog[]) {
    DataDB.setUserItemList(STORE_ACTION_HISTORY, logs);
  }

  /** What fails is sent again with the next reward, or before the next look at the server's balance. */
  private upload() {
    const userKey = DataDB.getCurrentUserKey();
    const upload = this.uploads.get(userKey) ?? this.send(userKey);
    this.uploads.set(userKey, upload);
    return upload;
  }
  private async send(userKey: string) {
    const isSameUser = DataDB.userStamp();
    const batch = this.queue().slice(0, LIMIT_LOG_MAX_COUNT);
    this.isRefused = false;
    const {data, error} = await FunService.getInstance().syncUserActionLog(batch);
    this.uploads.delete(userKey);
    // The logs of a user who has left wait for them; the server knows them again.
    if (!isSameUser()) return;
    this.isRefused = Boolean(error);
    if (!data) return;
    const left = this.queue().slice(batch.length);
    this.keepQueue(left);
    this.takeServerCoins(data.coins);
    if (left.length > 0) await this.upload();
  }
}

onUserLeave(() => RewardSystemManager.getInstance().resetSetting());
const debugName = 'RewardSystemManager';
TaskManager.getInstance().registerAsyncTask(
  TaskCond.PermissionInit,
  () => void RewardSystemManager.getInstance().init(),
  {priority: HandlerPriority.PermissionInit.RewardSystemManager, timeout: -1, debugName},
);
TaskManager.getInstance().registerTask(
  TaskCond.UserLogin,
  () => {
    RewardSystemManager.getInstance().syncRewardConfig();
    void RewardSystemManager.getInstance().syncUserActionLog([], 0);
  },
  {debugName},
);
