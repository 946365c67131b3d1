import {useState} from 'react';
import {useSecondsLeft} from '#/hooks/useSecondsLeft';
import {CODE_WAIT} from '../sendLoginCode';

/** Limits requests for codes. After `lock` the button stays disabled until a countdown has run out. */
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
