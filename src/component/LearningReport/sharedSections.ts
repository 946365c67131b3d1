import {findRule} from '#/common/rules/rewards';
import {STORE_SHARED_SECTION_NODE_IDS} from '#/common/StorageKeys';
import {RewardActionType} from '#/data/DataType';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {DataDB} from '#/service/DataDB';
import {readOrDefault} from '#/service/storedRecords';

const MODULE = 'fun_practice';

/** Sections for whose shared report the current kid has already received coins. */
const paidSections = () =>
  readOrDefault(
    DataDB.getCurrentUserKey() + STORE_SHARED_SECTION_NODE_IDS,
    () => DataDB.getUserItemList<number>(STORE_SHARED_SECTION_NODE_IDS),
    [],
  );
export const isPaid = (sectionId: number) => paidSections().includes(sectionId);

/** The number of coins for the first share of a section. */
export async function shareCoins() {
  const entry = await RewardSystemManager.getInstance().getRewardObj(MODULE);
  return findRule(entry, {action_type: RewardActionType.Share})?.coins ?? 0;
}

export async function payShare(sectionId: number, coins: number) {
  DataDB.setUserItemList(STORE_SHARED_SECTION_NODE_IDS, [...paidSections(), sectionId]);
  const log = {module_name: MODULE, action_type: RewardActionType.Share, reward_item: {node_id: sectionId}};
  await RewardSystemManager.getInstance().syncUserActionLog([log], coins);
}
