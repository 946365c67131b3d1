import type {LevelRecord, RewardRule} from '#/data/types/game';

const starsOf = (level?: LevelRecord | null) => Number(level?.star) || 0;

/**
 * The rules that pay for the first level, in the order of the list, that is new or has more stars than before. One
 * count pays one level: a new one without a star ends the search too.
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
