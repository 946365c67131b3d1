import {isPlainObject} from 'es-toolkit';
import {GameActionLogType, RewardActionType} from '#/data/DataType';
import {HapticFeedbackTypes, ProgressType} from '#/data/Enumerations';
import type {CoinActionLog, GameGlobalConfig, GameInitParams, GameRecord, LevelRecord} from '#/data/types/game';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {logFailure} from '#/utils/logFailure';
import {readPageMessage} from '#/utils/readPageMessage';
import {newStars} from './newStars';

type Fields = Record<string, unknown>;
type Surroundings = {
  gameKey: string;
  globalConfig(): GameGlobalConfig;
  post(message: object): void;
  /** Called with true if the game cannot load or has crashed, with false if it loads after all. */
  setFailed(hasFailed: boolean): void;
};

/** How long a loading game may send no message, in ms. */
const TIMEOUT = 30_000;

const isRecord = (value: unknown): value is Fields => isPlainObject(value);

function levelsOf(record: unknown, chapter = ''): LevelRecord[] {
  const entry = isRecord(record) && Object.hasOwn(record, chapter) ? record[chapter] : undefined;
  const levels = isRecord(entry) ? entry.levels : undefined;
  return Array.isArray(levels) ? levels : [];
}

/** The counterpart of the engine's bridge for games that are web pages: handles their messages. */
export class WebGame {
  private readonly isCurrentStart = GameManager.getInstance().startStamp();
  private initParams?: GameInitParams = GameManager.getInstance().getInitParams();
  /** Coins are paid for the stars gained between `oldLevels` and `newLevels`. */
  private oldLevels: LevelRecord[] = [];
  private newLevels: LevelRecord[] = [];
  /** The last stage that was completed. */
  private stage: unknown;
  private hasLoaded = false;
  private silence?: ReturnType<typeof setTimeout>;

  constructor(private readonly around: Surroundings) {}

  /** Restarts the time limit for the next message while the game is loading. */
  awaitMessage() {
    clearTimeout(this.silence);
    if (!this.hasLoaded) this.silence = setTimeout(this.fail, TIMEOUT);
  }
  fail = () => {
    clearTimeout(this.silence);
    if (!this.isCurrentStart()) return;
    GameManager.getInstance().handleGameLoadHide();
    this.around.setFailed(true);
  };

  /** An ended game can still post messages until its page is gone. */
  onMessage(text: string) {
    if (!text || !this.isCurrentStart()) return;
    this.awaitMessage();
    const message = readPageMessage(text);
    const type = String(message.type);
    if (Object.hasOwn(this.handlers, type)) this.handlers[type as keyof typeof this.handlers](message);
  }

  /** Called when the page has closed, however it was left. */
  end() {
    clearTimeout(this.silence);
    return GameManager.getInstance().handleGamePageClosed(this.isCurrentStart);
  }

  private readonly handlers = {
    init: () => {
      this.initParams = GameManager.getInstance().getInitParams();
      this.oldLevels = levelsOf(this.initParams?.user_data, this.initParams?.chapter);
      // Stored in the record too, for later readers.
      if (this.initParams) this.initParams.global_config = {...this.around.globalConfig()};
      this.around.post(this.initParams ?? {});
    },
    exit: () => void GameManager.getInstance().handleGameExit(),

    user_data: ({user_data: record}: Fields) => {
      if (!isRecord(record)) return;
      this.newLevels = levelsOf(record, this.initParams?.chapter);
      void GameManager.getInstance().handleGameUserDataChange(record as GameRecord);
      void logFailure('The announcement of a new mode', () => GameManager.getInstance().checkDifficultyUnlock());
    },
    getCoins: () => void logFailure('GameWebPage getCoins', () => this.payStars()),
    finishStage: ({finish_stage: stage}: Fields) => {
      if (!isRecord(stage)) return;
      ActionLogManager.getInstance().addGameActionLog({
        action_type: GameActionLogType.FinishStage,
        game_schema: GameManager.getInstance().getGameSchema(),
        game_module: PackageManager.getInstance().getGameKey(),
        game_stage: stage.game_stage,
        difficulty: stage.difficulty,
        grades: stage.grades,
        game_duration: stage.game_duration,
        stars: stage.stars,
        client_timestamp: Date.now(),
      });
    },

    loadingProgress: ({progress}: Fields) =>
      GameManager.getInstance().handleLoadGameProgress(Number(progress) || 0, ProgressType.LoadingCocos),
    onLoadSuccess: () => {
      this.hasLoaded = true;
      clearTimeout(this.silence);
      this.around.setFailed(false);
      GameManager.getInstance().finishLoadingCocos();
    },
    onLoadFailed: this.fail,

    vibration({continuous}: Fields) {
      const kind = continuous ? HapticFeedbackTypes.HEAVY : HapticFeedbackTypes.LIGHT;
      HapticFeedbackUtils.triggerOnPlatform(kind, kind);
    },
    log: ({event, params}: Fields) => {
      if (typeof event !== 'string') return;
      const told = isRecord(params) ? params : undefined;
      if (event === 'finish_stage' && told && told.is_success !== false) this.stage = told.game_stage;
      const place = {game_module: this.around.gameKey, game_sub_module: this.initParams?.chapter};
      AnalyticsModule.track(event, {...told, ...place});
    },
    console: (message: Fields) => console.log('GameWebPage console : ', message),
  };

  private async payStars() {
    const rewards = RewardSystemManager.getInstance();
    const gameKey = PackageManager.getInstance().getGameKey();
    const [curCoins, entry] = await Promise.all([rewards.getCurCoins(), rewards.getRewardObj(gameKey)]);
    // The user may have changed by now.
    if (!this.isCurrentStart()) return;
    const paid = newStars(this.oldLevels, this.newLevels, entry?.rewards);
    this.oldLevels = this.newLevels;

    const addCoins = paid.reduce((sum, {coins}) => sum + coins, 0);
    if (addCoins > 0) {
      const client_timestamp = Date.now();
      const chapter = this.initParams?.chapter;
      const logs = paid.map(({grades}): CoinActionLog => ({
        module_name: gameKey,
        action_type: RewardActionType.Achievement,
        // The server pays once for each `best` result.
        reward_item: {game_stage: this.stage, grades, chapter, best: grades},
        client_timestamp,
      }));
      void logFailure('GameWebPage syncUserActionLog', () => rewards.syncUserActionLog(logs, addCoins));
    }
    this.around.post({type: 'getCoins', curCoins, addCoins});
  }
}
