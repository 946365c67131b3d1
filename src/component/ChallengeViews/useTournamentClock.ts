import {useEffect} from 'react';
import type {ChallengeInfo} from '#/data/types/challenges';
import {useSyncedRef} from '#/hooks/useSyncedRef';

/** In seconds. */
const MINUTE = 60;

/** Calls back each minute with the server's time in seconds, counted from the record's, until the tournament is over. */
export function useTournamentClock(
  {id, current_time, end_time}: Pick<ChallengeInfo, 'id' | 'current_time' | 'end_time'>,
  onMinute: (now: number) => void,
  isRunning = true,
) {
  const latest = useSyncedRef(onMinute);
  useEffect(() => {
    if (!current_time || !isRunning) return undefined;
    let now = current_time;
    const timer = setInterval(() => {
      now += MINUTE;
      latest.current(now);
      if (end_time < now) clearInterval(timer);
    }, MINUTE * 1000);
    return () => clearInterval(timer);
  }, [id, current_time, end_time, isRunning, latest]);
}
