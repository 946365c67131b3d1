import {STORE_PS_REWARD_STATE} from '#/common/StorageKeys';
import {DataDB} from '#/service/DataDB';
import {isNewLocalDay} from '#/utils';

/** The first problem set shared on a day earns a reward, by the device's clock. */
export function isShareRewardDue() {
  const last = Number(DataDB.getUserItem(STORE_PS_REWARD_STATE));
  return !last || isNewLocalDay(last, Date.now());
}
