import {useSyncExternalStore} from 'react';
import {getServerTime, onClockUpdate} from '#/managers/env/serverClock';
import {calDayLeftMilliSeconds, getTodayDateStringPad} from '#/utils/Utils';

function watchDay(notify: () => void) {
  let midnight: ReturnType<typeof setTimeout> | undefined;
  function check() {
    clearTimeout(midnight);
    midnight = setTimeout(check, calDayLeftMilliSeconds(getServerTime()));
    notify();
  }
  // The midnight timer stops in the background, and a new time zone moves midnight.
  const end = onClockUpdate(check);
  check();
  return () => {
    end();
    clearTimeout(midnight);
  };
}

/** Today as "YYYY-MM-DD" by the app's clock. Rerenders on a new day, even if it has begun in the background. */
export const useToday = () => useSyncExternalStore(watchDay, getTodayDateStringPad);
