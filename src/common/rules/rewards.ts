// Coins for each activity. The app credits them at once, the server when the activity is reported to it.
import {maxBy} from 'es-toolkit';
import {RewardActionType} from '../../data/DataType';
import type {RewardTier} from '../../data/types/challenges';
import type {RewardConfig, RewardEntry, RewardRule} from '../../data/types/game';

export const FIRST_COINS = 200;
/** Fewer right answers in a row pay nothing. */
const LEAST_ROW = 3;

/** Ids of the reward strategies that pay the sections and stages of lessons. */
export const StarStrategy = {section: 1, stage: 23} as const;
const starCoins: Partial<Record<number, readonly number[]>> = {
  [StarStrategy.section]: [25, 50, 100],
  [StarStrategy.stage]: [5, 10, 20],
};

/** Coins for a first result with this many stars; 0 if the strategy does not pay by stars. */
export const worthOf = (strategy: number, stars: number) => starCoins[strategy]?.[stars - 1] ?? 0;

/** Coins for the stars that are new. A repetition without any pays one coin. */
export const coinsForStars = (strategy: number, stars: number, before = 0) =>
  stars > before ? worthOf(strategy, stars) - worthOf(strategy, before) : 1;

/** The activity's own reward rules. Rules for the game's chapter take precedence over those for the game. */
export function ownEntry({config}: RewardConfig, key: string, chapter?: string): RewardEntry | undefined {
  const entry = Object.hasOwn(config, key) ? config[key] : undefined;
  const ofChapter = entry && chapter !== undefined && Object.hasOwn(entry, chapter) ? entry[chapter] : undefined;
  return ofChapter && !Array.isArray(ofChapter) ? ofChapter : entry;
}

export const findRule = ({rewards = []}: RewardEntry = {}, wanted: Partial<Record<keyof RewardRule, unknown>>) =>
  rewards.find(rule => Object.entries(wanted).every(([name, value]) => rule[name as keyof RewardRule] === value));

/**
 * Coins for the `times`-th review of a chapter, with `right` answers in a row. `nextCoins`: coins for a later review.
 * If no rule pays for a review, the last rule applies.
 */
export function reviewCoins({rewards = []}: RewardEntry = {}, times: number, right: number) {
  const ofType = (type: RewardActionType) => rewards.filter(({action_type}) => action_type === type);
  const perAnswer = ofType(RewardActionType.ChapterReviewContinuousRight).find(({coins}) => coins)?.coins ?? 0;
  const last = maxBy(ofType(RewardActionType.ChapterReviewFinish), rule => rule.times ?? 0) ?? rewards[0];
  const payFor = (isMeant: (review: number) => boolean) =>
    (rewards.find(rule => rule.coins && rule.times && isMeant(rule.times)) ?? last)?.coins ?? 0;
  return {
    continuousRightAnswersCoins: right < LEAST_ROW ? 0 : perAnswer * right,
    finishCoins: payFor(review => review === times),
    nextCoins: payFor(review => review > times),
  };
}

/** Index of the tier that a rank earns: the last one without a rank or beyond all tiers, -1 if there are no tiers. */
export function getRewardIndex(tiers: readonly RewardTier[], rank?: number | null) {
  const index = rank && rank > 0 ? tiers.findIndex(tier => tier.rank >= rank) : -1;
  return index < 0 ? tiers.length - 1 : index;
}
