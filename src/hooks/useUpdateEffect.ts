import {useEffect, useRef, type DependencyList, type EffectCallback} from 'react';

/** An effect that skips the first render. */
export function useUpdateEffect(effect: EffectCallback, dependencies?: DependencyList) {
  const isFirst = useRef(true);
  useEffect(() => {
    if (!isFirst.current) return effect();
    isFirst.current = false;
    return undefined;
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, dependencies);
}
