import {findRule} from '#/common/rules/rewards';
import {STORE_PS_REWARD_STATE} from '#/common/StorageKeys';
import {RewardActionType} from '#/data/DataType';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {DataDB} from '#/service/DataDB';
import {isShareRewardDue} from '#/managers/ShareManager/shareReward';

/** Pays coins for the first shared problem set of a day, by the device's clock. Returns whether it has paid. */
export async function rewardProblemSet(node_id: number | undefined) {
  if (!isShareRewardDue()) return false;
  const rewards = RewardSystemManager.getInstance();
  const isSameUser = DataDB.userStamp();
  const entry = await rewards.getRewardObj('fun_practice');
  if (!isSameUser()) return false;
  const action_type = RewardActionType.PS_Share;
  const coins = findRule(entry, {action_type})?.coins ?? 0;
  await rewards.syncUserActionLog([{module_name: 'fun_practice', action_type, reward_item: {node_id}}], coins);
  DataDB.setUserItem(STORE_PS_REWARD_STATE, String(Date.now()));
  return true;
}
