import {useCallback, useEffect, useMemo, useRef, useState, type DependencyList} from 'react';
import {NetworkStatus} from '@apollo/client';
import {forCurrentUser} from '#/service/forCurrentUser';
import {newest} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {useIsMounted} from './useIsMounted';
import {useSyncedRef} from './useSyncedRef';
import {useUserKey} from './useUserKey';

interface Outcome<Data> {
  /** Identity of the request that this is the outcome of. */
  request: object;
  data?: Data;
  networkStatus: NetworkStatus;
}

const keepingData =
  (request: object, networkStatus: NetworkStatus) =>
  <Data>(before?: Outcome<Data>) => ({
    request,
    networkStatus,
    data: before?.request === request ? before.data : undefined,
  });

/**
 * The one request of a screen, for `NetworkRequestWrapper`. It runs on mount and again when a dependency or the user
 * changes; `refetch` keeps the old data until the new data arrive.
 *
 * `load` has failed when it throws or returns undefined, as `commonQuery` and the `data` of a JSON call do. An empty
 * answer is null or an empty list.
 */
export function useRequest<Data>(load: () => Promise<Data | undefined>, deps: DependencyList) {
  const userKey = useUserKey();
  // eslint-disable-next-line react-hooks/exhaustive-deps, react/use-memo -- the dependencies are the caller's
  const request = useMemo(() => ({load}), [userKey, ...deps]);
  const [outcome, setOutcome] = useState<Outcome<Data>>();
  const calls = useRef(0);
  const isMounted = useIsMounted();

  const send = useCallback(async () => {
    const isLatest = newest(calls);
    const data = await logFailure('The request of a screen', () => forCurrentUser(request.load));
    if (!isMounted.current || !isLatest()) return;
    if (data === undefined) setOutcome(keepingData(request, NetworkStatus.error));
    else setOutcome({request, data, networkStatus: NetworkStatus.ready});
  }, [request, isMounted]);
  // eslint-disable-next-line react/set-state-in-effect -- the state is set after the reply
  useEffect(() => void send(), [send]);

  // Stable, so that a listener that keeps this function still requests with the current dependencies.
  const latest = useSyncedRef({request, send});
  const refetch = useCallback(async () => {
    if (!isMounted.current) return;
    setOutcome(keepingData(latest.current.request, NetworkStatus.refetch));
    await latest.current.send();
  }, [latest, isMounted]);

  const own = outcome?.request === request ? outcome : undefined;
  return {data: own?.data, networkStatus: own?.networkStatus ?? NetworkStatus.loading, refetch};
}
