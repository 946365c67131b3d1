import {isPlainObject} from 'es-toolkit';
import type {ChallengeInfo, RankEntry} from '#/data/types/challenges';
import {noRank, placeholderChallenge} from '#/managers/ChallengeManager/records';
import {getRewardCoins, getRewardList} from '#/managers/ChallengeManager/tiers';
import {Strings} from '#/resource/Strings';

type List = readonly ChallengeInfo[] | null | undefined;

/** Returns the challenge that a page opens with. With `isFixed` it never falls back to the first of the list. */
export const openingChallenge = (list: List, id: number, isFixed = false): ChallengeInfo =>
  list?.find(challenge => challenge.id === id) ?? (isFixed ? undefined : list?.[0]) ?? placeholderChallenge(id);

const YELLOW = {face: 'rgb(255, 211, 37)', base: 'rgb(255, 198, 0)'};
const GREY = {face: 'rgb(200, 202, 208)', base: 'rgb(191, 193, 201)'};
const ORANGE = {face: 'rgb(255, 143, 64)', base: 'rgb(250, 131, 47)'};

type Look = {
  label: 'challenge_join_now' | 'challenge_play_again' | 'challenge_close' | 'challenge_rewarded' | 'challenge_reward';
  colours: typeof YELLOW;
  action?: 'play' | 'claim';
};

/** Uses the record's server time: the page's own countdown doesn't end a tournament. */
export function mainButton({current_time, end_time, is_participate, is_reward}: ChallengeInfo): Look {
  if (current_time <= end_time) {
    const action = current_time && !is_reward ? 'play' : undefined;
    return {label: is_participate ? 'challenge_play_again' : 'challenge_join_now', colours: YELLOW, action};
  }
  if (!is_participate) return {label: 'challenge_close', colours: GREY};
  if (is_reward) return {label: 'challenge_rewarded', colours: GREY};
  return {label: 'challenge_reward', colours: ORANGE, action: 'claim'};
}

/** Undefined while the prize is unknown, because it depends on the rank in the leaderboard. */
export function prizeTip({reward_text, rewards}: ChallengeInfo, userRank: RankEntry) {
  if (reward_text) return Strings.challenge_reward_combine;
  if (userRank === noRank) return undefined;
  const coins = getRewardCoins(getRewardList([...rewards]), userRank.rank);
  return Strings.formatString(Strings.challenge_reward_coins, coins);
}

/** The lowest rank at which a guest is asked to register. */
const WORTH_KEEPING = 1000;
export const isWorthKeeping = ({rank}: Partial<RankEntry> = {}) => Boolean(rank && rank > 0 && rank <= WORTH_KEEPING);

/** Always Chinese, because only the Chinese build has invitations. */
export const posterTitle = (description: string, {rank = 0, score}: RankEntry) =>
  rank > -1 || score < 0 ? description : `最高分达到${score}分！${description}`;

/** Whether the kid's records contain an unclaimed prize. `now` in seconds. */
export const hasPrizeToClaim = (records: unknown, now: number) =>
  Array.isArray(records) &&
  records.some(record => isPlainObject(record) && record.end_time <= now && !record.is_reward);
