import {omit} from 'es-toolkit';
import {STORE_DEVICES} from '#/common/StorageKeys';
import type {DurationItem} from '#/data/types/account';
import type {DevicesState} from '#/data/types/store';
import {ParentTerminalManager} from '#/managers/ParentTerminalManager';
import {TimeLimitManager} from '#/managers/TimeLimitManager';
import {changeGameLimitDurationItem, changeLimitDurationItem} from '#/state/actions/DevicesActions';
import {restore} from '#/state/restore';
import type {UserData} from './index';

type Limits = Pick<DevicesState, 'limitDurationItem' | 'gameLimitDurationItem'>;

/** A limit that this user has never had is a guess: without a time, the one on the server counts as newer. */
const ownOrFound = (own?: DurationItem, found?: DurationItem) => own ?? (found && omit(found, ['timestamp']));

/**
 * Brings back the new user's time limits. The former user's must neither be stored as this user's nor reach the server
 * for them.
 */
export function enterLimits({store}: typeof UserData) {
  const own = restore(STORE_DEVICES, (stored: Limits) => stored);
  const {limitDurationItem, gameLimitDurationItem} = store.getState().devices;
  store.dispatch(changeLimitDurationItem(ownOrFound(own?.limitDurationItem, limitDurationItem)));
  store.dispatch(changeGameLimitDurationItem(ownOrFound(own?.gameLimitDurationItem, gameLimitDurationItem)));
  ParentTerminalManager.getInstance().haveUploadTimeLimitData = false;
  TimeLimitManager.getInstance().readState();
}
