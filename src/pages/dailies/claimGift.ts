import type {GiftEntry} from '#/data/types/dailies';
import {BadgeManager} from '#/managers/BadgeManager';
import {DressUpManager} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {DataDB} from '#/service/DataDB';
import {useDailiesStore} from '#/state/useDailiesStore';
import {logFailure} from '#/utils/logFailure';

/** Shows on the phone what the server has paid. */
async function update({giftType, giftCount}: GiftEntry) {
  if (giftType === 'coin') RewardSystemManager.getInstance().showPaidCoins(giftCount);
  if (giftType === 'furniture') await FurnitureManager.getInstance().syncFurnitureData();
  if (giftType === 'dress') await DressUpManager.getInstance().syncDressData();
  if (giftType === 'badge') BadgeManager.getInstance().updateUserBadgesList();
}

async function claim(gift: GiftEntry, year: number, month: number) {
  const isSameUser = DataDB.userStamp();
  await useDailiesStore.acquireGift([gift.id || 0], year, month);
  if (isSameUser()) await logFailure('Fetching what a gift brought', () => update(gift));
}

/** By user, month and gift. */
const running = new Map<string, Promise<void>>();

/**
 * Claims a gift of the tower; `month` counts from 1. Rejects when the server refuses. Another call before the reply,
 * for example after closing the popup too early, shares the running request.
 */
export function claimGift(gift: GiftEntry, year: number, month: number) {
  const key = [DataDB.getCurrentUserKey(), year, month, gift.id].join();
  const request = running.get(key) ?? claim(gift, year, month).finally(() => running.delete(key));
  running.set(key, request);
  return request;
}
