import {sumBy} from 'es-toolkit';
import {findRule, reviewCoins} from '#/common/rules/rewards';
import {LearningType, LearningTypeToRewardType, RewardActionType} from '#/data/DataType';
import type {CoinActionLog, RewardEntry} from '#/data/types/game';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import type {CocosModule} from './index';

// The rewards of the last run of an exercise. Its results are in the fields of the module.

type Bridge = typeof CocosModule;

export interface Asked {
  learning_type: LearningType;
  node_id: number;
}
interface Earned {
  returnToCocos: {addCoins: number; [field: string]: unknown};
  actionLogs: CoinActionLog[];
}

const logOf = (type: LearningType) => (action_type: RewardActionType, reward_item: CoinActionLog['reward_item']) => ({
  module_name: LearningTypeToRewardType[type],
  action_type,
  reward_item,
});

export function getFunPracticeRewards(this: Bridge, entry: RewardEntry | undefined, {node_id}: Asked): Earned {
  const log = logOf(LearningType.PracticeCategory);
  const {oldProblemSetStar: before, newProblemSetStar: now} = this;
  if (before >= now) {
    const replay = findRule(entry, {action_type: RewardActionType.Replay});
    const actionLogs = [log(RewardActionType.Replay, {node_id, grades: replay?.grades})];
    return {returnToCocos: {addCoins: replay?.coins || 1}, actionLogs};
  }
  const earned = (entry?.rewards ?? []).filter(({grades = 0}) => before < grades && grades <= now);
  return {
    returnToCocos: {addCoins: sumBy(earned, ({coins}) => coins)},
    actionLogs: earned.map(({grades}) => log(RewardActionType.Achievement, {node_id, grades})),
  };
}

interface SumsRun {
  type: LearningType;
  /** Right answers. */
  now: number;
  best: number;
  /** Right answers required for the grades 1, 2 and 3. */
  levels: [b: number, a: number, aPlus: number];
  isFirst: boolean;
}

/** A grade pays once, when it is reached for the first time. The other amounts are shown, not paid. */
function rewardSums(
  entry: RewardEntry | undefined,
  {node_id}: Asked,
  {type, now, best, levels, isFirst}: SumsRun,
): Earned {
  const log = logOf(type);
  const rulesOf = (wanted: RewardActionType) =>
    (entry?.rewards ?? []).filter(({action_type}) => action_type === wanted);
  const reached = rulesOf(RewardActionType.Achievement).filter(({grades = 0}) => {
    const least = levels[grades - 1] ?? Infinity;
    return best < least && least <= now;
  });
  const coinsOf = new Map(reached.map(({grades, coins}) => [grades, coins]));
  return {
    returnToCocos: {
      rightAnswersCoins: now * sumBy(rulesOf(RewardActionType.KouSuanFinishProblem), ({coins}) => coins),
      bLevelAchievementCoins: coinsOf.get(1) ?? 0,
      aLevelAchievementCoins: coinsOf.get(2) ?? 0,
      aPlusLevelAchievementCoins: coinsOf.get(3) ?? 0,
      breakRecordCoins: rulesOf(RewardActionType.KouSuanBreakRecord).at(-1)?.coins ?? 0,
      isBreakRecord: now > best && !isFirst,
      isAchieve: reached.length > 0,
      addCoins: sumBy(reached, ({coins}) => coins),
    },
    actionLogs: reached.map(({grades}) => log(RewardActionType.Achievement, {node_id, grades})),
  };
}

export function getOralCalculationRewards(this: Bridge, entry: RewardEntry | undefined, asked: Asked) {
  return rewardSums(entry, asked, {
    type: LearningType.OralCalculation,
    now: this.newOralCalRightNum,
    best: this.oldOralCalRightNum,
    levels: [this.oralLevelB, this.oralLevelA, this.oralLevelAPlus],
    isFirst: this.isFirstTimeFinishOralCal,
  });
}

export function getTingsuanCalculationRewards(this: Bridge, entry: RewardEntry | undefined, asked: Asked) {
  return rewardSums(entry, asked, {
    type: LearningType.Tingsuan,
    now: this.newTingsuanCalRightNum,
    best: this.oldTingsuanCalRightNum,
    levels: [this.tingsuanLevelB, this.tingsuanLevelA, this.tingsuanLevelAPlus],
    isFirst: this.isFirstTimeFinishTingsuanCal,
  });
}

/**
 * The rules are chosen by position: the first pays for a repetition, the second for the first pass. A worse repetition
 * does not raise the number of passes, but still counts as a repetition.
 */
export function getChapterTesetRewards(this: Bridge, entry: RewardEntry | undefined, {node_id}: Asked): Earned {
  const rules = entry?.rewards;
  const times = KnowledgeManager.getInstance().getChapterTestInfo(node_id)?.finish_chapter_test_times ?? 0;
  if (!rules || times === 0) return {returnToCocos: {addCoins: 0}, actionLogs: []};
  const isReplay = times > 1 || this.isChapterTestRepeated;
  const action_type = isReplay ? RewardActionType.Replay : RewardActionType.Achievement;
  return {
    returnToCocos: {addCoins: rules[isReplay ? 0 : 1]?.coins ?? 0},
    actionLogs: [logOf(LearningType.ChapterTestNew)(action_type, {node_id})],
  };
}

export function getChapterReviewRewards(this: Bridge, entry: RewardEntry | undefined, {node_id}: Asked): Earned {
  const log = logOf(LearningType.ChapterReview);
  const right = this.chapterReviewContinuousRight;
  const coins = reviewCoins(entry, this.chapterReviewTimes, right);
  return {
    returnToCocos: {...coins, addCoins: coins.continuousRightAnswersCoins + coins.finishCoins},
    actionLogs: entry?.rewards
      ? [
          log(RewardActionType.ChapterReviewFinish, {chapter_id: node_id}),
          log(RewardActionType.ChapterReviewContinuousRight, {chapter_id: node_id, right}),
        ]
      : [],
  };
}
