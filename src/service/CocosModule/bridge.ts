import {listenToHost} from '../../../common/listenToHost';
import type {EngineCall} from '../../../modules/CocosViewModule';
import {isEngineCall} from '#/service/engine/engineCalls';
import {engineRun} from '#/service/engine/engineRun';
import {type Reply, ZorService} from '#/service/ZorService';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {handleEngineReport} from './engineReports';
import type {CocosModule} from './index';

type Bridge = typeof CocosModule;

async function receive(bridge: Bridge, {fName, fParam, callbackIds}: EngineCall) {
  if (typeof fParam !== 'string') return;
  const params: unknown = JSON.parse(decodeURIComponent(fParam) || '{}');
  const ids: number[] = JSON.parse(callbackIds || '[]');
  try {
    await bridge._zorCallback(fName, params, ids);
  } catch (error) {
    // Of an operation of `ZorService`, the other ids stand for events, such as the press of a button.
    const awaited = isEngineCall(fName.split('.').at(-1)!) ? ids : ids.slice(0, 1);
    for (const id of awaited) if (id > 0) bridge.callCocosZorCallback(id, {err: String(error)});
    throw error;
  }
}

let subscriptions: {remove(): void}[] = [];

/** A further call replaces the subscriptions. */
export function init(this: Bridge) {
  for (const each of subscriptions) each.remove();
  subscriptions = [
    listenToHost('CocosViewModule', 'CocosEvent', call => {
      void logFailure(`The engine's call ${call.fName}`, () => receive(this, call));
    }),
    listenToHost('CocosViewModule', 'CocosGameEvent', report => {
      void logFailure(`The engine's report ${report.kind}`, () => handleEngineReport.call(this, report));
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
