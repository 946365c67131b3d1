/*
 * Loads the ranking of one tournament and hands it to `RankList` with the rewards, the countdown
 * text and the like handler. Two flows write the state independently: each reply replaces the
 * board, and the clock rewrites the countdown. Likes are applied to the loaded board in between.
 * The rewards and the first countdown are computed from the props only once, on mount.
 */
import React, {useEffect, useState} from 'react';
import {RankList} from '#/component/ChallengeViews';
import {toggleLikeIn, withLikeToggled} from '#/component/ChallengeViews/likes';
import {placeOf} from '#/component/ChallengeViews/look';
import {useTournamentClock} from '#/component/ChallengeViews/useTournamentClock';
import type {ChallengeInfo, RankEntry} from '#/data/types/challenges';
import {ChallengeManager, readRankList} from '#/managers/ChallengeManager';
import {noRank} from '#/managers/ChallengeManager/records';
import {lastRanked} from '#/managers/ChallengeManager/scores';
import {StoreManager} from '#/managers/StoreManager';
import {Strings} from '#/resource/Strings';
import {FunService} from '#/service/FunService';
import {logFailure} from '#/utils/logFailure';

interface Board {
  scoreList: RankEntry[];
  userRank: RankEntry;
}

/**
 * Stands in until the first reply, and stays if that brings no data.
 */
const emptyBoard: Board = {scoreList: [], userRank: noRank};

interface Props {
  challenge: ChallengeInfo;
  /** Updates the countdown every minute until the tournament is over. */
  isTicking?: boolean;
  isDismissEditName?: boolean;
}

/** The board of one tournament. It loads on mount, so pass a `key` that remounts it for another tournament. */
export function ChallengeBoard({challenge, isTicking = false, isDismissEditName}: Props) {
  const {id, current_time, end_time, is_reward} = challenge;
  const timeLeft = (now: number) => ChallengeManager.getInstance().getCountDownStr(now, end_time, is_reward);
  const [rewardList] = useState(() => ChallengeManager.getInstance().getRewardList(challenge.rewards));
  const [countDownStr, setCountDownStr] = useState(() => timeLeft(current_time));
  const [{scoreList, userRank}, setBoard] = useState(emptyBoard);

  // Loads at once and again on each notification of `lastRanked`. What `subscribe` returns serves
  // as the cleanup, so the board stops listening when it unmounts.
  useEffect(() => {
    const load = () =>
      void logFailure('Loading a board', async () => {
        const {data} = (await FunService.getInstance().getRankList(id)) ?? {};
        if (!data) return;
        const {leaderboard, user_rank = noRank} = readRankList(data);
        setBoard({scoreList: leaderboard, userRank: user_rank});
        // Applies only to a player without a place in a tournament that was already over when
        // `challenge` was read: a `current_time` of 10000 with an `end_time` of 9995 qualifies,
        // equal times do not.
        if (!placeOf(user_rank) && current_time > end_time) setCountDownStr(Strings.challenge_tournament_is_over2);
      });
    load();
    return lastRanked.subscribe(load);
  }, [id, current_time, end_time]);

  // The result tells the clock whether the tournament is over. With 90 seconds left, the tick
  // after 60 seconds returns false and the one after 120 returns true, having already set the
  // final text.
  function tick(now: number) {
    setCountDownStr(timeLeft(now));
    return now > end_time;
  }
  useTournamentClock(challenge, tick, isTicking);

  function toggleRankLike(userCode: string) {
    const isOwn = userCode === StoreManager.getInstance().getUserCode();
    // Starts from the latest board, so quick likes in a row or a reply in between are not lost.
    // The player's own row is held apart from the list and has to be toggled as well.
    setBoard(board => ({
      scoreList: toggleLikeIn(board.scoreList, userCode),
      userRank: isOwn ? withLikeToggled(board.userRank) : board.userRank,
    }));
  }

  return (
    <RankList
      {...{scoreList, rewardList, userRank, countDownStr, isDismissEditName, toggleRankLike}}
      challengeInfo={challenge}
      showChallengeCard={false}
    />
  );
}
