import {cloneDeep} from 'es-toolkit';
import {findRule} from '#/common/rules/rewards';
import {LearningType, LearningTypeToRewardType, RewardActionType} from '#/data/DataType';
import type {RewardItem, RewardRequest} from '#/data/types/game';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {DressUpManager} from '#/managers/DressUpManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import type {CocosModule} from './index';
import {
  type Asked,
  getChapterReviewRewards,
  getChapterTesetRewards,
  getFunPracticeRewards,
  getOralCalculationRewards,
  getTingsuanCalculationRewards,
} from './rewards';

type Bridge = typeof CocosModule;

/** By kind of exercise. The others pay nothing. */
const calculators = new Map<LearningType, typeof getFunPracticeRewards>([
  [LearningType.PracticeCategory, getFunPracticeRewards],
  [LearningType.OralCalculation, getOralCalculationRewards],
  [LearningType.Tingsuan, getTingsuanCalculationRewards],
  [LearningType.ChapterTestNew, getChapterTesetRewards],
  [LearningType.ChapterReview, getChapterReviewRewards],
]);

/** For the last run of an exercise. `curCoins` in the answer is the balance before it. */
export async function getPracticeRewardCoins(this: Bridge, asked: Asked, replyId?: number) {
  const rewards = RewardSystemManager.getInstance();
  const entry = await rewards.getRewardObj(LearningTypeToRewardType[asked.learning_type]);
  const curCoins = await rewards.getCurCoins();
  const earned = calculators.get(asked.learning_type)?.call(this, entry, asked);
  await rewards.syncUserActionLog(earned?.actionLogs ?? [], earned?.returnToCocos.addCoins ?? 0);
  this.callCocosZorCallback(replyId, {...earned?.returnToCocos, curCoins});
}

/** Pays for the rank in a game against others. */
export async function getPKCoins(this: Bridge, {rank}: {rank: number}, replyId?: number) {
  const rewards = RewardSystemManager.getInstance();
  const curCoins = await rewards.getCurCoins();
  const module_name = PackageManager.getInstance().getGameKey();
  const action_type = RewardActionType.Rank;
  const addCoins = findRule(await rewards.getRewardObj(module_name), {action_type, rank})?.coins ?? 0;
  if (addCoins > 0) {
    const {chapter} = GameManager.getInstance().getInitParams() ?? {};
    const reward_item = {game_stage: this.gameLevel, rank, chapter};
    await rewards.syncUserActionLog([{module_name, action_type, reward_item}], addCoins);
  }
  this.callCocosZorCallback(replyId, {curCoins, addCoins});
}

const COINS = 1;
const FIRST_OUTFIT = 1000;

/** Resolves when the reward has been shown. */
const show = (dressId: string, coins: number) =>
  new Promise<void>(callback => RootPopUpManager.getInstance().showDressRewardAnim({dressId, coins, callback}));

/**
 * Pays the rewards that a game or a lesson has calculated. In the answer, the count of coins is the new balance. If the
 * reward is shown, the answer waits for that.
 */
export function getReward(
  request: RewardRequest,
): {rewards: RewardItem[]} | Promise<{rewards: RewardItem[]}> | undefined {
  const {rewards} = request;
  const outfit = rewards.find(({id}) => Number(id) >= FIRST_OUTFIT);
  const coins = rewards.find(({id}) => id === COINS);
  request.client_timestamp = EnvManager.getInstance().getAppTime();
  ActionLogManager.getInstance().addLearningJourneyActionLog(cloneDeep(request));
  if (outfit) {
    const seen = show(String(outfit.id), 0);
    DressUpManager.getInstance().exchangeDress([Number(outfit.id)]);
    return seen.then(() => ({rewards}));
  }
  if (!coins) return undefined;
  const won = Number.isFinite(Number(coins.count)) ? Number(coins.count) : 0;
  const balance = RewardSystemManager.getInstance();
  coins.count = balance.readCoins() + won;
  balance.updateLocalCurCoins(coins.count);
  return request.is_show ? show('', won).then(() => ({rewards})) : {rewards};
}
