import {DataDB} from '#/service/DataDB';
import {needsRunningGame} from './engineCalls';

/** A game's first call is one of these. A newer game needs them also when the engine never answered a stop. */
const startMessages = new Set(['getGameInitData', 'onLoadBundleFail']);

/**
 * Tracks the game inside the engine, which outlives the game page. The engine's messages carry no game id, but they
 * arrive in order: everything up to its answer to a stop belongs to the stopped game.
 */
class EngineRun {
  private isRunning = false;
  /** User stamp of the latest game's player. */
  private isPlayerHere = () => true;
  /** The same for each stopped game whose answering `exitGame` has not arrived yet, oldest first. */
  private stopped: (() => boolean)[] = [];

  begin() {
    this.isRunning = true;
    this.isPlayerHere = DataDB.userStamp();
  }

  /**
   * Called when a game asks for its start data or fails to load. If a newer game runs, the engine has skipped its
   * answers to the earlier stops.
   */
  confirmStart() {
    if (this.isRunning) this.stopped = [];
  }

  /** Returns false when no game runs, so that the engine need not be called. */
  stop() {
    if (!this.isRunning) return false;
    this.isRunning = false;
    this.stopped.push(this.isPlayerHere);
    return true;
  }

  /** The engine has ended a game. Returns true when that only answers a stop. */
  end() {
    if (this.stopped.shift()) return true;
    this.isRunning = false;
    return false;
  }

  /** Whether a call or report of this name still counts. Results of a stopped game do while its player is logged in. */
  accepts(name: string) {
    if (name === 'exitGame' || (this.isRunning && startMessages.has(name))) return true;
    const [isPlayerHere = this.isPlayerHere] = this.stopped;
    const isOfRunningGame = this.isRunning && this.stopped.length === 0;
    return isPlayerHere() && (isOfRunningGame || !needsRunningGame(name));
  }
}

export const engineRun = new EngineRun();
