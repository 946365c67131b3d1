import {useEffect} from 'react';
import type {ChallengeInfo} from '#/data/types/challenges';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {getServerTime} from '#/managers/env/serverClock';
import {repeatInForeground} from '#/utils/foreground';

/** In seconds. */
const MINUTE = 60;

/**
 * Calls `onMinute` every minute with the server's time in seconds, counted from the record's `current_time`. Stops when
 * `onMinute` returns true, or when the record itself is from after the tournament.
 */
export function useTournamentClock(
  {id, current_time, end_time}: Pick<ChallengeInfo, 'id' | 'current_time' | 'end_time'>,
  onMinute: (now: number) => boolean | undefined,
  isRunning = true,
) {
  const latest = useSyncedRef(onMinute);
  useEffect(() => {
    if (!current_time || current_time > end_time || !isRunning) return undefined;
    const start = getServerTime();
    const stop = repeatInForeground(MINUTE * 1000, () => {
      if (latest.current(current_time + Math.round((getServerTime() - start) / 1000))) stop();
    });
    return stop;
  }, [id, current_time, end_time, isRunning, latest]);
}
