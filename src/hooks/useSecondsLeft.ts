import {useCallback, useEffect, useState} from 'react';

/**
 * A state of whole seconds that counts down to 0. It is computed from the clock, because timers stop in the background.
 * If the clock is set back, the countdown ends.
 */
export function useSecondsLeft() {
  const [start, setStart] = useState({seconds: 0, time: 0});
  const [secondsLeft, setLeft] = useState(0);
  useEffect(() => {
    if (!start.seconds) return undefined;
    const timer = setInterval(() => {
      const passed = Math.round((Date.now() - start.time) / 1000);
      const left = passed < 0 ? 0 : Math.max(0, start.seconds - passed);
      setLeft(left);
      if (left === 0) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [start]);
  const setSecondsLeft = useCallback((seconds: number) => {
    setStart({seconds, time: Date.now()});
    setLeft(seconds);
  }, []);
  // The timer can run once more before the effect above clears it.
  return [start.seconds && secondsLeft, setSecondsLeft] as const;
}
