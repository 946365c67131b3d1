import {clamp} from 'es-toolkit';
import type {Store} from '../store';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** How long is played, and how long prizes can be fetched after that. */
const [PLAY, CLAIM] = [10 * DAY, 8 * DAY];

export const campaignPhases = ['ahead', 'running', 'claiming', 'closed'] as const;
export type CampaignPhase = (typeof campaignPhases)[number];

/** How long ago the campaign has begun in each phase, for testers. */
const ages: Record<CampaignPhase, number> = {
  ahead: -30 * HOUR,
  running: 2 * DAY,
  claiming: PLAY + HOUR,
  closed: PLAY + CLAIM + HOUR,
};

export function setCampaignPhase(store: Store, phase: CampaignPhase) {
  store.world.campaign_start = store.now - ages[phase];
}

/** In ms. A new server is in the middle of it. */
export function campaignTimes(store: Store) {
  if (store.world.campaign_start === undefined) setCampaignPhase(store, 'running');
  const start = store.world.campaign_start!;
  return {
    start,
    end: start + PLAY,
    rewardEnd: start + PLAY + CLAIM,
    shareOfTime: clamp((store.now - start) / PLAY, 0, 1),
  };
}

export function campaignPhase(store: Store): CampaignPhase {
  const {start, end, rewardEnd} = campaignTimes(store);
  if (store.now < start) return 'ahead';
  if (store.now < end) return 'running';
  return store.now < rewardEnd ? 'claiming' : 'closed';
}
