import {store} from '#/state/DataStore';
import {getTodayDateString} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

const minutesADay = () => store.getState().devices.gameLimitDurationItem?.value;

/** Resets the remaining game time to the parent's daily limit. */
export function renewGameTime() {
  const minutes = minutesADay();
  LocalStorageHelper.todayLeftGameDate = getTodayDateString();
  LocalStorageHelper.todayLeftGameTime = minutes ? minutes * 60 : -1;
}

/** Seconds of game time left today, -1 without a limit. A limit set or lifted on another device counts at once. */
export function gameTimeLeft() {
  const isNewDay = LocalStorageHelper.todayLeftGameDate !== getTodayDateString();
  const wasLimited = LocalStorageHelper.todayLeftGameTime !== -1;
  if (isNewDay || wasLimited !== Boolean(minutesADay())) renewGameTime();
  return LocalStorageHelper.todayLeftGameTime;
}
