import {useCallback, useRef} from 'react';
import {isPlainObject} from 'es-toolkit';
import {CAMPAIGN_BOARD} from '#/common/rules/coinChallenge';
import type {SeasonalLeaderboard} from '#/data/types/challenges';
import {useAppFocusEffect} from '#/hooks/CommonHooks';
import {useRequest} from '#/hooks/useRequest';
import {ApolloManager} from '#/managers/ApolloManager';
import {readRankList} from '#/managers/ChallengeManager';
import {isWaiting} from '#/utils/isWaiting';

async function loadBoard() {
  const reply = await ApolloManager.getInstance().marketingChallengeLeaderboard(CAMPAIGN_BOARD);
  const board = reply?.marketingChallengeLeaderboard;
  return isPlainObject(board) ? ({...board, ...readRankList(board)} as SeasonalLeaderboard) : undefined;
}

/** Runs on each focus but the first, and when the app returns to the foreground. */
export function useReturnEffect(effect: () => unknown) {
  const hasBeenHere = useRef(false);
  const run = useCallback(() => {
    if (hasBeenHere.current) effect();
    hasBeenHere.current = true;
  }, [effect]);
  useAppFocusEffect(run, [run]);
}

/** Reloads the leaderboard on focus, because a game may have changed the rank. */
export function useSeasonalBoard() {
  const {data: board, networkStatus, refetch} = useRequest(loadBoard, []);
  useReturnEffect(refetch);
  const isLoading = isWaiting(networkStatus);
  return {board, isLoading, hasFailed: !board && !isLoading, refetch};
}
