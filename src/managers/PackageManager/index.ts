import {once, union} from 'es-toolkit';
import {STORE_FULL_EXCHANGE, STORE_UNSENT_RECORDS, privateDataKey} from '#/common/StorageKeys';
import {CocosLoadingStyle} from '#/data/DataType';
import {GameKey, ResType} from '#/data/Enumerations';
import {TaskCond} from '#/data/EventNames';
import {LocalWebGame} from '#/data/LocalWebGame';
import type {GamePageExtra, GamePageParams, GamePrivateData, GameResource, GameTree} from '#/data/types/game';
import {ResManager} from '#/managers/ResManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {showLowSpacePopup} from '#/managers/RootPopUpManager/gamePopups';
import {openGamePage, webGameAddress} from '#/managers/runningGame/page';
import type {GameInitRecord} from '#/managers/runningGame/startParams';
import {beginStart} from '#/managers/runningGame/starts';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {outbox} from '#/service/outbox';
import {onUserLeave} from '#/service/userChange';
import {updateAllGames} from '#/state/actions/GameActions';
import {changeRunningGame, runningGame} from '#/state/runningGame';
import {checkFreeSpaceLessThan500Mb} from '#/utils/FileUtils';
import {checkHotUpdate, downloadGame} from './downloads';
import {exchangeAllRecords, exchangeRecords} from './exchangeRecords';
import {getAllGameKeys} from './gameRecords';
import {
  clearAllGamePrivateData,
  getGamePrivateData,
  serverKeyOf,
  setGamePrivateData,
  syncOneGameRemoteData,
} from './privateData';

export {privateDataKey as getGamePrivateDataKey};

interface GamePageOptions {
  gameKey: string;
  loadingType?: CocosLoadingStyle;
  resource: Partial<GameResource>;
  extra?: GamePageExtra;
  /** Becomes the game's start parameters. */
  init?: GameInitRecord;
}

/** The server's keys of the records that have changed here. */
const unsentRecords = outbox<{keys: string[]}>({
  storageKey: STORE_UNSENT_RECORDS,
  join: (waiting, {keys = []}) => ({keys: union(waiting?.keys ?? [], keys)}),
  send: ([changed]) => exchangeRecords.call(PackageManager.getInstance(), changed!.keys),
});
/** Has an entry until all records are exchanged. Separate, because a slow line may only let a few records through. */
const fullExchange = outbox<{isWanted: true}>({
  storageKey: STORE_FULL_EXCHANGE,
  send: () => exchangeAllRecords.call(PackageManager.getInstance(), unsentRecords().waiting?.keys ?? []),
});

/** The current game, the catalogue of games, and the private data of each game. */
export class PackageManager {
  static readonly getInstance = once(() => new PackageManager());

  /** The pack of the current game, or of the last one. */
  private curResourceId = 0;
  curSubGameKey = '';
  curGameTreeInfo: Partial<GameTree> = {};
  private curGameVersion = 0;
  allGameKeyFromParents?: string[];
  allGamesPrivateData = new Map<string, GamePrivateData>();

  async init() {
    const resources = ResManager.getInstance();
    this.curGameTreeInfo = resources.getRes(ResType.velkor_press_tree);
    this.curGameVersion = resources.getResConfig(ResType.velkor_press_tree).tree?.version ?? 0;
    StoreManager.getInstance().dispatch(updateAllGames(this.curGameTreeInfo));
    this.clearGame();
    // A running request was made before the catalogue was there, and lacks its games.
    void fullExchange().add({isWanted: true});
  }

  getGameVersion = () => this.curGameVersion;

  // ───── The current game ─────

  changeGameKey(gameKey: string) {
    changeRunningGame({key: gameKey});
    this.setSubGameKey('');
  }
  setSubGameKey(subGameKey: string) {
    this.curSubGameKey = subGameKey;
    AnalyticsModule.set_super_properties({dev_module_name: `${runningGame.key}-${subGameKey}`});
  }
  clearGame() {
    changeRunningGame({key: ''});
    AnalyticsModule.set_super_properties({dev_module_name: 'app'});
  }

  getGameKey = () => runningGame.key;
  getResourceId = () => this.curResourceId;
  checkWebGame = (gameKey: string) => Object.hasOwn(LocalWebGame, gameKey);
  checkInWebGame = () => this.checkWebGame(runningGame.key);
  /** A game with records of its own, not practice. */
  checkGame = (gameKey: string) =>
    Boolean(gameKey) && !gameKey.includes(GameKey.practice) && !gameKey.includes('lesson_');
  checkInGame = () => this.checkGame(runningGame.key);
  /** Returns whether the current game is in landscape, whatever the argument. */
  checkLandscape(gameKey: string) {
    console.log('PackageManager checkLandscape : ', gameKey);
    return ResourceManager.getInstance().checkCocosLandscape(this.curResourceId, runningGame.key);
  }

  /** Every game starts here, on a page of its own. */
  navigateToGamePage(options: GamePageOptions) {
    console.log('PackageManager navigateToGamePage data : ', options);
    const {gameKey, loadingType = CocosLoadingStyle.GameLoading, resource} = options;
    const {extra = {actionsBeforeRunGame: {}, actionsAfterRunGame: {}}} = options;
    const {resourceId = 0, isLandscape} = resource;
    const source = webGameAddress(gameKey);
    const params: GamePageParams = {
      gameKey,
      extra,
      isLandScape: isLandscape || ResourceManager.getInstance().checkCocosLandscape(resourceId, gameKey),
      loadingType,
      source: source ?? '',
      resourceId,
    };

    beginStart(options.init);
    changeRunningGame({key: gameKey});
    this.curResourceId = resourceId;
    openGamePage(source ? 'GameWeb' : 'Cocos', params);
    void checkFreeSpaceLessThan500Mb(showLowSpacePopup);
  }

  checkHotUpdate = checkHotUpdate;
  downloadGame = downloadGame;

  // ───── Records and private data ─────

  getAllGameKeys = getAllGameKeys;
  getAllGameKeyFromParents = getAllGameKeys;

  getGamePrivateDataKey = privateDataKey;
  getGamePrivateData = getGamePrivateData;
  setGamePrivateData = setGamePrivateData;
  syncOneGameRemoteData = syncOneGameRemoteData;
  clearAllGamePrivateData = clearAllGamePrivateData;

  /**
   * Merges these records, by the server's keys, with the server's, in both directions. Resolves when that is done or a
   * request has failed, which is then repeated.
   */
  syncRecords = (keys: string[]) => unsentRecords().add({keys});
  syncGamePrivateData = (keys: string | string[]) => this.syncRecords([keys].flat().map(serverKeyOf));

  /** All records take one request, so each of these syncs all. */
  syncAllRemoteData() {
    const exchange = fullExchange();
    return exchange.waiting ? exchange.sync() : exchange.add({isWanted: true});
  }
  syncAllUserGameData = () => this.syncAllRemoteData();
  syncAllGamePrivateData() {
    this.clearAllGamePrivateData();
    return this.syncAllRemoteData();
  }
}

onUserLeave(() => PackageManager.getInstance().clearAllGamePrivateData());

const register = (cond: TaskCond, handler: () => unknown) =>
  TaskManager.getInstance().registerAsyncTask(cond, handler, {debugName: 'PackageManager'});
register(TaskCond.PermissionInit, () => PackageManager.getInstance().init());
register(TaskCond.UserLogin, () => {
  const synced = PackageManager.getInstance().syncAllRemoteData();
  // The first start waits for this phase, and its guest has nothing on the server yet.
  return StoreManager.getInstance().getIsRegisteredUser() && synced;
});
