import type {RewardTier} from '#/data/types/challenges';
import {Strings} from '#/resource/Strings';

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

/** The tier that a rank earns. Without a rank, and beyond all tiers, that is the last one; -1 when there is none. */
export function getRewardIndex(tiers: readonly RewardTier[], rank?: number | null) {
  const index = rank && rank > 0 ? tiers.findIndex(tier => tier.rank >= rank) : -1;
  return index < 0 ? tiers.length - 1 : index;
}

export const getRewardCoins = (tiers: readonly RewardTier[], rank?: number | null) =>
  tiers[getRewardIndex(tiers, rank)]?.coins ?? 0;
