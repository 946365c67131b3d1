import {useEffect, useRef, useState} from 'react';

/** In seconds. */
const WAIT = 60;

/** Counts the seconds until a new code can be requested. */
export function useDisabledSeconds() {
  const [disabledSeconds, setDisabledSeconds] = useState(0);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  useEffect(() => () => clearInterval(timer.current), []);

  function stopCountdown() {
    clearInterval(timer.current);
    setDisabledSeconds(0);
  }
  function _startCountdown() {
    stopCountdown();
    let left = WAIT;
    setDisabledSeconds(left);
    timer.current = setInterval(() => {
      setDisabledSeconds(--left);
      if (left === 0) clearInterval(timer.current);
    }, 1000);
  }
  return {disabledSeconds, _startCountdown, stopCountdown};
}
