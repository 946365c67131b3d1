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

/** Prizes are the kid's from then on: coins and outfits in the whole app. */
function fetchBelongings() {
  void RewardSystemManager.getInstance().syncRemoteCurCoins();
  void DressUpManager.getInstance().syncDressData();
}

/** Whether the server has granted it. Undefined without an answer, and when somebody else is in by then. */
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
