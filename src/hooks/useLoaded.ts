import {useEffect, useState} from 'react';
import {Log} from '#/utils/LogUtils';

/**
 * Returns the result of `load`, which must keep its identity between renders. Undefined while it runs and after a
 * failure; never the result of a previous `load`.
 */
export function useLoaded<Value>(load: () => Promise<Value>) {
  const [loaded, setLoaded] = useState<{load: unknown; value: Value}>();
  useEffect(() => {
    let isCurrent = true;
    load().then(
      value => isCurrent && setLoaded({load, value}),
      (error: unknown) => Log.i('A view could not load its files : ', error),
    );
    return () => {
      isCurrent = false;
    };
  }, [load]);
  return loaded?.load === load ? loaded.value : undefined;
}
