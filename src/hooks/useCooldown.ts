import {useCallback, useRef} from 'react';

/** For buttons that must not act twice in a row: ask the flag, then start the cool-down and act. */
export function useCooldown(milliseconds = 1000) {
  const isCooldownRef = useRef(false);
  const startCooldown = useCallback(() => {
    isCooldownRef.current = true;
    setTimeout(() => {
      isCooldownRef.current = false;
    }, milliseconds);
  }, [milliseconds]);
  return {isCooldownRef, startCooldown};
}
