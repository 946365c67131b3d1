import {useEffect, useRef, useState} from 'react';

/** In seconds. */
const WAIT = 60;

/** Keeps a parent from asking for one code after the other. Only a countdown that runs to its end unlocks. */
export function useResendLock() {
  const [disabled, setDisabled] = useState(false);
  const [countdown, setCountdown] = useState(WAIT);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  useEffect(() => () => clearInterval(timer.current), []);

  const lock = () => setDisabled(true);
  function stopCountdown() {
    clearInterval(timer.current);
    setCountdown(WAIT);
  }
  function startCountdown() {
    lock();
    stopCountdown();
    let left = WAIT;
    timer.current = setInterval(() => {
      if (left > 0) return setCountdown(--left);
      stopCountdown();
      return setDisabled(false);
    }, 1000);
  }

  const label = countdown > 0 && countdown < WAIT ? `重新发送（${countdown}）` : '重新发送';
  return {disabled, label, lock, startCountdown, stopCountdown};
}
