import {DataDB} from '#/service/DataDB';

/** Calls and reports that act on the current game page or game key. From a stopped game they would hit the next one. */
const sessionMessages = new Set([
  'loaded',
  'userData',
  'showLoading',
  'attemptRotationToOrientation',
  'onLoadBundleFail',
  'resetCocos',
]);

/**
 * Tracks the game inside the engine, which outlives the game page. The engine's messages carry no game id, but they
 * arrive in order: everything up to its answer to a stop belongs to the stopped game.
 */
class EngineRun {
  private isRunning = false;
  /** The app has stopped a game, and the engine's answering `exitGame` has not arrived yet. */
  private isStopping = false;
  /** User stamps of the latest game's player and of the stopped one's. */
  private isPlayerHere = () => true;
  private isStoppedPlayerHere = () => true;

  begin() {
    this.isRunning = true;
    this.isPlayerHere = DataDB.userStamp();
  }

  /** A game asks for its start data. If it is a newer one, the engine has skipped its answer to the stop. */
  confirmStart() {
    if (this.isRunning) this.isStopping = false;
  }

  /** Returns false when no game runs, so that the engine need not be told. */
  stop() {
    if (!this.isRunning) return false;
    this.isRunning = false;
    this.isStopping = true;
    this.isStoppedPlayerHere = this.isPlayerHere;
    return true;
  }

  /** The engine has ended a game. Returns true when that only answers a stop. */
  end() {
    const isAnswer = this.isStopping;
    this.isStopping = false;
    if (!isAnswer) this.isRunning = false;
    return isAnswer;
  }

  /** Whether a call or report of this name still counts. Results of a stopped game do while its player is logged in. */
  accepts(name: string) {
    if (name === 'exitGame' || (name === 'getGameInitData' && this.isRunning)) return true;
    return this.isStopping ? this.isStoppedPlayerHere() && !sessionMessages.has(name) : this.isPlayerHere();
  }
}

export const engineRun = new EngineRun();
