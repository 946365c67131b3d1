import {CocosViewModule} from '../../../modules/CocosViewModule';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import type {RequiredPackage} from '#/data/types/game';
import {EnvManager} from '#/managers/env/EnvManager';
import {StoreManager} from '#/managers/StoreManager';
import {LogService} from '#/service/LogService';
import {runningGame} from '#/state/runningGame';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {engineRun} from './engineRun';

// Calls into the engine. `CocosModule` offers them to the rest of the app.

/** In ms; normally the engine asks for its start data much earlier. */
const START_TIMEOUT = 45_000;
let debugTimer: ReturnType<typeof setTimeout> | undefined;

export async function callCocosZor(name: string, json: string) {
  await CocosViewModule?.callEngine?.(name, json);
}

/** An id can get several answers. Without an id there is no answer. */
export function callCocosZorCallback(id: number | undefined, result?: unknown) {
  if (id !== undefined) void CocosViewModule?.callEngineCallback?.(id, JSON.stringify(result ?? null));
}

export function cocosSetGlobal(globals: Record<string, unknown>) {
  void CocosViewModule?.setEngineGlobal?.(JSON.stringify(globals));
}

function engineGlobals() {
  const env = EnvManager.getInstance();
  const settings = StoreManager.getInstance();
  return {
    lang: GLOBAL.lang,
    isAtUK: Boolean(GLOBAL.isAtUK),
    app_version: GLOBAL.appVersion,
    isSound: true,
    isVibrate: settings.isVibrate(),
    isBackgroundMusic: settings.isBackgroundMusic(),
    isUnLockJourney: env.isUnLockJourney() || Boolean(settings.getWhiteListStatus()?.is_level_unlock),
    isOpenJourneyDebug: env.isOpenJourneyDebug(),
    isTestMode: env.isTestMode(),
    pkUrl: Config.PK_DOMAIN,
    gradeId: settings.getGradeIdAndSemIdx().gradeId,
    loadAnimationTimeData: runningGame.loadAnimationTimeData,
  };
}

export function cocosRunSubGame(gameName: string, requirePackages: RequiredPackage[]) {
  Log.i('cocosRunSubGame : ', gameName, requirePackages);
  engineRun.begin();
  cocosSetGlobal(engineGlobals());
  clearDebugTimer();
  debugTimer = setTimeout(() => {
    Log.e('cocosRunSubGame Timeout check');
    void logFailure('The upload of the log files', () => LogService.uploadXlog());
  }, START_TIMEOUT);
  const isTestMode = EnvManager.getInstance().isTestMode();
  return callCocosZor('cocosRunSubGame', JSON.stringify({gameName, requirePackages, isTestMode}));
}

/** Ends the engine's game, if one runs. Neither closing its page nor a change of user does that by itself. */
export function stopGame() {
  if (!engineRun.stop()) return;
  clearDebugTimer();
  void logFailure('Stopping the game', () => callCocosZor('exitGameFromApp', '{}'));
}

export function clearDebugTimer() {
  clearTimeout(debugTimer);
}

/**
 * Creates a method that calls the engine's function of the same name. What the engine is to play must be sent before
 * the game runs.
 */
export const sender =
  (name: string) =>
  (record: object = {}) =>
    callCocosZor(name, JSON.stringify(record));
