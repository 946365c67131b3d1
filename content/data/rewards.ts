/*
 * Builds the table of coin rules behind `rewardConfig`, one entry for each activity. `forStars`
 * and `duel` number their coins by position, so the order of the amounts decides which grade or
 * rank gets what. The entries of the games are derived from their modes and spread into the same
 * object, where a later key would replace an equal earlier one.
 */
import {RewardActionType} from '#/data/DataType';
import type {RewardConfig, RewardEntry, RewardRule} from '#/data/types/game';
import {games} from './gameTree';

/**
 * Unpacked first, because `forStars` reads `Achievement` as soon as `sums` is built, while the
 * module loads.
 */
const {Achievement, Rank, Replay, Share, PS_Share, KouSuanFinishProblem, KouSuanBreakRecord} = RewardActionType;
const {ChapterReviewFinish, ChapterReviewContinuousRight} = RewardActionType;

/** For one, two and three stars. */
const forStars = (...coins: number[]): RewardRule[] =>
  coins.map((coin, i) => ({action_type: Achievement, coins: coin, grades: i + 1}));

/**
 * Both `kousuan` and `tingsuan` hold this very object, so a change here reaches both.
 */
const sums: RewardEntry = {
  rewards: [
    {action_type: KouSuanFinishProblem, coins: 1},
    ...forStars(10, 20, 35),
    {action_type: KouSuanBreakRecord, coins: 5},
  ],
};
/**
 * Repeats the 5, 8 and 12 coins that games outside duels get below.
 */
const game: RewardEntry = {rewards: forStars(5, 8, 12)};
/** For the first and the second place. */
const duel = [15, 5].map((coins, i): RewardRule => ({action_type: Rank, coins, rank: i + 1}));

/** What each activity pays. */
export const rewardConfig: RewardConfig = {
  config: {
    fun_practice: {
      rewards: [
        ...forStars(3, 5, 7),
        {action_type: Replay, coins: 1},
        {action_type: Share, coins: 10},
        {action_type: PS_Share, coins: 10},
      ],
    },
    kousuan: sums,
    tingsuan: sums,
    // The app reads these rules by their place: the first one is for a repetition.
    chapter_test: {
      rewards: [
        {action_type: Replay, coins: 2},
        {action_type: Achievement, coins: 20},
      ],
    },
    chapter_review: {
      rewards: [
        ...[10, 5, 2].map((coins, i) => ({action_type: ChapterReviewFinish, coins, times: i + 1})),
        {action_type: ChapterReviewContinuousRight, coins: 1},
      ],
    },
    ...Object.fromEntries(
      games.map(({key, modes}) => [
        key,
        {
          rewards: [
            ...(modes.every(({isDuel}) => isDuel) ? [] : forStars(5, 8, 12)),
            ...(modes.some(({isDuel}) => isDuel) ? duel : []),
          ],
        },
      ]),
    ),
    game_star_default: game,
    game_nostar_default: game,
    game_endless_default: game,
  },
};
