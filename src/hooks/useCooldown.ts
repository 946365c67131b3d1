import {useCallback, useRef} from 'react';

/** For buttons that must not act twice in a row. */
export function useCooldown(milliseconds = 1000) {
  const isCooldownRef = useRef(false);
  const startCooldown = useCallback(() => {
    isCooldownRef.current = true;
    setTimeout(() => {
      isCooldownRef.current = false;
    }, milliseconds);
  }, [milliseconds]);
  /** Calls `act` and starts the cool-down. Does nothing while a cool-down runs. */
  function actOnce(act: () => void) {
    if (isCooldownRef.current) return;
    startCooldown();
    act();
  }
  return {isCooldownRef, startCooldown, actOnce};
}
