import {NetworkStatus} from '@apollo/client';

/** The first answer, or a fresh one, is still on its way. */
export const isWaiting = (status: NetworkStatus) =>
  status === NetworkStatus.loading || status === NetworkStatus.refetch;
