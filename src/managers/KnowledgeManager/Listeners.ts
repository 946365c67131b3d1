import {callSafely} from '#/utils/callSafely';

export type Listener = () => void;

/** Who wants to hear of changes, by the id of what they show. */
export class Listeners<Id> {
  private readonly lists = new Map<Id, Listener[]>();

  /** Once each. */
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

  /** In the order in which they came. One may leave while it is told. */
  tell(ids: Iterable<Id>) {
    for (const id of new Set(ids)) for (const listener of [...(this.lists.get(id) ?? [])]) callSafely(listener);
  }
  tellAll() {
    this.tell([...this.lists.keys()]);
  }
}
