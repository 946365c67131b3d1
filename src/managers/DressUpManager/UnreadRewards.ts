import type {DocumentNode} from '@apollo/client';
import {difference, union} from 'es-toolkit';
import {ApolloManager} from '#/managers/ApolloManager';
import {toReply} from '#/managers/ApolloManager/operations/request';
import {outbox} from '#/service/outbox';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

/** Things that the kid was given and has not looked at yet. */
export class UnreadRewards {
  ids: number[] = [];
  private readonly seen;

  /** `mutation` marks the rewards of the variable `id_list` as seen. */
  constructor(storageKey: string, mutation: DocumentNode) {
    this.seen = outbox<{ids: number[]}>({
      storageKey,
      join: (waiting, {ids}) => ({ids: union(waiting?.ids ?? [], ids)}),
      send: ([seen]) =>
        toReply(
          ApolloManager.getInstance().client.mutate({
            mutation,
            variables: {id_list: seen!.ids},
            fetchPolicy: 'no-cache',
          }),
        ),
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
