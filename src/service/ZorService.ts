import {platform} from '../../common/platform';
import {findRule} from '#/common/rules/rewards';
import {ExitGameType, GameKey, ProgressType, ResourceId} from '#/data/Enumerations';
import type {CoinActionLog} from '#/data/types/game';
import {ApolloManager} from '#/managers/ApolloManager';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {allPackages, UNPACK_FAILED} from '#/managers/enginePackages/unpack';
import {GameManager} from '#/managers/GameManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {openPracticeReport} from '#/managers/KnowledgeManager/openReport';
import {PackageManager} from '#/managers/PackageManager';
import {showCocos} from '#/managers/runningGame/view';
import {ResourceManager} from '#/managers/ResourceManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {showCommonPopup, showRestorePop} from '#/managers/RootPopUpManager/gamePopups';
import {EnvManager} from '#/managers/env/EnvManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {Log} from '#/utils/LogUtils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {exitGame} from './CocosModule/session';

/** Answers one callback id of a call, as often as it is called. A game can leave the id out. */
export type Reply = (value?: unknown) => void;

interface NavigationAction {
  type: string;
  payload?: {name: string; params?: Record<string, unknown>};
}

type RewardAsked = Pick<CoinActionLog, 'module_name' | 'action_type'> & Partial<CoinActionLog>;

const orError = (request: Promise<unknown>) => request.catch((error: unknown) => ({err: String(error)}));

/** The operations that a running game can call as "ZorService.name": every member of this object, and nothing else. */
export const ZorService = {
  // ───── Packages ─────

  getGameInfos: (games: {gameKeyArr: string[]}) => CocosPackageManager.getInstance().getGameInfos(games),

  downloadGame({gameKey}: {gameKey: string}, onProgress?: Reply, onSuccess?: Reply, onError?: Reply) {
    const fail = () => onError?.({err: UNPACK_FAILED});
    PackageManager.getInstance().downloadGame(gameKey, {onProgress, onSuccess, onError: fail});
  },

  /** Unpacks the packages of a lesson's section, or the named packages of the running game's pack. */
  unzipGame(
    {gameKey, gameKeyArr: gameKeys}: {gameKey?: string; gameKeyArr?: string[]},
    onProgress?: Reply,
    onSuccess?: Reply,
    onError?: Reply,
  ) {
    const packages = CocosPackageManager.getInstance();
    if (gameKey) {
      const games = GameManager.getInstance();
      const isCurrentStart = games.startStamp();
      const showProgress = (progress: number) => {
        if (isCurrentStart()) games.handleLoadCourseProgress(progress, ProgressType.UnzipCourseOthers);
        onProgress?.(progress);
      };
      void packages.unzipMiniCoursePackage(gameKey, {onProgress: showProgress, onSuccess, onError});
    } else {
      const resourceId = PackageManager.getInstance().getResourceId();
      packages.unzipCocosPackage({resourceId, gameKeys, callbackObj: {onProgress, onSuccess, onError}});
    }
  },

  /** Deletes the package that the engine cannot load, so that the next start downloads it again. */
  async onLoadBundleFail({bundleName, err}: {bundleName: string; err: unknown}) {
    const gameKey = PackageManager.getInstance().getGameKey();
    const isCurrentStart = GameManager.getInstance().startStamp();
    Log.i('error! ZorService.onLoadBundleFail bundleName : ', bundleName, ', curGameKey : ', gameKey, ', err : ', err);
    await CocosPackageManager.getInstance()
      .removeCocosPackage(gameKey, bundleName)
      .catch((error: unknown) => Log.e('The broken package stays : ', error));
    if (isCurrentStart()) void exitGame({type: ExitGameType.bundle_error, bundleName, err});
  },

  // ───── The next wrong-problem test, in the same page ─────

  /** Answers once its packages are on the disk. */
  async loadingStart({level_id, count}: {level_id?: number | null; count?: number | null}) {
    const games = GameManager.getInstance();
    const isCurrentStart = games.startStamp();
    games.announceReadiness(false);
    try {
      await CocosPackageManager.getInstance().preDownloadWrongProblemTest(count || undefined, level_id ?? undefined);
      return undefined;
    } catch (error) {
      Log.e('The next wrong-problem test cannot be prepared : ', error);
      // Reported here, because the loading view covers any message of the game.
      if (isCurrentStart()) games.handleGameDownloadError(error);
      return {err: UNPACK_FAILED};
    }
  },
  getWrongProblems: () => GameManager.getInstance().getInitParams()?.lesson_config,
  reShowCocos() {
    if (!ResourceManager.getInstance().getResourceInfo(ResourceId.wrongProblemTest)) return;
    const packages = allPackages(ResourceId.wrongProblemTest);
    showCocos(GameKey.problemTest, packages).catch(GameManager.getInstance().handleGameDownloadError);
  },

  // ───── Server, analytics, navigation ─────

  queryGraphQL: ({queryStr, variables}: {queryStr: string; variables?: Record<string, unknown> | null}) =>
    orError(ApolloManager.getInstance().queryGraphQL(queryStr, variables)),

  mutateGraphQL: ({mutation, variables}: {mutation: string; variables?: Record<string, unknown> | null}) =>
    orError(ApolloManager.getInstance().mutateGraphQL(mutation, variables)),

  set_super_properties: (properties: Record<string, unknown>) => AnalyticsModule.set_super_properties(properties),
  unset_super_property: (name: string) => AnalyticsModule.unset_super_property(name),

  /** With a callback id the opened screen can answer the game. */
  AppRoute(action: NavigationAction, callback?: Reply) {
    if (callback && action.payload?.params) action.payload.params.callback = callback;
    readyNavigator()?.dispatch(action);
  },

  /** Opens the report of the section that the problem set belongs to. */
  showLearningReport({node_id}: {node_id: number}) {
    const set = KnowledgeManager.getInstance().getProblemSet(node_id);
    if (!set) return;
    openPracticeReport(set.section_id, 1, {
      popPages: 2,
      presentation: platform.name === 'android' ? 'fullScreenModal' : 'containedTransparentModal',
    });
  },

  // ───── Popups ─────

  showCommonPopup,
  showRestorePop,

  // ───── Data of the app ─────

  getDevData: (key: string) => EnvManager.getInstance().getDevData(key),
  getAppTime: () => EnvManager.getInstance().getAppTime(),

  /** `curCoins`: before the reward. */
  async getAppReward({module_name, action_type, reward_item}: RewardAsked) {
    const manager = RewardSystemManager.getInstance();
    const curCoins = await manager.getCurCoins();
    const rule = findRule(await manager.getRewardObj(module_name), {action_type});
    if (!rule) return {curCoins, addCoins: 0};
    await manager.syncUserActionLog([{module_name, action_type, reward_item: reward_item ?? {}}], rule.coins);
    return {curCoins, addCoins: rule.coins};
  },
};
