import type {LevelRecord, RewardRule} from '#/data/types/game';

const starsOf = (level?: LevelRecord | null) => Number(level?.star) || 0;

/**
 * Returns the reward rules for the new stars of one level: the first in the list that is new or has more stars than
 * before. A new level without a star counts as that level too, and earns nothing.
 */
export function newStars(
  before: readonly LevelRecord[],
  now: readonly LevelRecord[],
  rules: readonly RewardRule[] = [],
) {
  const place = now.findIndex((level, i) => !before[i] || starsOf(before[i]) < starsOf(level));
  const [old, reached] = [starsOf(before[place]), starsOf(now[place])];
  return rules.filter(({grades}) => grades !== undefined && grades > old && grades <= reached);
}
