import {once} from 'es-toolkit';
import {DeviceEventEmitter} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {mergeGame} from '#/common/rules/UserDataMergeUtils';
import {STORE_USER_GOALS_DATA} from '#/common/StorageKeys';
import {CocosLoadingStyle} from '#/data/DataType';
import {isExtendCourseGameKey, isSectionGameKey, ProgressType} from '#/data/Enumerations';
import {DeviceEvent, type DeviceEventPayload, ExtraEvent} from '#/data/EventNames';
import type {GameData, GameRecord, GameStartOptions} from '#/data/types/game';
import {ifFinishDailiesThunk} from '#/managers/DailiesManager';
import {runGame} from '#/managers/enginePackages/runGame';
import {EventManager} from '#/managers/EventManager';
import {GameLoadManager} from '#/managers/GameLoadManager';
import {PackageManager} from '#/managers/PackageManager';
import {courseGames} from '#/managers/PackageManager/courseGames';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {convertGameId, type GameInitRecord} from '#/managers/runningGame/startParams';
import {endStart, handleGameInit, hasPlayerLeft} from '#/managers/runningGame/starts';
import {hideCocos} from '#/managers/runningGame/view';
import {StoreManager} from '#/managers/StoreManager';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {onUserEnter} from '#/service/userChange';
import {changeGameChapterLastPlay, updateGamePlayingStatus, updateOneGameInfo} from '#/state/actions/GameActions';
import {store as dataStore} from '#/state/DataStore';
import {changeRunningGame, runningGame, setInitParams, startStamp} from '#/state/runningGame';
import {Log} from '#/utils/LogUtils';
import {unlockedModes} from './unlockedModes';

/** How long the full progress bar of a loaded game stays visible, in ms. */
const FULL_BAR = 500;

const emit = <Name extends keyof DeviceEventPayload>(name: Name, payload: DeviceEventPayload[Name]) =>
  DeviceEventEmitter.emit(name, payload);

/** Manages the running game, from its start to its exit. */
export class GameManager {
  static readonly getInstance = once(() => new GameManager());

  private loadingType: CocosLoadingStyle = CocosLoadingStyle.Toast;
  private fullBar?: ReturnType<typeof setTimeout>;
  /** The data of all games before the last change of a record, and the record that was changed. */
  private oldGameData: GameData = {};
  private currentGameData: GameRecord = {};

  // ───── Which start is the current one ─────

  endStart = endStart;
  startStamp = startStamp;

  // ───── Start ─────

  startGame(options: GameStartOptions) {
    Log.i('GameManager startGame : ', options);
    const {gameId, loadingType, extra} = options;
    const store = StoreManager.getInstance();
    const {gameKey, gameChapter} = convertGameId(gameId);
    const game = store.getGamePopupInfo(gameKey, gameChapter);
    const section = courseGames().bundles[gameKey];
    const {resource_id: resourceId = section?.resourceId, is_landscape: isLandscape} = game?.resource_info ?? {};
    const resource = options.resource?.resourceId ? options.resource : {resourceId, isLandscape};

    const init: GameInitRecord = {
      ...options,
      gameData: store.getGameData(),
      gameKey,
      gameType: game?.type,
      gameSelectChapter: gameChapter,
      gameSelectLevel: options.level,
      resource_id: resource.resourceId,
    };
    store.dispatch(updateGamePlayingStatus(true));
    PackageManager.getInstance().navigateToGamePage({gameKey, loadingType, resource, extra, init});
  }

  /** Resolves once the work has started. */
  async runGame(gameKey: string, loadingType: CocosLoadingStyle, resourceId: number) {
    this.setLoadingType(loadingType);
    if (loadingType === CocosLoadingStyle.GameLoading) this.handleGameLoadShow();
    const isCourse = isSectionGameKey(gameKey) || isExtendCourseGameKey(gameKey);
    await runGame(gameKey, resourceId, {
      onProgress: isCourse ? this.handleLoadCourseProgress : this.handleLoadGameProgress,
      onError: this.handleGameDownloadError,
    });
  }

  // ───── Loading ─────

  /** Only the style `GameLoading` has a bar that shows the progress. */
  setLoadingType(loadingType: CocosLoadingStyle) {
    this.loadingType = loadingType;
  }

  handleGameLoadShow = () => GameLoadManager.getInstance().show();
  handleGameLoadHide = () => GameLoadManager.getInstance().hide();

  handleLoadGameProgress = (progress: number, progressType: ProgressType) => {
    Log.i('handleLoadGameProgress : ', progress, progressType);
    this.showProgress(GameLoadManager.getInstance().setGameProgress, progress, progressType);
  };
  handleLoadCourseProgress = (progress: number, progressType: ProgressType) => {
    Log.i('handleLoadCourseProgress : ', progress, progressType);
    this.showProgress(GameLoadManager.getInstance().setCourseProgress, progress, progressType);
  };
  /** Small loading views listen to the event. */
  private showProgress(show: GameLoadManager['setGameProgress'], progress: number, progressType: ProgressType) {
    if (this.loadingType === CocosLoadingStyle.GameLoading) show(progress, progressType);
    emit(DeviceEvent.loadGameProgress, {progress, progressType});
  }

  /** Called when the game reports that it has loaded. */
  finishLoadingCocos() {
    GLOBAL.isMainGameReady = true;
    this.handleLoadGameProgress(1, ProgressType.LoadingCocos);
    // A web page can report twice.
    clearTimeout(this.fullBar);
    const isCurrentStart = this.startStamp();
    this.fullBar = setTimeout(() => {
      if (!isCurrentStart()) return;
      this.handleGameLoadHide();
      this.announceReadiness(true);
    }, FULL_BAR);
  }
  /** The game page shows its loading view while the game is not ready. */
  announceReadiness(isReady: boolean) {
    EventManager.getInstance().sendEvent(ExtraEvent.isGameReady, isReady);
    emit(DeviceEvent.isGameReady, isReady);
  }

