import type {Dispatch} from 'react';
import {ChallengeManager, readRankList} from '#/managers/ChallengeManager';
import {FunService} from '#/service/FunService';
import {newest} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import type {ChallengeEvent} from './state';

/** The requests of one page, which pass their replies to its state. */
export function pageRequests(dispatch: Dispatch<ChallengeEvent>) {
  const manager = ChallengeManager.getInstance();
  const boardRequests = {current: 0};
  return {
    /** Also refreshes the list, because posters and game results need the challenge in it. */
    async loadRecord(id: number) {
      const [item] = await Promise.all([
        logFailure('Loading a tournament', () => manager.getChallengeItem(id)),
        manager.freshList(),
      ]);
      const challenge = manager.find(id) ?? item?.data;
      dispatch(challenge ? {type: 'record', id, challenge} : {type: 'failed', id});
    },

    /** Passes on the cached record too, because games and claims update it. Resolves to the kid's row. */
    async loadBoard(id: number) {
      const isLatest = newest(boardRequests);
      try {
        const [reply] = await Promise.all([FunService.getInstance().getRankList(id), manager.freshList()]);
        if (!reply?.data || !isLatest()) return undefined;
        const {user_rank, ...rest} = readRankList(reply.data);
        if (!user_rank) throw new Error('The board has no row of the kid');
        dispatch({type: 'board', id, board: {user_count: 0, ...rest, user_rank}, challenge: manager.find(id)});
        return user_rank;
      } catch (error) {
        Log.w('The board of a tournament cannot be loaded : ', error);
        if (isLatest()) dispatch({type: 'failed'});
        return undefined;
      }
    },

    /** Shows the first challenge of the list, and resolves to its id. */
    async showFirst() {
      await logFailure('Loading the tournaments', () => manager.updateChallengeList());
      const challenge = manager.getList()?.[0];
      dispatch(challenge ? {type: 'show', challenge} : {type: 'failed'});
      return challenge?.id;
    },
  };
}
