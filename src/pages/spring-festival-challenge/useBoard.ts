import {useState} from 'react';
import {pick} from 'es-toolkit';
import {CAMPAIGN_BOARD} from '#/common/rules/coinChallenge';
import {SeasonalChallengeStatus} from '#/data/Enumerations';
import type {RankEntry, SeasonalLeaderboard, SeasonalRankEntry} from '#/data/types/challenges';
import {ApolloManager} from '#/managers/ApolloManager';
import {logFailure} from '#/utils/logFailure';

/** A place on the podium without a player has no fields. */
export type PodiumEntry = Partial<SeasonalRankEntry>;

/** From left to right: second, first, third. */
const PODIUM = [1, 0, 2];

export const podiumOf = (entries: readonly SeasonalRankEntry[]): PodiumEntry[] =>
  PODIUM.map(place => entries[place] ?? {});

/** The three times are in the same unit. */
export function statusOf({current_time, challenge_end_time, reward_end_time}: SeasonalLeaderboard) {
  if (current_time < challenge_end_time) return SeasonalChallengeStatus.running;
  return current_time < reward_end_time ? SeasonalChallengeStatus.claiming : SeasonalChallengeStatus.closed;
}

/** `isLiked`: the server's answer whether the entry is liked now. */
export function withLike(entries: readonly SeasonalRankEntry[], userCode: string, isLiked: boolean) {
  const liked = entries.find(({user_code}) => user_code === userCode);
  const change = (entry: SeasonalRankEntry) => ({
    ...entry,
    is_liked: isLiked,
    like_count: entry.like_count + (isLiked ? 1 : -1),
  });
  return entries.map(entry => (entry === liked ? change(entry) : entry));
}

const popupEntry = (entry: SeasonalRankEntry): RankEntry =>
  pick(entry, ['rank', 'user_code', 'like_count', 'is_liked', 'nickname', 'headimgurl', 'score']);

interface Shown {
  entry: SeasonalRankEntry;
  /** Whether its likes come from the board. The kid's own row is a separate record until it is liked. */
  isOnBoard: boolean;
}

/** The entries of a board, including likes given since it was loaded, and the popup of one entry. */
export function useBoard(leaderboard?: SeasonalLeaderboard) {
  const [held, setHeld] = useState({leaderboard, entries: leaderboard?.leaderboard ?? []});
  const [shown, setShown] = useState<Shown>();
  const [isPopupVisible, setPopupVisible] = useState(false);
  // A newly loaded board replaces everything, likes included.
  if (held.leaderboard !== leaderboard) setHeld({leaderboard, entries: leaderboard?.leaderboard ?? []});
  const {entries} = held;

  /** Places without a player have no picture. */
  function showUserInfoPopup(entry: PodiumEntry) {
    if (!entry.headimgurl) return;
    const player = entry as SeasonalRankEntry;
    setShown({entry: player, isOnBoard: entries.includes(player)});
    setPopupVisible(true);
  }

  async function toggleRankLike(userCode: string) {
    const reply = await logFailure('A like on the seasonal board', () =>
      ApolloManager.getInstance().marketingChallengeToggleLike(CAMPAIGN_BOARD, userCode),
    );
    const answer = reply?.marketingChallengeToggleLike;
    if (!answer) return;
    setHeld(before => ({...before, entries: withLike(before.entries, userCode, answer.status)}));
    setShown(before => before && {...before, isOnBoard: before.isOnBoard || before.entry.user_code === userCode});
  }

  const onBoard = shown?.isOnBoard && entries.find(({user_code}) => user_code === shown.entry.user_code);
  return {
    entries,
    showUserInfoPopup,
    popup: shown && {
      visible: isPopupVisible,
      rankInfo: popupEntry(onBoard || shown.entry),
      toggleRankLike: (userCode: string) => void toggleRankLike(userCode),
      closePop: () => setPopupVisible(false),
    },
  };
}
