import {tryWrite} from '../../../common/tryWrite';
import {store} from '#/state/DataStore';
import {getTodayDateString} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

const minutesADay = () => store.getState().devices.gameLimitDurationItem?.value;

/** Gives the child the whole time that the parent allows for a day. */
export function renewGameTime() {
  const minutes = minutesADay();
  tryWrite(() => {
    LocalStorageHelper.todayLeftGameDate = getTodayDateString();
    LocalStorageHelper.todayLeftGameTime = minutes ? minutes * 60 : -1;
  });
}

/** Seconds of game time left today, -1 without a limit. A first limit from the server begins with a whole day. */
export function gameTimeLeft() {
  const isNewDay = LocalStorageHelper.todayLeftGameDate !== getTodayDateString();
  if (LocalStorageHelper.todayLeftGameTime === -1 ? minutesADay() : isNewDay) renewGameTime();
  return LocalStorageHelper.todayLeftGameTime;
}
