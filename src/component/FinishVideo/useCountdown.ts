import {useEffect, useRef, useState} from 'react';
import {useIsSeen} from '#/hooks/useIsSeen';
import {useSyncedRef} from '#/hooks/useSyncedRef';

const SECONDS = 5;

/**
 * Counts 5, 4 … 0, and calls `onEnd` one second after the 0. It pauses while the child doesn't see the screen, and then
 * continues with a full second.
 */
export function useCountdown(onEnd: () => void) {
  const latest = useSyncedRef(onEnd);
  const isSeen = useIsSeen();
  const remainSeconds = useRef(SECONDS);
  const [seconds, setSeconds] = useState(SECONDS);
  useEffect(() => {
    if (!isSeen) return undefined;
    const timer = setInterval(() => {
      if (remainSeconds.current > 0) return setSeconds(--remainSeconds.current);
      clearInterval(timer);
      return latest.current();
    }, 1000);
    return () => clearInterval(timer);
  }, [latest, isSeen]);
  return seconds;
}
