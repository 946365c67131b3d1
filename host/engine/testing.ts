import {screen} from '@testing-library/dom';
import {DeviceEventEmitter} from 'react-native';
import type {EngineCall, EngineReport} from '../../modules/CocosViewModule';
import * as files from '../libraries/files';
import {Engine} from './Engine';

export type Call = {name: string; [parameter: string]: unknown};

/**
 * Answers as the app does: the operation's result on the first id, what it says beside that on the others. A result can
 * be a promise.
 */
export function playApp(start: object, results: Record<string, unknown> = {}, replies: Record<string, unknown> = {}) {
  const engine = new Engine();
  const calls: Call[] = [];
  const answer = (id: number | undefined, value: unknown) => {
    if (id !== undefined) engine.answer(id, JSON.stringify(value ?? null));
  };
  DeviceEventEmitter.addListener('CocosEvent', ({fName, fParam, callbackIds}: EngineCall) => {
    const [resultId, ...ids] = JSON.parse(callbackIds!) as number[];
    calls.push({name: fName, ...JSON.parse(decodeURIComponent(fParam))});
    if (fName === 'getGameInitData') answer(ids[0], start);
    if (fName === 'ZorService.unzipGame') answer(ids[1], undefined);
    if (fName in replies) answer(ids[0], replies[fName]);
    const result = results[fName];
    if (result instanceof Promise) void result.then(value => answer(resultId, value));
    else answer(resultId, result);
  });
  DeviceEventEmitter.addListener('CocosGameEvent', (report: EngineReport) => {
    calls.push({...('data' in report && {...report.data, entry: report.data.name}), name: report.kind});
    if (report.kind === 'readPrivateData') answer(report.callbackId, results.userData);
  });
  const run = (gameName: string, gameKey: string) => {
    const removeView = engine.showIn(document.body);
    const requirePackages = [{gameKey, gameKeyWithVersion: `${gameKey}/7`}];
    engine.call('cocosRunSubGame', JSON.stringify({gameName, requirePackages}));
    return removeView;
  };
  /** Returns the calls since its last call. */
  const newCalls = () => calls.splice(0);
  return {engine, run, newCalls};
}

export const put = (gameKey: string, settings: object) =>
  files.write([
    [`/data/files/UpdateAssets/subpackages/${gameKey}/7/game.json`, new TextEncoder().encode(JSON.stringify(settings))],
  ]);
/** As the app takes it out of the archive. */
export const putProblemSet = (name: number | string, contents: object) =>
  files.write([[`/data/files/ProblemSetPack/${name}.json`, new TextEncoder().encode(JSON.stringify(contents))]]);
export const press = async (name: string) => (await screen.findByRole('button', {name})).click();
export const names = (calls: Call[]) => calls.map(({name, eventName}) => eventName ?? name);

/** Adds the panel of the device page before each test. */
export function usePanel() {
  beforeEach(() => {
    document.body.innerHTML = '<aside id="panel"><p /></aside>';
  });
  afterEach(() => {
    DeviceEventEmitter.removeAllListeners('CocosEvent');
    DeviceEventEmitter.removeAllListeners('CocosGameEvent');
  });
}
