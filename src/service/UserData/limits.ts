import {STORE_DEVICES} from '#/common/StorageKeys';
import type {DurationItem} from '#/data/types/account';
import type {DevicesState} from '#/data/types/store';
import {TimeLimitManager} from '#/managers/TimeLimitManager';
import {changeGameLimitDurationItem, changeLimitDurationItem} from '#/state/actions/devicesFields';
import {restore} from '#/state/restore';
import type {UserData} from './index';

type Limits = Pick<DevicesState, 'limitDurationItem' | 'gameLimitDurationItem'>;

/** A user without a stored limit keeps the previous user's, but with the timestamp 0: any limit on the server is newer. */
const ownOrFound = (own?: DurationItem, found?: DurationItem) => own ?? (found && {...found, timestamp: 0});

/** Restores the new user's time limits and applies them from now on. */
export function enterLimits({store}: typeof UserData) {
  const own = restore(STORE_DEVICES, (stored: Limits) => stored);
  const {limitDurationItem, gameLimitDurationItem} = store.getState().devices;
  store.dispatch(changeLimitDurationItem(ownOrFound(own?.limitDurationItem, limitDurationItem)));
  store.dispatch(changeGameLimitDurationItem(ownOrFound(own?.gameLimitDurationItem, gameLimitDurationItem)));
  TimeLimitManager.getInstance().readState();
}
