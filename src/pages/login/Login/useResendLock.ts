import {useState} from 'react';
import {useSecondsLeft} from '#/hooks/useSecondsLeft';
import {CODE_WAIT} from '../sendLoginCode';

/** Keeps a parent from asking for one code after the other. Only a countdown that runs to its end unlocks. */
export function useResendLock() {
  const [isLocked, setLocked] = useState(false);
  // One second more than the label shows.
  const [secondsLeft, setSecondsLeft] = useSecondsLeft();
  const isShown = secondsLeft > 1 && secondsLeft <= CODE_WAIT;
  return {
    disabled: isLocked || secondsLeft > 0,
    label: isShown ? `重新发送（${secondsLeft - 1}）` : '重新发送',
    lock: () => setLocked(true),
    startCountdown() {
      setLocked(false);
      setSecondsLeft(CODE_WAIT + 1);
    },
    stopCountdown: () => setSecondsLeft(0),
  };
}
