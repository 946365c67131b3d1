import {once} from 'es-toolkit';
import {EventName, type EventPayload} from '#/data/EventNames';

export {EventName};

type Payload<Name extends string> = Name extends keyof EventPayload ? EventPayload[Name] : unknown;
type PayloadArgument<Name extends string> = Name extends keyof EventPayload
  ? [EventPayload[Name]]
  : [payload?: unknown];
export type Listener<Name extends string> = (payload: Payload<Name>) => void;

/** Tells listeners at once, in the order in which they came. */
export class EventManager {
  static readonly getInstance = once(() => new EventManager());

  private readonly mEventMap = new Map<string, Listener<never>[]>();

  private listenersOf(name: string) {
    const listeners = this.mEventMap.get(name) ?? [];
    this.mEventMap.set(name, listeners);
    return listeners;
  }

  /** Gives the listener's place in the list of this name, or nothing when it stands there already. */
  addListener<Name extends string>(name: Name, listener: Listener<Name>): number | undefined {
    const listeners = this.listenersOf(name);
    if (listeners.includes(listener)) return undefined;
    return listeners.push(listener) - 1;
  }

  /** `target`: the listener or its place. */
  removeListener<Name extends string>(name: Name, target?: Listener<Name> | number) {
    const listeners = this.listenersOf(name);
    const place = typeof target === 'number' ? target : listeners.findIndex(listener => listener === target);
    if (place >= 0) listeners.splice(place, 1);
  }

  /** Reaches those who listen now, not who comes or goes meanwhile. A listener that throws ends it. */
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
