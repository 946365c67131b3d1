import type {DocumentNode} from '@apollo/client';
import {ApolloManager} from '#/managers/ApolloManager';
import {DataDB} from '#/service/DataDB';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

type Mark = {
  /** With the variable `id_list`. */
  mutation: DocumentNode;
  field: string;
  isDone(answer: {state?: string; status?: number}): boolean;
};

/** Things that the kid was given and has not looked at yet. */
export class UnreadRewards {
  ids: number[] = [];

  constructor(private readonly mark: Mark) {}

  /** Sets the server's list. If it has entries, turns on the red dot, which only the wardrobe turns off. */
  take(ids: number[]) {
    this.ids = ids;
    if (ids.length) LocalStorageHelper.needShowDressUpdateRedDot = true;
  }

  /**
   * Marks rewards as seen on the server. Returns those that are still unread: all, if the server has not accepted it.
   */
  async read(ids: readonly number[]) {
    const isSameUser = DataDB.userStamp();
    const {mutation, field, isDone} = this.mark;
    const answer = await ApolloManager.getInstance().commonMutate<object>({mutation, field, variables: {id_list: ids}});
    if (answer && isDone(answer) && isSameUser()) this.ids = this.ids.filter(id => !ids.includes(id));
    return this.ids;
  }
}
