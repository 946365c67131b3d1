import {callSafely} from '#/utils/callSafely';

export type Listener = () => void;

/** Listeners for changes, by the id of the record that they show. */
export class Listeners<Id> {
  private readonly lists = new Map<Id, Listener[]>();

  /** Adds each listener only once. */
  readonly add = (id: Id, listener: Listener) => {
    const list = this.lists.get(id) ?? [];
    if (!list.includes(listener)) list.push(listener);
    this.lists.set(id, list);
  };
  readonly remove = (id: Id, listener: Listener) => {
    const list = this.lists.get(id) ?? [];
    const place = list.indexOf(listener);
    if (place >= 0) list.splice(place, 1);
  };

  /** Calls the listeners in the order in which they were added. A listener may remove itself. */
  notify(ids: Iterable<Id>) {
    for (const id of new Set(ids)) for (const listener of [...(this.lists.get(id) ?? [])]) callSafely(listener);
  }
  notifyAll() {
    this.notify([...this.lists.keys()]);
  }
}
