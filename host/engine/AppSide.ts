import type {EngineReport} from '../../modules/CocosViewModule';
import type {GameInitParams} from '../../src/data/types/game';
import {engineEvents} from '../libraries/nativeEvents';

type Reply = (value: unknown) => void;

/** `addCoins` is missing if the app failed to pay. */
export type Payout = {addCoins?: number} | null;

let lastId = 0;

/** A running game's channel to the app. Answers that arrive after the end of the game are dropped. */
export class AppSide {
  private readonly waiting = new Map<number, Reply>();

  /**
   * Resolves with the operation's result. `replies` receive its further answers, in the order that the operation
   * defines.
   */
  ask<Result>(operation: string, params: object = {}, ...replies: Reply[]) {
    return new Promise<Result>(resolve => {
      this.send(operation, params, [value => resolve(value as Result), ...replies]);
    });
  }
  /** Resolves with the operation's first further answer, instead of its result. */
  askForReply<Answer>(operation: string, params: object = {}) {
    return new Promise<Answer>(resolve => void this.ask(operation, params, value => resolve(value as Answer)));
  }
  tell(operation: string, params: object) {
    this.send(operation, params, []);
  }
  track(eventName: string, eventData: object) {
    this.tell('trackEvent', {eventName, eventData});
  }
  report(report: EngineReport) {
    engineEvents.send('CocosGameEvent', report);
  }

  /** What the game is to play, and for whom. */
  readStart() {
    return this.askForReply<GameInitParams>('getGameInitData');
  }
  readPrivateData(gameKey: string, name: string) {
    return new Promise<unknown>(resolve => {
      this.report({kind: 'readPrivateData', data: {gameKey, name}, callbackId: this.expect(resolve)});
    });
  }

  /** The packages of a lesson's section. */
  unpackSection(gameKey: string) {
    return new Promise<void>((resolve, reject) => {
      // The app shows the progress by itself.
      const progress = () => {};
      void this.ask('ZorService.unzipGame', {gameKey}, progress, () => resolve(), reject);
    });
  }

  /** One id can get several answers. */
  answer(id: number, value: unknown) {
    this.waiting.get(id)?.(value);
  }
  forget() {
    this.waiting.clear();
  }

  private expect(reply: Reply) {
    this.waiting.set(++lastId, reply);
    return lastId;
  }
  private send(fName: string, params: object, replies: Reply[]) {
    engineEvents.send('CocosEvent', {
      fName,
      fParam: encodeURIComponent(JSON.stringify(params)),
      callbackIds: JSON.stringify(replies.map(reply => this.expect(reply))),
    });
  }
}
