import {once} from 'es-toolkit';
import {EventName, type EventPayload} from '#/data/EventNames';

export {EventName};

type Payload<Name extends string> = Name extends keyof EventPayload ? EventPayload[Name] : unknown;
type PayloadArgument<Name extends string> = Name extends keyof EventPayload
  ? [EventPayload[Name]]
  : [payload?: unknown];
export type Listener<Name extends string> = (payload: Payload<Name>) => void;

/** Calls listeners synchronously, in the order in which they were added. */
export class EventManager {
  static readonly getInstance = once(() => new EventManager());

  private readonly mEventMap = new Map<string, Listener<never>[]>();

  private listenersOf(name: string) {
    const listeners = this.mEventMap.get(name) ?? [];
    this.mEventMap.set(name, listeners);
    return listeners;
  }

  /** Returns the listener's index, or undefined if it is already in the list. */
  addListener<Name extends string>(name: Name, listener: Listener<Name>): number | undefined {
    const listeners = this.listenersOf(name);
    if (listeners.includes(listener)) return undefined;
    return listeners.push(listener) - 1;
  }

  /** `target`: the listener or its index. */
  removeListener<Name extends string>(name: Name, target?: Listener<Name> | number) {
    const listeners = this.listenersOf(name);
    const place = typeof target === 'number' ? target : listeners.findIndex(listener => listener === target);
    if (place >= 0) listeners.splice(place, 1);
  }

  /**
   * Calls the listeners that are in the list now, even if one of them changes the list. If one throws, the rest are not
   * called.
   */
  sendEvent<Name extends string>(name: Name, ...[payload]: PayloadArgument<Name>) {
    const listeners = this.mEventMap.get(name);
    if (!listeners) return console.log(`EventManager send error Event : ${name}`);
    for (const listener of [...listeners]) listener(payload as never);
  }

  updateRecentStudyAndReport() {
    this.sendEvent(EventName.updateRecentStudyData);
    this.sendEvent(EventName.updateRecentStudyReport);
  }
}
