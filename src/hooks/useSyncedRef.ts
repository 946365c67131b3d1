import {useEffect, useRef} from 'react';

/** A ref to the value of the latest committed render, for callbacks that outlive a render. */
export function useSyncedRef<T>(value: T) {
  const ref = useRef(value);
  useEffect(() => {
    ref.current = value;
  }, [value]);
  return ref;
}
