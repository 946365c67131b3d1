import {getRewardIndex} from '#/common/rules/rewards';
import type {RewardTier} from '#/data/types/challenges';
import {Strings} from '#/resource/Strings';

export {getRewardIndex};

function titleOf({rank}: RewardTier, previous: RewardTier, isLast: boolean) {
  if (isLast) return Strings.formatString(Strings.challenge_more_than_100, previous.rank);
  return rank - previous.rank > 1 ? `${previous.rank + 1}-${rank}${Strings.challenge_rank_unit}` : rank;
}

/** The tiers with their titles, the best first. `rewards` itself gets that order, too. */
export function getRewardList(rewards: RewardTier[]): RewardTier[] {
  rewards.sort((one, other) => other.coins - one.coins);
  return rewards.map((tier, index) => {
    const previous = rewards[index - 1];
    return previous ? {...tier, rankTitle: titleOf(tier, previous, index === rewards.length - 1)} : tier;
  });
}

export const getRewardCoins = (tiers: readonly RewardTier[], rank?: number | null) =>
  tiers[getRewardIndex(tiers, rank)]?.coins ?? 0;
