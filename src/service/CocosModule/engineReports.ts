import {isPlainObject} from 'es-toolkit';
import type {EngineReport} from '../../../modules/CocosViewModule';
import type {GameRecord} from '#/data/types/game';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {engineRun} from '#/service/engine/engineRun';
import {logFailure} from '#/utils/logFailure';
import type {CocosModule} from './index';

const isEntry = (data: {gameKey: string; name: string}) =>
  typeof data.gameKey === 'string' && typeof data.name === 'string';

/** Handles the engine's reports besides its calls. Games write the records, so malformed ones are ignored. */
export async function handleEngineReport(this: typeof CocosModule, report: EngineReport) {
  if (!engineRun.accepts(report.kind)) return;
  const game = GameManager.getInstance();
  const packages = PackageManager.getInstance();
  if (report.kind === 'loaded') {
    game.finishLoadingCocos();
  } else if (report.kind === 'userData' && isPlainObject(report.data)) {
    const upload = game.handleGameUserDataChange(report.data as GameRecord);
    // The record is stored by now, so the announcement need not wait for the network.
    void logFailure('The announcement of a new mode', () => game.checkDifficultyUnlock());
    await upload;
  } else if (report.kind === 'privateData' && isEntry(report.data)) {
    const {gameKey, name, value} = report.data;
    packages.setGamePrivateData(gameKey, name, value);
  } else if (report.kind === 'readPrivateData' && isEntry(report.data)) {
    const {gameKey, name} = report.data;
    this.callCocosZorCallback(report.callbackId, packages.getGamePrivateData(gameKey, name));
  }
}
