import {useEffect, useRef} from 'react';

/** Starts long work once per mount: during development, effects run again whenever their file changes. */
export function useStart(begin: () => unknown) {
  const hasBegun = useRef(false);
  useEffect(() => {
    if (hasBegun.current) return;
    hasBegun.current = true;
    // Lets the first frame render before the work starts.
    setTimeout(begin);
  }, [begin]);
}
