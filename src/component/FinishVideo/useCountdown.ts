import {useEffect, useRef, useState} from 'react';
import {AppState} from 'react-native';
import {useIsInFront} from '#/hooks/useIsInFront';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {isAway} from '#/utils/foreground';

const SECONDS = 5;

/**
 * Counts 5, 4 … 0, and calls `onEnd` one second after the 0. It pauses in the background and while another page is in
 * front, and then continues with a full second.
 */
export function useCountdown(onEnd: () => void) {
  const latest = useSyncedRef(onEnd);
  const isInFront = useIsInFront();
  const remainSeconds = useRef(SECONDS);
  const [seconds, setSeconds] = useState(SECONDS);
  useEffect(() => {
    if (!isInFront) return undefined;
    let timer: ReturnType<typeof setInterval> | undefined;
    const stop = () => clearInterval(timer);
    function tick() {
      if (remainSeconds.current > 0) return setSeconds(--remainSeconds.current);
      stop();
      return latest.current();
    }
    function follow(state: string | null) {
      stop();
      if (!isAway(state)) timer = setInterval(tick, 1000);
    }
    follow(AppState.currentState);
    const subscription = AppState.addEventListener('change', follow);
    return () => {
      stop();
      subscription.remove();
    };
  }, [latest, isInFront]);
  return seconds;
}
