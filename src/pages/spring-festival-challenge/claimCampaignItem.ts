import {CAMPAIGN} from '#/common/rules/coinChallenge';
import {ApolloManager} from '#/managers/ApolloManager';
import {DressUpManager} from '#/managers/DressUpManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {DataDB} from '#/service/DataDB';
import {logFailure} from '#/utils/logFailure';

export interface CampaignItem {
  action: 'signin' | 'receive_share' | 'receive_achievement' | 'receive_reward';
  id?: number;
}

/** Reloads coins and outfits, because the prizes are available in the whole app at once. */
function fetchBelongings() {
  void RewardSystemManager.getInstance().syncRemoteCurCoins();
  void DressUpManager.getInstance().syncDressData();
}

/** Resolves to whether the server has granted the claim; to undefined without an answer or after a change of user. */
export async function claimCampaignItem({action, id}: CampaignItem) {
  const isSameUser = DataDB.userStamp();
  const reply = await logFailure(`The claim ${action}`, () =>
    ApolloManager.getInstance().setCampaignItem(CAMPAIGN, action, id),
  );
  const answer = reply?.setCampaignItem;
  if (!answer || !isSameUser()) return undefined;
  if (answer.status && (action === 'receive_achievement' || action === 'receive_reward')) fetchBelongings();
  return answer.status;
}
