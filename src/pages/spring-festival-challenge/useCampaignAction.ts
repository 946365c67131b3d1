import {useRef, useState} from 'react';
import {CAMPAIGN} from '#/common/rules/coinChallenge';
import {useIsMounted} from '#/hooks/useIsMounted';
import {ApolloManager} from '#/managers/ApolloManager';
import {DressUpManager} from '#/managers/DressUpManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {ToastManager} from '#/managers/ToastManager';
import {DataDB} from '#/service/DataDB';
import {logFailure} from '#/utils/logFailure';

const TOAST = 2000;
export const showNotice = (contentText: string) => ToastManager.getInstance().show({contentText, delay: TOAST});

/** Prizes are the kid's from then on: coins and outfits in the whole app. */
function fetchBelongings() {
  void RewardSystemManager.getInstance().syncRemoteCurCoins();
  void DressUpManager.getInstance().syncDressData();
}

interface Claim {
  action: 'signin' | 'receive_share' | 'receive_achievement' | 'receive_reward';
  id?: number;
  /** Told when the server has granted it. */
  notice: string;
  onGranted?: () => void;
}

/** For a popup that claims one thing at a time. `afterAnswer` fetches the kid's state again, granted or not. */
export function useCampaignAction(afterAnswer: () => void) {
  const [isClaiming, setClaiming] = useState(false);
  // Set before the next render: a double tap sends one request.
  const isBusy = useRef(false);
  const isMounted = useIsMounted();

  async function claim({action, id, notice, onGranted}: Claim) {
    if (isBusy.current) return;
    isBusy.current = true;
    setClaiming(true);
    const isSameUser = DataDB.userStamp();
    const reply = await logFailure(`The claim ${action}`, () =>
      ApolloManager.getInstance().setCampaignItem(CAMPAIGN, action, id),
    );
    isBusy.current = false;
    if (isMounted.current) setClaiming(false);
    const answer = reply?.setCampaignItem;
    if (!answer || !isSameUser()) return;
    if (answer.status) {
      showNotice(notice);
      onGranted?.();
      if (action === 'receive_achievement' || action === 'receive_reward') fetchBelongings();
    }
    afterAnswer();
  }
  return {isClaiming, claim: (wanted: Claim) => void claim(wanted)};
}
