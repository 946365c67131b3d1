import {useEffect, useRef} from 'react';

/** For callbacks that outlive a render: the value of the latest finished one. */
export function useSyncedRef<T>(value: T) {
  const ref = useRef(value);
  useEffect(() => {
    ref.current = value;
  }, [value]);
  return ref;
}
