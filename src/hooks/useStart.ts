import {useEffect, useRef} from 'react';

/** Begins long work once. During development effects run again whenever their file changes. */
export function useStart(begin: () => unknown) {
  const hasBegun = useRef(false);
  useEffect(() => {
    if (hasBegun.current) return;
    hasBegun.current = true;
    // The first picture comes before the work.
    setTimeout(begin);
  }, [begin]);
}
