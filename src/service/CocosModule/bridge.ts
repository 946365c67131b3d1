import {listenToHost} from '../../../common/listenToHost';
import {CocosViewModule, type EngineCall} from '../../../modules/CocosViewModule';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import type {RequiredPackage} from '#/data/types/game';
import {EnvManager} from '#/managers/env/EnvManager';
import {GameManager} from '#/managers/GameManager';
import {StoreManager} from '#/managers/StoreManager';
import {LogService} from '#/service/LogService';
import {type Reply, ZorService} from '#/service/ZorService';
import {Log} from '#/utils/LogUtils';
import {handleEngineReport} from './engineReports';
import {isEngineCall} from './engineCalls';
import {engineRun} from './engineRun';
import type {CocosModule} from './index';

type Bridge = typeof CocosModule;

/** In ms; normally the engine asks for its start data much earlier. */
const START_PATIENCE = 45_000;

// ───── From the engine ─────

async function receive(bridge: Bridge, {fName, fParam, callbackIds}: EngineCall) {
  if (typeof fParam !== 'string') return;
  const params: unknown = JSON.parse(decodeURIComponent(fParam) || '{}');
  await bridge._zorCallback(fName, params, JSON.parse(callbackIds || '[]'));
}

const logFailure = (name: string) => (error: unknown) => Log.e('CocosModule, a call has failed : ', name, error);

let subscriptions: {remove(): void}[] = [];

/** A further call replaces the subscriptions. */
export function init(this: Bridge) {
  for (const each of subscriptions) each.remove();
  subscriptions = [
    listenToHost('CocosViewModule', 'CocosEvent', call => {
      receive(this, call).catch(logFailure(call.fName));
    }),
    listenToHost('CocosViewModule', 'CocosGameEvent', report => {
      handleEngineReport.call(this, report).catch(logFailure(report.kind));
    }),
  ];
}

/**
 * Runs the operation that the engine names: one of this module, with any prefix, or "ZorService.name". The first
 * callback id gets the result. Operations of this module get the second id as a number, those of `ZorService` get all
 * others as functions.
 */
export async function _zorCallback(this: Bridge, fName: string, params: unknown, callbackIds: number[]): Promise<void> {
  const [resultId, ...otherIds] = callbackIds;
  const path = fName.split('.');
  const [moduleName] = path;
  const name = path.at(-1)!;

  if (!engineRun.accepts(name)) {
    Log.i('CocosModule drops a late call : ', fName);
  } else if (isEngineCall(name)) {
    const result: unknown = await this[name](params as never, otherIds[0] as never);
    if (typeof resultId === 'number' && resultId > 0) this.callCocosZorCallback(resultId, result || {});
  } else if (path.length === 1) {
    Log.w('CocosZor not exist fName : ', fName);
  } else if (moduleName !== 'ZorService') {
    Log.w('CocosZor Module not exist : ', moduleName, name, fName);
  } else if (!Object.hasOwn(ZorService, name)) {
    Log.w('ZorService Module not exist : ', moduleName, name, fName);
  } else {
    const replies = otherIds.map(id => (value?: unknown) => this.callCocosZorCallback(id, value));
    const operation: (params: never, ...replies: Reply[]) => unknown = ZorService[name as keyof typeof ZorService];
    this.callCocosZorCallback(resultId, await operation(params as never, ...replies));
  }
}

// ───── Into the engine ─────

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
    loadAnimationTimeData: GameManager.getInstance().getLoadAnimationTimeData(),
  };
}

export function cocosRunSubGame(this: Bridge, gameName: string, requirePackages: RequiredPackage[]) {
  Log.i('cocosRunSubGame : ', gameName, requirePackages);
  engineRun.begin();
  this.cocosSetGlobal(engineGlobals());
  this.clearDebugTimer();
  this.debugTimerId = setTimeout(() => {
    Log.e('cocosRunSubGame Timeout check');
    LogService.uploadXlog().catch(logFailure('uploadXlog'));
  }, START_PATIENCE);
  const isTestMode = EnvManager.getInstance().isTestMode();
  return this.callCocosZor('cocosRunSubGame', JSON.stringify({gameName, requirePackages, isTestMode}));
}

/** Ends the engine's game, if one runs. Neither closing its page nor a change of user does that by itself. */
export function stopGame(this: Bridge) {
  if (!engineRun.stop()) return;
  this.clearDebugTimer();
  this.exitGameFromApp().catch(logFailure('exitGameFromApp'));
}

export function clearDebugTimer(this: Bridge) {
  clearTimeout(this.debugTimerId);
}

/**
 * Creates a method that calls the engine's function of the same name. What the engine is to play must be sent before
 * the game runs.
 */
export function sender(name: string) {
  return function (this: Bridge, record: object = {}) {
    return this.callCocosZor(name, JSON.stringify(record));
  };
}
