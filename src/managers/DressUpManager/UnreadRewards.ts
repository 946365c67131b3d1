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

  /** From the server. They light the red dot, which only the wardrobe puts out. */
  take(ids: number[]) {
    this.ids = ids;
    if (ids.length) LocalStorageHelper.needShowDressUpdateRedDot = true;
  }

  /** Gives those that are left: all, when the server has not taken the mark. */
  async read(ids: readonly number[]) {
    const isSameUser = DataDB.userStamp();
    const {mutation, field, isDone} = this.mark;
    const answer = await ApolloManager.getInstance().commonMutate<object>({mutation, field, variables: {id_list: ids}});
    if (answer && isDone(answer) && isSameUser()) this.ids = this.ids.filter(id => !ids.includes(id));
    return this.ids;
  }
}
