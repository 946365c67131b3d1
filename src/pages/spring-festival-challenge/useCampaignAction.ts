import {useRef, useState} from 'react';
import {toast} from '#/managers/ToastManager';
import {type CampaignItem, claimCampaignItem} from './claimCampaignItem';

const TOAST = 2000;
export const showNotice = (text: string) => toast(text, TOAST);

interface Claim extends CampaignItem {
  /** Shown when the server has granted the claim. */
  notice: string;
  onGranted?: () => void;
}

/** For a popup that claims one thing at a time. `afterAnswer` reloads the kid's state, granted or not. */
export function useCampaignAction(afterAnswer: () => void) {
  const [isClaiming, setClaiming] = useState(false);
  // Set before the next render: a double tap sends one request.
  const isBusy = useRef(false);

  async function claim({notice, onGranted, ...item}: Claim) {
    if (isBusy.current) return;
    isBusy.current = true;
    setClaiming(true);
    const isGranted = await claimCampaignItem(item);
    isBusy.current = false;
    setClaiming(false);
    if (isGranted === undefined) return;
    if (isGranted) {
      showNotice(notice);
      onGranted?.();
    }
    afterAnswer();
  }
  return {isClaiming, claim: (wanted: Claim) => void claim(wanted)};
}