  /** Shows a warning that only lets the child leave the game. */
  handleGameDownloadError = (error: unknown) => {
    if (!GameLoadManager.getInstance().getVisible()) return;
    const isCurrentStart = this.startStamp();
    const leave = () => {
      if (!isCurrentStart()) return;
      this.handleGameLoadHide();
      void this.handleGameExit();
      const eventDetail = error instanceof Error ? error.message : String(error);
      AnalyticsModule.clickEvent({eventName: 'Update_Game_Network_Retry_Exit', eventDetail});
    };
    const warnings = WarnPopupManager.getInstance();
    warnings.popupNetworkBack(Strings.warn_exit, leave);
    // The back key closes the warning, too.
    warnings.viewRef?.setCallback(leave);
  };

  // ───── What the game reports ─────

  /** Adds the results of the running game to its stored record, and sends it. */
  async handleGameUserDataChange(results: GameRecord) {
    const packages = PackageManager.getInstance();
    if (!packages.checkInGame()) return;
    const gameKey = packages.getGameKey();
    const store = StoreManager.getInstance();
    this.oldGameData = store.getGameData();
    // The game may have begun before results of another phone arrived.
    const record = mergeGame(results, this.oldGameData[gameKey] ?? {});
    this.currentGameData = record;
    store.dispatch(
      changeGameChapterLastPlay({...store.getGameChapterLastPlay(), [runningGame.schema]: runningGame.id}),
    );
    store.dispatch(updateOneGameInfo({[gameKey]: record}));
    await packages.syncRecords([gameKey]);
  }

  /** The modes that the last change of the record has opened. */
  getUnlockedModes() {
    const packages = PackageManager.getInstance();
    // Other games have no such record, so the last change would count again.
    if (!packages.checkInGame()) return [];
    const gameKey = packages.getGameKey();
    const {schema, chapter, type} = runningGame;
    const gameId = runningGame.id || `${gameKey}.${chapter}`;
    const modes = StoreManager.getInstance().getGameByGameSchema(schema)?.children ?? [];
    const place = modes.findIndex(({game_id}) => game_id === gameId);
    if (place < 0 || !type) return [];
    const before = this.oldGameData[gameKey]?.[chapter];
    return unlockedModes(type, modes, place, before, this.currentGameData[chapter]);
  }

  /** Announces these modes, which the popup queue shows one after the other. Resolves once the last one is confirmed. */
  async checkDifficultyUnlock() {
    const {id: gameId} = runningGame;
    const announce = (mode: string) =>
      new Promise<void>(resolve => RootPopUpManager.getInstance().showGameNewMode(gameId, mode, resolve));
    await Promise.all(this.getUnlockedModes().map(({title = ''}) => announce(title)));
    return '';
  }

  /** Every level may be played. */
  checkCanPlayNextLevel = (_level: number) => true;

  /** Counts finished stages on this device. */
  recordUserGameStageCount(eventName: string, params?: {is_success?: boolean}) {
    if (eventName !== 'finish_stage' || params?.is_success === false) return;
    try {
      const goals = JSON.parse(DataDB.getItem(STORE_USER_GOALS_DATA) || '{}');
      const count = (goals.game_finish_stage_count ?? 0) + 1;
      Log.i('用户游戏完成局数：', count);
      DataDB.setItem(STORE_USER_GOALS_DATA, JSON.stringify({...goals, game_finish_stage_count: count}));
    } catch (error) {
      console.warn('获取用户成就数据失败：', (error as Error).stack);
    }
  }

  // ───── Exit ─────

  /** `isLeft`: the player has already left the game, so no celebration opens. */
  async handleGameExit({isLeft = false} = {}) {
    this.endStart();
    changeRunningGame({initParams: undefined});
    // Must come first, because no music starts while a game key is set.
    PackageManager.getInstance().clearGame();
    StoreManager.getInstance().dispatch(updateGamePlayingStatus(false));
    if (!isLeft) void dataStore.dispatch(ifFinishDailiesThunk());
    await hideCocos();
  }

  /** Ends the game of a closed game page. `isCurrentStart`: the stamp that the page took when it opened. */
  async handleGamePageClosed(isCurrentStart: () => boolean) {
    if (isCurrentStart()) await this.handleGameExit({isLeft: true});
  }

  /** Ends the game after a change of user. A guest who registers stays the same user. */
  handleUserChange() {
    if (PackageManager.getInstance().getGameKey() && hasPlayerLeft()) void this.handleGameExit({isLeft: true});
  }

  // ───── Start parameters ─────

  handleGameInit = handleGameInit;

  /** Returns the record itself, not a copy, so callers see each other's changes. */
  getInitParams() {
    Log.i('GameManager getInitParams : ', runningGame.initParams);
    return runningGame.initParams;
  }
  setInitParams = setInitParams;

  convertGameId = convertGameId;
  getGameId = () => runningGame.id;
  getGameSchema = () => runningGame.schema;
  getGameType = () => runningGame.type;
  getScoreType = () => runningGame.scoreType;

  /** The game continues the animation where the loading view stopped. */
  getLoadAnimationTimeData = () => runningGame.loadAnimationTimeData;
  setLoadAnimationTimeData = (loadAnimationTimeData: typeof runningGame.loadAnimationTimeData) =>
    changeRunningGame({loadAnimationTimeData});
}

onUserEnter(() => GameManager.getInstance().handleUserChange());
