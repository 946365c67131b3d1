import {useEffect, useRef} from 'react';

/** For debugging: names the props that made a component re-render. */
export function useRenderingTrace(
  name: string,
  props: Record<string, unknown>,
  level: 'debug' | 'log' | 'info' | 'warn' | 'error' = 'debug',
) {
  const previous = useRef(props);
  useEffect(() => {
    const changed = Object.keys(props).filter(key => !Object.is(props[key], previous.current[key]));
    if (changed.length) {
      const changes = changed.map(key => [key, {old: previous.current[key], new: props[key]}]);
      console[level](`[${name}] Changed props:`, Object.fromEntries(changes));
    }
    previous.current = props;
  });
}
