import {difference, union} from 'es-toolkit';
import {toReply} from '#/managers/ApolloManager/operations/request';
import {outbox} from '#/service/outbox';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

/** Things that the kid was given and has not looked at yet. */
export class UnreadRewards {
  ids: number[] = [];
  private readonly seen;

  /** `mark` reports to the server that the kid has seen these rewards. */
  constructor(storageKey: string, mark: (ids: number[]) => Promise<unknown>) {
    this.seen = outbox<{ids: number[]}>({
      storageKey,
      join: (waiting, {ids = []}) => ({ids: union(waiting?.ids ?? [], ids)}),
      send: ([seen]) => toReply(mark(seen!.ids)),
    });
  }

  /** Sets the server's list. If it has entries, turns on the red dot, which only the wardrobe turns off. */
  take(ids: number[]) {
    this.ids = difference(ids, this.seen().waiting?.ids ?? []);
    if (this.ids.length) LocalStorageHelper.needShowDressUpdateRedDot = true;
  }

  /** Marks rewards as seen. Returns those that are still unread. */
  read(ids: readonly number[]) {
    this.ids = difference(this.ids, ids);
    void this.seen().add({ids: [...ids]});
    return this.ids;
  }
}
